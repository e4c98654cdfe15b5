#include "UI/Components.h"

#include "Engine/Scene/TemplateLibrary.h"
#include "UI/Start/StartScreen.h"

namespace vtl {

void AddUIComponents(engine::ComponentRegistry& registry) {
    registry.Add<StartScreen>("StartScreen");
}

} // namespace vtl
