/*
 * Walks the player through buying a block of land: intro texts, a gift of gold, the block's sign,
 * the purchase popup and a closing text. FindExpansionBlock chooses the block for the start check
 * and again when an island opens; the price, the gift and the one sign that may be touched follow
 * from it. Popups switch between OpenExpansion and BuyExpansion, and the island's unlock event
 * leads to FinishText.
 */
#include "Model/Tutorials/City/ExpansionTutorial.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Tiles/ExpansionSign.h"

#include <algorithm>
#include <memory>

namespace vtl {

ExpansionTutorial::ExpansionTutorial(TutorialSetup setup)
    : StateTutorial(setup),
      _hasProvidedCurrencies(setup.storage.Get("HasProvidedCurrencies", false)) {}

StorageDictionary ExpansionTutorial::Serialize() {
    StorageDictionary storage = Tutorial::Serialize();
    storage.Set("HasProvidedCurrencies", _hasProvidedCurrencies);
    return storage;
}

bool ExpansionTutorial::HasMetSoftStartRequirements() const {
    return Tutorial::HasMetSoftStartRequirements() &&
           GetDependencies().stats.TotalNumberOfBuildingsBuilt.GetValue() >= BuildingsBuiltThreshold;
}

bool ExpansionTutorial::HasMetHardStartRequirements() {
    return Tutorial::HasMetHardStartRequirements() && FindExpansionBlock(*GetCurrentIsland());
}

bool ExpansionTutorial::FindExpansionBlock(const BuildableIsland& island) {
    const auto forSale = island.GetExpansionManager().FindExpansionBlocks(&ExpansionBlock::IsPlayerUnlockable);
    // Takes the block with the most buildable land, and the first of them on a tie: counts of 4, 9
    // and 9 give the second block. The empty list is handled apart, because the maximum of an
    // empty range is undefined.
    _block = forSale.empty() ? nullptr : std::ranges::max(forSale, {}, &ExpansionBlock::GetBuildableLandCount);
    return bool(_block);
}

Currency ExpansionTutorial::GetExpansionGoldCost() const {
    // Needs a block, so call it only after FindExpansionBlock has succeeded and before the island
    // closes.
    return _block->GetCosts().premiumCost;
}

void ExpansionTutorial::OnIslandOpened(BuildableIsland& island) {
    if (!FindExpansionBlock(island)) {
        Stop();
        return;
    }
    _whileOnIsland.AddPlain(island.GetExpansionManager().ExpansionUnlockedEvent,
                            [this] { SetCurrentState(TutorialState::FinishText); });
}

void ExpansionTutorial::OnBegin() {
    if (GetDependencies().stats.NumberOfExpansionsPurchased.GetValue() > 0) {
        SilentFinish();
    } else if (_hasProvidedCurrencies && !GetDependencies().balance.CanAfford(GetExpansionGoldCost())) {
        // The gold was given before and the wallet no longer covers the price. There is no second
        // gift, so the tutorial ends here.
        Finish();
    } else {
        SetCurrentState(TutorialState::IntroText1);
    }
}

void ExpansionTutorial::TextDismissed() {
    using enum ExpansionTutorialState;
    if (IsIn(IntroText4) && !_hasProvidedCurrencies) {
        GiveGold();
    }
    // OpenExpansion and BuyExpansion are left out: they wait for the popup or the purchase, not
    // for a dismissed text.
    if (IsBetween(IntroText1, IntroText4) || IsIn(FinishText)) {
        AdvanceOrFinishAfter(FinishText);
    }
}

// It counts as given once it is in the wallet: who quits the game before that is offered it again.
void ExpansionTutorial::GiveGold() {
    GetDependencies().popups.RequestInActiveSequence(std::make_shared<ReceiveRewardPopupRequest>(
        Reward(GetExpansionGoldCost()),
        RewardEarnParameters{.buildingObtainSource = BuildingObtainSource::Tutorial,
                             .currenciesEarnedReason = CurrenciesEarnedReason::TutorialGift},
        engine::Callback<const Reward&>(this, [this](const Reward&) { _hasProvidedCurrencies = true; }),
        GameContext::Default));
}

bool ExpansionTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return IsIn(TutorialState::OpenExpansion) && &object == _block->GetBuySign();
}

void ExpansionTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsRequest<BuyExpansionPopupRequest>(request)) {
        SetCurrentState(TutorialState::BuyExpansion);
    }
}

void ExpansionTutorial::OnPopupClosed(const PopupRequest& request) {
    // The state is checked because a purchase may already have set FinishText, and the closing
    // popup must not lead back to OpenExpansion.
    if (IsRequest<BuyExpansionPopupRequest>(request) && IsIn(TutorialState::BuyExpansion)) {
        SetCurrentState(TutorialState::OpenExpansion);
    }
}

} // namespace vtl
