#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <cstdint>

namespace vtl {

class Balance;
class LocalAbTestManager;
class PopupManager;
class Reward;
class TutorialIntermediary;
struct StartingCurrenciesProperties;

// Gives a new city its cash, gold and cranes, once. A gift of temporary cranes waits for the end of the first tutorial.
class StartingCurrenciesManager : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        const StartingCurrenciesProperties& properties;
        Balance& balance;
        PopupManager& popups;
        LocalAbTestManager& abTests;
        const TutorialIntermediary& tutorial;
    };
    StartingCurrenciesManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    bool HasPendingTemporaryCraneGift() const { return _pendingTemporaryCranesCount > 0; }
    // In a popup. Until it is collected there, it is offered at every start.
    void EarnTemporaryCraneGift();

private:
    void EarnStartingCurrencies(const Dependencies& dependencies);
    void OnGiftCollected(const Reward&) { _pendingTemporaryCranesCount = 0; }

    StorageDictionary _storage;
    PopupManager& _popups;
    bool _hasCollectedAllCurrencies;
    std::int64_t _pendingTemporaryCranesCount;
};

} // namespace vtl
