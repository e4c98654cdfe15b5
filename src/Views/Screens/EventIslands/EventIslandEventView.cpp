/*
 * Connects the running event of each mode to its HUD, its flights, the island music and its HUD
 * button. InitializeAll hands every view in the scene the game and the other views, then lets it
 * follow its mode's manager. InitializeEvent and DeinitializeEvent build and remove what belongs
 * to one event, while changes of island drive the music. The button follows the same kind of
 * manager by itself.
 */
#include "Views/Screens/EventIslands/EventIslandEventView.h"

#include "Model/Core/Game/Game.h"
#include "Views/Screens/EventIslands/EventIslandHUDView.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/World/Flights/CurrencyAnimationSpawner.h"
#include "Views/World/HUD/HUDController.h"
#include "Views/World/Islands/IslandsManagerView.h"

#include <fmt/format.h>

#include <utility>
#include <vector>

namespace vtl {
namespace {

// The context must belong to an event island mode: for a manager of another kind the cast gives
// null.
EventIslandEventManagerBase& GetModeManager(const Game& game, GameContext context) {
    return *engine::Ref<EventIslandEventManagerBase>(
        dynamic_cast<EventIslandEventManagerBase*>(game.Get<GameplayEventManagerCollection>().FindManager(context)));
}

std::vector<EventIslandEventView*> GetEventIslandEventViews(const PopupViewModel& views) {
    std::vector<EventIslandEventView*> all;
    views.Get<HUDController>().GetObject().CollectComponents(all);
    return all;
}

} // namespace

void EventIslandEventView::InitializeAll(Game& game, const PopupViewModel& views) {
    for (EventIslandEventView* view : GetEventIslandEventViews(views)) {
        // Set before Follow, because InitializeEvent uses both.
        view->_game = &game;
        view->_views = views;
        views.Get<IslandsManagerView>().IslandChangedEvent.Subscribe(view, &EventIslandEventView::OnIslandChanged);
        // Guarded one by one, so a mode that fails doesn't keep the others from starting.
        engine::Guard("EventIslandEventView", [&] { view->Follow(GetModeManager(game, view->_context)); });
    }
}

EventIslandEventView& EventIslandEventView::Of(const PopupViewModel& views, GameContext context) {
    for (EventIslandEventView* view : GetEventIslandEventViews(views)) {
        if (view->_context == context) {
            return *view;
        }
    }
    throw engine::Error(fmt::format("The scene has no view of {}.", engine::ToText(context)));
}

// The model is in the middle of starting the event: nothing that goes wrong here must reach it.
void EventIslandEventView::InitializeEvent(EventIslandEventBase& event) {
    engine::Guard("EventIslandEventView", [&] {
        _hudInstance = &_views.Get<HUDController>().CreateHUD<EventIslandHUDView>(_hudTemplate);
        _hudInstance->Initialize(*_game, _views, event);
        // Built in place inside the optional, since its handlers hold its address. It subscribes
        // the spawner before anyone can ask for the start buildings.
        _flights.emplace(event).TriggeredEvent.Subscribe(CurrencyAnimationSpawner::GetInstance(),
                                                         &CurrencyAnimationSpawner::OnTriggeredEvent);
    });
}

void EventIslandEventView::DeinitializeEvent() {
    // The member is cleared before the removal, so GetHUDInstance no longer hands out a HUD that
    // is on its way out.
    if (const auto hud = std::exchange(_hudInstance, nullptr)) {
        _views.Get<HUDController>().RemoveHUD(*hud);
    }
    _flights.reset();
}

void EventIslandEventView::OnDestroyed() {
    AudioManager::RemoveRequestMusic(MusicScene::EventIsland);
}

EventIslandHUDView* EventIslandEventView::GetHUDInstance() const {
    return _hudInstance.Get();
}

void EventIslandEventView::ShowStartBuildings() const {
    // Without an event there are no flights, and the call does nothing.
    if (_flights) {
        _flights->ShowStartBuildings();
    }
}

// The views of all modes share one request for music, so each asks for it on any event's island.
void EventIslandEventView::OnIslandChanged(BaseIslandView* view) {
    // Null for no view, no island or an island of another kind; each of these ends the music.
    const auto* island = dynamic_cast<const EventIsland*>(view ? view->GetIsland() : nullptr);
    island ? AudioManager::RequestPlayMusic(MusicScene::EventIsland)
           : AudioManager::RemoveRequestMusic(MusicScene::EventIsland);
    // Compares addresses, so on another mode's island the music plays but OnIslandEntered isn't
    // called. The check for an event comes first because there may be none.
    if (GetTrackedEvent() && island == &GetTrackedEvent()->GetEventIsland()) {
        OnIslandEntered();
    }
}

void EventIslandEventButton::OnInitialized() {
    Follow(GetModeManager(GetGame(), _context));
}

void EventIslandEventButton::InitializeEvent(EventIslandEventBase& event) {
    ShowEvent(event.GetLiveOpsEvent(), event.GetIslandAssets()->hudButton);
    Get<LevelIconView>().Initialize(event.GetLevelRequirement());
    // The level and the need for attention can both change while the button shows, and each change
    // redraws all of it.
    _whileShown.AddPlain(event.GetLevelRequirement().UnlockedEvent, [this] { UpdateVisuals(); });
    _whileShown.AddPlain(event.RequiresAttentionChangedEvent, [this] { UpdateVisuals(); });
    UpdateVisuals();
}

void EventIslandEventButton::UpdateVisuals() {
    // Needs a tracked event, so it is called only from InitializeEvent and the subscriptions made
    // there.
    const EventIslandEventBase& event = *GetTrackedEvent();
    Get<LevelIconView>().UpdateVisibility();
    // Grey until the level is reached, but still clickable: OnClicked leaves it to the event what
    // a click does.
    SetMaterial(event.GetLevelRequirement().IsUnlocked() ? MaterialType::UI_Transparent
                                                         : MaterialType::UI_TransparentGreyscale);
    ShowBadge(event.RequiresAttention());
}

void EventIslandEventButton::OnClicked() {
    if (EventIslandEventBase* event = GetTrackedEvent()) {
        event->OnEventButtonClicked();
    }
}

} // namespace vtl
