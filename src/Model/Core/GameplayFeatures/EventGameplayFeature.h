#pragma once

#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <utility>
#include <vector>

namespace vtl {

// The states of an event that comes and goes. The numbers stand in save files.
ENUM(GameplayEventState, None, Enabled, Expired, Ended, LoadingAssets)

// What the player can do while an event runs. The event offers GetCurrentState().
template <class GameplayEvent>
class EventGameplayFeature : public IGameplayFeatureWithCurrency {
public:
    GameplayFeatureType GetGameplayFeatureType() const override { return _type; }
    bool IsAvailable() const override {
        const GameplayEventState state = _event.GetCurrentState();
        return state == GameplayEventState::Enabled || state == GameplayEventState::Expired;
    }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; }

protected:
    EventGameplayFeature(GameplayEvent& event, GameplayFeatureType type, std::vector<CurrencyType> earnableCurrencies)
        : _event(event),
          _type(type),
          _earnableCurrencies(std::move(earnableCurrencies)) {}

    GameplayEvent& GetEvent() const { return _event; }
    void UpdateEarnableCurrencies(std::vector<CurrencyType> currencies) { _earnableCurrencies = std::move(currencies); }

private:
    GameplayEvent& _event;
    GameplayFeatureType _type;
    std::vector<CurrencyType> _earnableCurrencies;
};

// For events that open at a level: the event offers GetLevelRequirement().
template <class GameplayEvent>
class EventGameplayFeatureWithUnlockLevel : public EventGameplayFeature<GameplayEvent>, public IHasLevelRequirement {
public:
    const XPLevelRequirement& GetLevelRequirement() const override { return this->GetEvent().GetLevelRequirement(); }

protected:
    using EventGameplayFeature<GameplayEvent>::EventGameplayFeature;
};

} // namespace vtl
