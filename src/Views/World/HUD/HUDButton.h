#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/Game/Game.h"
#include "Views/UI/Popups/PopupViewModel.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

class HUDBase;
class HUDRegion;
class PopupRequest;

// What the buttons of features derive from. The template begins with hud/button or one of its relatives, and names a
// region, which decides where the button stands:
//
//     <use template="hud/button" name="mapButton">
//         <HUDRegion hudRegionType="MapButton"/><HUDMapButton/>
//         <at path="body/plate/icon"><Image sprite="icon/world-map"/></at>
//     </use>
class HUDButton : public engine::Component {
public:
    void Initialize(HUDBase& hud);

    HUDRegion& GetHUDRegion() const;
    engine::RectTransform& GetMaskTransform() const { return Get<engine::RectTransform>(); } // for tutorials
    virtual void OnClicked() = 0;

protected:
    virtual void OnInitialized() {} // from here on there is a game

    HUDBase& GetHUD() const { return *_hud; }
    Game& GetGame() const;
    const PopupViewModel& GetViews() const; // of the scene
    GameContext GetGameContext() const;

    // The first of that class on or below its object. An error if there is none.
    template <class T>
    T& Get() const {
        return *engine::Ref<T>(GetObject().GetComponentInChildren<T>());
    }

    // Whether the feature is there. The button begins as available; while it is initialized, nothing is animated.
    void SetAvailable(bool isAvailable);
    void ShowBadge(bool isShown); // the "!" on its corner
    void RequestPopup(std::shared_ptr<PopupRequest> request) const;

private:
    HUDBase* _hud = nullptr; // above it
    bool _isInitialized = false;
};

// The templates of all buttons of the main HUD. A service of the application.
struct HUDButtonKinds {
    static HUDButtonKinds& Get();

    std::vector<std::string> templateNames;
};

// The line that puts a button into the main HUD, in the Components.cpp of its folder:
//
//     AddHUDButton<HUDMapButton>(registry, "hud/map-button");
template <std::derived_from<HUDButton> View>
void AddHUDButton(engine::ComponentRegistry& registry, std::string templateName,
                  std::string_view componentName = engine::NameOfClass<View>()) {
    registry.Add<View>(componentName);
    HUDButtonKinds::Get().templateNames.push_back(std::move(templateName));
}

} // namespace vtl
