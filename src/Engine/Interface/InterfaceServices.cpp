/*
 * Creates the interface's services and hands their ownership to the application. The FontLibrary
 * is built from the application's content, which therefore has to be available before this call.
 */
#include "Engine/Interface/InterfaceServices.h"

#include "Engine/Interface/FontLibrary.h"
#include "Engine/Interface/Newcomers.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Scene/Application.h"

namespace engine {

void AddInterfaceServices(Application& application) {
    application.AddService(std::make_unique<FontLibrary>(application.GetContent()));
    application.AddService(std::make_unique<RebuildRegistry>(application));
    application.AddService(std::make_unique<Raycasts>());
    application.AddService(std::make_unique<Newcomers>());
}

} // namespace engine
