#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Settings/SocialMediaButton.h"
#include "Views/Screens/Settings/WebLink.h"

namespace vtl {

void AddSettingsComponents(engine::ComponentRegistry& registry) {
    registry.Add<SocialMediaButton>("SocialMediaButton");
    registry.Add<WebLink>("WebLink");
}

} // namespace vtl
