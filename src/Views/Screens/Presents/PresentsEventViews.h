#pragma once

#include "Model/Economy/Presents/PresentsEventManager.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/World/HUD/GameplayEventButton.h"

namespace vtl {

class HUDPresentsEventButton : public GameplayEventButton<PresentsEventManager> {
public:
    void OnClicked() override;

private:
    void InitializeEvent(PresentsEvent& event) override;
};

// How many presents the player has, beside the other bars of the HUD.
class PresentsEventCurrencyBar : public GameplayEventView<PresentsEventManager, engine::Component> {
public:
    FIELDS(engine::Component, _region, _bar)

    void Initialize(HUDBase& hud);

private:
    void InitializeEvent(PresentsEvent& event) override;
    void DeinitializeEvent() override;

    engine::Ref<HUDRegion> _region;
    engine::Ref<CurrencyBarView> _bar;
    HUDBase* _hud = nullptr; // above it
};

} // namespace vtl
