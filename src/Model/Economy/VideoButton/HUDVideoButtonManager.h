#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace vtl {

class GameState;
class HUDVideoButtonOffer;
class PopupManager;
class RewardedAdsManager;
class RoutineRunner;
class TutorialIntermediary;
struct FeatureFlagProperties;
struct HUDVideoButtonProperties;

// Offers a small gift for a video every few minutes of play, as long as a HUD is there to show it.
class HUDVideoButtonManager : public engine::Subscriber, public IStorable {
public:
    enum class State { Inactive, PreStart, Pending, VideoUnavailable, OfferActive };
    struct Dependencies {
        const HUDVideoButtonProperties& properties;
        const FeatureFlagProperties& flags;
        RewardedAdsManager& rewardedAds;
        const GameState& gameState;
        RoutineRunner& runner;
        PopupManager& popups;
        const TutorialIntermediary& tutorials;
    };
    HUDVideoButtonManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<const std::shared_ptr<HUDVideoButtonOffer>&> OfferChangedEvent; // null if there is none now

    const std::shared_ptr<HUDVideoButtonOffer>& GetCurrentOffer() const { return _currentOffer; }
    State GetCurrentState() const { return _currentState; }
    std::int64_t GetNextOfferTime() const; // in minutes played

    // Each button calls both. The timing begins anew with every button that comes, and ends with the last that goes.
    void StartTiming();
    void StopTiming();

private:
    std::shared_ptr<HUDVideoButtonOffer> LoadOffer(std::string_view key); // null if there is no sound one
    void Follow(HUDVideoButtonOffer& offer);
    void SetState(State state);
    engine::Routine Run();
    engine::Routine PassState();
    void GenerateOffer();
    void RemoveOffer();

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::shared_ptr<HUDVideoButtonOffer> _currentOffer;
    std::shared_ptr<HUDVideoButtonOffer> _watchedOffer; // until it is collected, its reward is shown at every start
    std::int64_t _lastShownAtMinutesPlayed;
    State _currentState = State::Inactive;
    engine::Routine _stateRoutine;
    int _buttonCount = 0;
};

} // namespace vtl
