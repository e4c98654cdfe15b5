/*
 * Pays out the starting currencies from the constructor and notes for the save that this is done,
 * so a later start skips it. The amounts of gold and cranes come from groups of A/B tests, drawn
 * at that moment. The temporary cranes are only counted there; the gift itself is a popup request,
 * and the count goes back to 0 when the popup reports that it was collected.
 */
#include "Model/Economy/StartingCurrencies/StartingCurrenciesManager.h"

#include "Definitions/Start/StartingCurrenciesProperties.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/LocalAbTest/LocalAbTest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"

#include <memory>

namespace vtl {

StartingCurrenciesManager::StartingCurrenciesManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _popups(dependencies.popups),
      _hasCollectedAllCurrencies(_storage.Get("HasCollectedAllCurrencies", false)),
      _pendingTemporaryCranesCount(_storage.Get<std::int64_t>("PendingTemporaryCranesCount", 0)) {
    if (!_hasCollectedAllCurrencies) {
        EarnStartingCurrencies(dependencies);
    }
    // Comes after the payout, which sets the count that the gift needs. While the tutorial is
    // unfinished, the gift waits for a call from outside or for the next start.
    if (dependencies.tutorial.IsInitialTutorialFinished()) {
        EarnTemporaryCraneGift();
    }
}

StorageDictionary StartingCurrenciesManager::Serialize() {
    _storage.Set("HasCollectedAllCurrencies", _hasCollectedAllCurrencies);
    _storage.Set("PendingTemporaryCranesCount", _pendingTemporaryCranesCount);
    return _storage;
}

void StartingCurrenciesManager::EarnStartingCurrencies(const Dependencies& dependencies) {
    const auto& properties = dependencies.properties;
    // Registers the group with the test and returns its value, so no amount is used without the
    // test being recorded.
    const auto join = [&](const LocalAbTestProperties& test, LocalAbTestProperties::Group group) {
        dependencies.abTests.RegisterAbTest(test.GetTestId(), group);
        return test.GetValue(group.index);
    };
    const auto now = AntiCheatDateTime::GetUtcNow();
    const auto gold = join(properties.startingGoldAbTest, properties.startingGoldAbTest.GetRandomGroup(now));
    // Drawn once for two tests, so a player with index 1 for the cranes also gets the value at
    // index 1 of the temporary cranes. The groups of both tests must therefore match by index.
    const auto craneGroup = properties.startingCranesAbTest.GetRandomGroup(now);
    const auto cranes = join(properties.startingCranesAbTest, craneGroup);
    _pendingTemporaryCranesCount = join(properties.startingTemporaryCranesAbTest, craneGroup);

    const Currencies currencies{Currency::CashCurrency(properties.cashValue), Currency::GoldCurrency(gold),
                                Currency(CurrencyType::Crane, cranes)};
    dependencies.balance.EarnCurrencies(currencies, CurrenciesEarnedReason::StartingCurrencies, GameContext::Default,
                                        FlyingCurrenciesData::None());
    _hasCollectedAllCurrencies = true;
}

void StartingCurrenciesManager::EarnTemporaryCraneGift() {
    if (!HasPendingTemporaryCraneGift()) {
        return;
    }
    // The count isn't cleared here, so a save made before the popup is done still holds the gift.
    _popups.RequestInActiveSequence(std::make_shared<ReceiveRewardPopupRequest>(
        Reward(Currency(CurrencyType::Crane72h, _pendingTemporaryCranesCount)),
        RewardEarnParameters{.buildingObtainSource = BuildingObtainSource::StartingCurrencies,
                             .currenciesEarnedReason = CurrenciesEarnedReason::StartingCurrencies},
        engine::Callback(this, &StartingCurrenciesManager::OnGiftCollected), GameContext::Default));
}

} // namespace vtl
