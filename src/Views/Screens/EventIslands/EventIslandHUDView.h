#pragma once

#include "Foundation/Currencies/CurrencyEnums.h"
#include "Views/UI/CurrencyBars/GetMoreCurrency.h"
#include "Views/World/HUD/HUDBase.h"

namespace vtl {

class CityStatsBarsGroup;
class CurrencyBarView;
class EventCraneBarView;
class EventIslandEventBase;
class HUDCurrencyBar;

// For the plus beside the gold: an event with a shop of its own sells it there.
GetMoreCurrencyBehaviour EventIslandOpenShopButtonBehaviour(EventIslandEventBase& event, PopupManager& popups);

// The HUD of one event, shown in place of the city's while the player is on its island. Its buttons derive from
// EventIslandHUDButton. Template: event-islands/hud.
class EventIslandHUDView : public HUDBase {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(Game& game, const PopupViewModel& views, EventIslandEventBase& event);

    EventIslandEventBase& GetEvent() const { return *_currentEvent; }

    void UpdateVisibility() override;
    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::EventIslandHUD; }

protected:
    void OnInitialized() override;

private:
    void InitializeBars();

    engine::Ref<HUDCurrencyBar> _goldCurrencyBar;
    engine::Ref<CurrencyBarView> _eventCurrencyBar;
    engine::Ref<EventCraneBarView> _eventCraneBarView;
    engine::Ref<CityStatsBarsGroup> _cityStatsBars;
    engine::OptionalRef<CurrencyBarView> _pointsBar; // for a mode with a second currency
    CurrencyType _pointsCurrencyType = CurrencyType::Unknown;

    engine::Ref<EventIslandEventBase> _currentEvent;
};

} // namespace vtl
