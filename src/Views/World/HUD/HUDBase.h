#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/Core/HUD/HUDRegions.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Popups/PopupViewModel.h"

#include <string_view>

namespace vtl {

class CurrencyAnimatorTargetFinder;
class Game;
class HUDButton;
class HUDRegion;
class HUDRegionGroup;

// A head-up display: that of the player's islands, of a visit or of an event. Its template begins with hud/frame.
class HUDBase : public engine::Component, public IInputHandler {
public:
    // Sets up all that is in it, and has it registered with the HUDController of the views.
    void Initialize(Game& game, const PopupViewModel& views, GameContext context = GameContext::Default);

    virtual void UpdateVisibility() = 0; // decides whether it is shown

    Game& GetGame() const { return *_game; }
    const PopupViewModel& GetViews() const { return _views; }
    GameContext GetGameContext() const { return _context; }
    HUDRegionGroup& GetHUDRegionGroup() const;
    CurrencyAnimatorTargetFinder& GetTargetFinder() const;

    // For whoever points at something. An error if there is none.
    template <class View>
    View& Get() const {
        return *engine::Ref<View>(GetObject().GetComponentInChildren<View>());
    }
    HUDRegion& Reveal(HUDRegionType type) const; // turns to its page if it needs to

    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::DefaultHUD; }
    void EnableInput() override { SetInteractable(true); }
    void DisableInput() override { SetInteractable(false); }

protected:
    // Before the buttons are initialized.
    virtual void OnInitialized() = 0;
    // Into the slot that names its region.
    void AddButton(std::string_view templateName);

private:
    void InitializeButtons();
    void SetInteractable(bool isInteractable);

    Game* _game = nullptr;
    PopupViewModel _views;
    GameContext _context = GameContext::Default;
};

} // namespace vtl
