#pragma once

#include "Model/EventIslands/Events/EventIslandEventManagerBase.h"
#include "Views/Screens/EventIslands/EventIslandCurrencyAnimatorTrigger.h"
#include "Views/UI/LiveOps/GameplayEventView.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/World/HUD/GameplayEventButton.h"

#include <optional>
#include <string>

namespace vtl {

class BaseIslandView;
class EventIslandHUDView;

// Gives the running event of one mode its HUD, its flights and the music of its island. Each mode has one in the
// game's scene, below the HUDController.
class EventIslandEventView : public GameplayEventView<EventIslandEventManagerBase, engine::Component> {
public:
    FIELDS(engine::Component, _context, _hudTemplate)

    static void InitializeAll(Game& game, const PopupViewModel& views);
    static EventIslandEventView& Of(const PopupViewModel& views, GameContext context); // an error if there is none

    EventIslandHUDView* GetHUDInstance() const; // null without an event
    void ShowStartBuildings() const;

protected:
    // Overrides call these.
    void InitializeEvent(EventIslandEventBase& event) override;
    void DeinitializeEvent() override;
    void OnDestroyed() override;

    virtual void OnIslandEntered() {}

    Game& GetGame() const { return *_game; }

private:
    void OnIslandChanged(BaseIslandView* view);

    GameContext _context = GameContext::Default;
    std::string _hudTemplate;

    Game* _game = nullptr;
    PopupViewModel _views;
    engine::Ref<EventIslandHUDView> _hudInstance;
    std::optional<EventIslandCurrencyAnimatorTrigger> _flights;
};

// The way from the city into the event of one mode. Template: event-islands/button.
class EventIslandEventButton : public GameplayEventButton<EventIslandEventManagerBase> {
public:
    FIELDS(LiveOpsEventButton, _context)

    void OnClicked() override;

protected:
    void OnInitialized() override;
    void InitializeEvent(EventIslandEventBase& event) override;

private:
    void UpdateVisuals();

    GameContext _context = GameContext::Default;
};

} // namespace vtl
