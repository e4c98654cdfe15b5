/*
 * Ties a feature's button to its HUD: clicks go to OnClicked, and the game, the views and the
 * context are fetched from the HUD. None of these may be asked for before Initialize, as _hud is
 * null until then.
 */
#include "Views/World/HUD/HUDButton.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/World/HUD/HUDBase.h"

namespace vtl {

void HUDButton::Initialize(HUDBase& hud) {
    _hud = &hud;
    Get<VTLButton>().ClickedEvent.Subscribe(this, &HUDButton::OnClicked);
    OnInitialized();
    // Set only after OnInitialized, so that a call of SetAvailable in there still counts as setup
    // and isn't animated.
    _isInitialized = true;
}

HUDRegion& HUDButton::GetHUDRegion() const {
    return *engine::Ref<HUDRegion>(GetObject().GetComponent<HUDRegion>());
}

Game& HUDButton::GetGame() const {
    return _hud->GetGame();
}

const PopupViewModel& HUDButton::GetViews() const {
    return _hud->GetViews();
}

GameContext HUDButton::GetGameContext() const {
    return _hud->GetGameContext();
}

void HUDButton::SetAvailable(bool isAvailable) {
    GetHUDRegion().SetRegionEnabled(isAvailable, !_isInitialized);
}

void HUDButton::ShowBadge(bool isShown) {
    engine::Ref<engine::SceneObject>(GetObject().Find("badge"))->SetActive(isShown);
}

void HUDButton::RequestPopup(std::shared_ptr<PopupRequest> request) const {
    GetGame().Get<PopupManager>().RequestSinglePopup(std::move(request));
}

HUDButtonKinds& HUDButtonKinds::Get() {
    // Created on first use, so AddHUDButton needs nothing set up for the list beforehand.
    return engine::Application::Get().GetOrAddService<HUDButtonKinds>();
}

} // namespace vtl
