/*
 * Runs a chest from the tap to the payout. A tap on unlocked land raises OpenedEvent, and a later
 * call of EarnRewardWithPopup draws the reward and pays it, directly or through a popup; on locked
 * land the tap leads to a preview or an offer of the land. CollectReward leaves the paying to its
 * caller instead. These ways end in FinishCollecting, which removes the chest and raises
 * CollectedEvent. _isCollecting marks that a payout has begun and _isCollected that it is over;
 * neither is saved, but the drawn reward is.
 */
#include "Model/World/Tiles/ExpansionChest.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Definitions/Rewards/RewardStorage.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Buildings/BuildingIcons.h"
#include "Model/World/Expansions/ExpansionBlock.h"
#include "Model/World/Grid/IsometricGrid.h"
#include "Model/World/Islands/BaseIsland.h"

#include <algorithm>
#include <utility>

namespace vtl {

ExpansionChest::ExpansionChest(StorageDictionary storage, const ExpansionChestProperties& properties, GridIndex index,
                               const BuildingDependencies& dependencies)
    : GridTile(std::move(storage), properties, index, dependencies.context),
      _kind(properties),
      _dependencies(dependencies),
      _hasBeenShown(GetStorage().Get("HasBeenShown", false)) {
    if (GetStorage().Contains("PendingReward")) {
        _pendingReward = GetReward(GetStorage(), "PendingReward", dependencies.buildings);
    }
}

StorageDictionary ExpansionChest::Serialize() {
    StorageDictionary storage = GridTile::Serialize();
    storage.Set("HasBeenShown", _hasBeenShown);
    storage.SetOrRemove("PendingReward", _pendingReward);
    return storage;
}

bool ExpansionChest::IsOpenable() const {
    const ExpansionBlock* block = GetExpansionBlock();
    return block && block->IsUnlocked();
}

bool ExpansionChest::CanContainCurrency(CurrencyType type) const {
    // Once drawn, the reward gives an exact answer. Before that, a currency that the kind lists
    // counts, so a yes is just a possibility.
    if (_pendingReward) {
        return _pendingReward->GetCurrencies().Contains(type);
    }
    return std::ranges::any_of(_kind.currencyRewards, [type](const auto& reward) { return reward.first == type; });
}

void ExpansionChest::OnPressed() {
    // The island pointer stays after Destroy, so the grid is asked too: a tap that comes after the
    // chest has left it does nothing.
    if (!GetBaseIsland() || !GetBaseIsland()->GetIsometricGrid().ContainsGridObject(*this)) {
        return;
    }
    if (IsOpenable()) {
        Open();
    } else if (_kind.canPreviewContent) {
        PreviewRewardWithPopup();
    } else {
        ShowExpansionLockedMessage();
    }
}

void ExpansionChest::Open() {
    if (IsOpenable() && !_isCollecting) {
        OpenedEvent.Raise();
    }
}

void ExpansionChest::PreviewRewardWithPopup() {
    if (!_isCollecting) {
        _dependencies.popups.RequestSinglePopup(
            std::make_shared<ExpansionChestPreviewPopupRequest>(_kind, GetGameContext()));
    }
}

void ExpansionChest::ShowExpansionLockedMessage() {
    const ExpansionBlock* block = GetExpansionBlock();
    if (!block || !block->IsPlayerUnlockable()) {
        return;
    }
    auto request = std::make_shared<GenericPopupRequest>("expansion_chest_locked", GetGameContext());
    request->SetTexts(Localization::Key("locked"), Localization::Key("expansion_chest_locked"))
        .SetLeftButton({.text = Localization::Key("buy"), .action = {this, &ExpansionChest::OfferLand}})
        .SetRightCancelButton()
        .SetIcon(GetGridObjectIcon(*this));
    _dependencies.popups.RequestSinglePopup(request);
}

void ExpansionChest::OfferLand() {
    if (ExpansionBlock* block = GetExpansionBlock()) {
        block->TryShowPopup(true);
    }
}

void ExpansionChest::EarnRewardWithPopup() {
    // Set before anything is paid, so a second call, even one made while the currencies are being
    // booked, can't pay again.
    if (std::exchange(_isCollecting, true)) {
        return;
    }
    const Reward reward = DrawReward();
    const RewardEarnParameters parameters{.context = GetGameContext(),
                                          .buildingObtainSource = BuildingObtainSource::ExpansionChest,
                                          .currenciesEarnedReason = CurrenciesEarnedReason::ExpansionChest,
                                          .flyingCurrenciesData = {.earnSource = this}};
    // An empty one too: its popup would never open, and the chest would stay for ever.
    if (!reward.HasBuildings() && !reward.HasRoads()) {
        _dependencies.balance.EarnCurrencies(reward.GetCurrencies(), parameters.currenciesEarnedReason,
                                             parameters.context, parameters.flyingCurrenciesData);
        FinishCollecting(reward);
        return;
    }
    // Until the popup calls FinishCollecting the chest stays on the grid with its reward pending,
    // so a chest saved in between still has the same reward after loading.
    auto request = std::make_shared<ReceiveRewardPopupRequest>(
        reward, parameters, engine::Callback(this, &ExpansionChest::FinishCollecting), GetGameContext());
    if (GetGameContext() == GameContext::Default) {
        request->WithGroupingType(BuildingGroupingType::BaseKeyAndAccessory);
    }
    _dependencies.popups.RequestSinglePopup(request);
}

Reward ExpansionChest::CollectReward() {
    // Read before FinishCollecting, which sets the flag itself. If EarnRewardWithPopup has already
    // asked for a popup, that one pays and the caller gets an empty reward.
    const bool isPaidByPopup = _isCollecting;
    const Reward reward = DrawReward();
    FinishCollecting(reward);
    return isPaidByPopup ? Reward() : reward;
}

Reward ExpansionChest::DrawReward() {
    if (!_pendingReward) {
        _pendingReward = _kind.GenerateRandomReward();
    }
    // Returned by value, because FinishCollecting clears _pendingReward and still passes the
    // reward on.
    return *_pendingReward;
}

void ExpansionChest::FinishCollecting(const Reward& reward) {
    // CollectReward and the popup's callback can both get here for the same chest; just the first
    // removes it and raises the event.
    if (std::exchange(_isCollected, true)) {
        return;
    }
    // Leaving the grid may drop the last other owner, and members are still used after that.
    const auto alive = Share(*this);
    _isCollecting = true;
    _pendingReward.reset();
    Destroy();
    CollectedEvent.Raise(reward, 1, _kind.expansionChestType);
}

} // namespace vtl
