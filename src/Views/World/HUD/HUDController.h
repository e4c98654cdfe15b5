#pragma once

#include "Engine/Scene/Application.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/World/HUD/HUDBase.h"

#include <string_view>
#include <vector>

namespace vtl {

class HUDRegionUpdater;

// Owns the head-up displays of the game's scene, and lets hide requests reach them.
class HUDController : public engine::Component {
public:
    void Initialize(HUDRegionUpdater& hudRegionUpdater);

    // The caller initializes it.
    template <std::derived_from<HUDBase> HUD>
    HUD& CreateHUD(std::string_view templateName) {
        return engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate<HUD>(templateName,
                                                                                                 GetObject());
    }
    void RegisterHUD(HUDBase& hud);
    void RemoveHUD(HUDBase& hud); // and destroys it

    // After the player came to another island or to a map.
    void UpdateHUDVisibility();

private:
    engine::Ref<HUDRegionUpdater> _hudRegionUpdater;
    std::vector<engine::Ref<HUDBase>> _registeredHuds;
};

} // namespace vtl
