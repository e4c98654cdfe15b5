/*
 * Registers the one input component under a string spelled like its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"

namespace vtl {

void AddInputComponents(engine::ComponentRegistry& registry) {
    registry.Add<InputDisableRequestHandler>("InputDisableRequestHandler");
}

} // namespace vtl
