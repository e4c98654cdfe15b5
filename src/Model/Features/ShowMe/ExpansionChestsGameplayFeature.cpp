/*
 * Counts chests as a way to earn for as long as some expansion block has a collectable one. The
 * currencies are read once from the chest properties. A flag is worked out at construction and
 * again whenever a chest changes on one of the islands, and both IsAvailable and
 * GetEarnableCurrencies go by it.
 */
#include "Model/Features/ShowMe/ExpansionChestsGameplayFeature.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Map/WorldMap.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

#include <algorithm>

namespace vtl {

ExpansionChestsGameplayFeature::ExpansionChestsGameplayFeature(const IslandsManager& islands,
                                                               const BuildingPropertiesList& buildings)
    : _islands(islands) {
    // Only the currency types of this entry are kept, not the amounts. Without the entry the list
    // stays empty, even while chests are pending.
    if (const auto* chest = buildings.GetExpansionChestProperties(ExpansionChestType::None)) {
        for (const auto& [type, amounts] : chest->currencyRewards) {
            _earnableCurrencies.push_back(type);
        }
    }
    // The events below report only later changes, so the starting state has to be worked out here.
    UpdatePendingChests();
    for (const auto& island : islands.GetIslands()) {
        island->GetExpansionManager().ExpansionChestChangedEvent.Subscribe(
            {this, [this](ExpansionBlock&, ExpansionChest*, ExpansionChest*) { UpdatePendingChests(); }});
    }
}

std::vector<CurrencyType> ExpansionChestsGameplayFeature::GetEarnableCurrencies() const {
    return _hasPendingChests ? _earnableCurrencies : std::vector<CurrencyType>();
}

AnimationBuilder ExpansionChestsGameplayFeature::CallToAction(CurrencyType type) {
    const auto isUnlocking = [](const WorldMapIsland& island) {
        return island.HasBeenRevealed() && island.GetIslandLockState() == IslandLockState::Unlocking;
    };
    // This also matches an island that is Unlocking, since it only rules out Unlocked. It is
    // therefore listed after isUnlocking, so that an island already under way comes before one
    // that is merely locked.
    const auto isLocked = [](const WorldMapIsland& island) {
        return island.HasBeenRevealed() && island.GetIslandLockState() != IslandLockState::Unlocked;
    };
    return GameAnimationBuilder({GameAnimationFactory::FindExpansionChest(GameContext::Default, type),
                                 ShowWorldMapIslandAnimationBuilder(isUnlocking),
                                 ShowWorldMapIslandAnimationBuilder(isLocked)});
}

// Scans all islands afresh instead of keeping a count, and stops at the first collectable block.
// With three islands and one such block on the second, the third is not looked at.
void ExpansionChestsGameplayFeature::UpdatePendingChests() {
    _hasPendingChests = std::ranges::any_of(_islands.GetIslands(), [](const auto& island) {
        return std::ranges::any_of(island->GetExpansionManager().GetAllExpansionBlocks(), [](ExpansionBlock* block) {
            return block->GetExpansionChestStatus().isCollectable;
        });
    });
}

} // namespace vtl
