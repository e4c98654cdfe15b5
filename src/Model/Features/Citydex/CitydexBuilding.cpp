/*
 * Answers what the Citydex shows about one kind of building: which variations are built, stored or
 * new, whether it is unlocked, and where it can be had. The constructor sets up the variations,
 * and the questions about ownership are put to them, while the others go to the services in the
 * dependencies. The methods that show something lead on to packs, an event or a chest. The popup
 * request then joins a building with one variation and, if there is one, the stored building.
 */
#include "Model/Features/Citydex/CitydexBuilding.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Features/BuildingPacks/BuildingPackManager.h"
#include "Model/Features/BuildingPacks/BuildingPacksPopupRequest.h"
#include "Model/Services/EventRewards/EventFinder.h"
#include "Model/Services/EventRewards/EventRewardNotifications.h"
#include "Model/World/Warehouse/StoredBuilding.h"

#include <algorithm>

namespace vtl {

void CitydexBuildingVariation::ViewedBuilding() const {
    // Looking at a variation that isn't built leaves no mark in the history.
    if (IsBuilt()) {
        _history.Add(_kind.baseKey, _index);
    }
}

CitydexBuilding::CitydexBuilding(const BuildingProperties& kind, CitydexCategoryType categoryType,
                                 const CitydexDependencies& dependencies, CitydexViewedHistory& history)
    : _kind(kind),
      _categoryType(categoryType),
      _dependencies(dependencies),
      _stats(dependencies.ownership.GetOwnershipStats(kind)) {
    const int count = AccessoryUtilities::GetAccessoryGroupCount(kind);
    // With 3 accessory groups the indices are 0, 1 and 2. With none, the loop runs once with -1,
    // which stands for the plain building, so there is at least one variation.
    for (int index = count > 0 ? 0 : -1; index < count; ++index) {
        _variations.emplace_back(kind, index, _stats, history);
    }
}

int CitydexBuilding::GetBuiltCount() const {
    // Counts variations and not buildings: two copies of the same variation add 1.
    return int(std::ranges::count_if(_variations, &CitydexBuildingVariation::IsBuilt));
}

bool CitydexBuilding::IsInWarehouse() const {
    return std::ranges::any_of(_variations, &CitydexBuildingVariation::IsInWarehouse);
}

bool CitydexBuilding::IsNew() const {
    return std::ranges::any_of(_variations, &CitydexBuildingVariation::IsNew);
}

// It may stand on the page of a pack or an event as well, which sends nobody there for it.
bool CitydexBuilding::IsSoldInShop() const {
    return EnumExtensions::Contains(_kind.availability, BuildingAvailability::Shop) &&
           !EnumExtensions::Contains(_kind.availability, BuildingAvailability::BuildingOffer);
}

bool CitydexBuilding::IsUnlocked() const {
    // A building that stands already counts as unlocked, even if the player's level is too low for
    // it.
    return IsBuilt() || _kind.IsUnlocked(_dependencies.xpLevel.GetLevel());
}

const CitydexBuildingVariation& CitydexBuilding::GetSuggestedVariation() const {
    // Dereferencing is fine because the constructor leaves no list empty. Of equals, the first one
    // wins.
    return *std::ranges::min_element(_variations, {}, [](const CitydexBuildingVariation& variation) {
        // False sorts before true, so a variation in the warehouse comes first, then one that
        // isn't built. If A is built, B is neither and C is stored and built, the pairs are (1,1),
        // (1,0) and (0,1): C is suggested, and without C it is B.
        return std::pair(!variation.IsInWarehouse(), variation.IsBuilt());
    });
}

std::shared_ptr<IEventWithBuildingReward> CitydexBuilding::TryGetActiveEventWithBuildingReward() const {
    return _dependencies.events.TryGetEventWithBuildingReward(_kind);
}

bool CitydexBuilding::AllowsEventNotifications() const {
    // Goes by the category this entry was made for, not by the building itself.
    return _categoryType != CitydexCategoryType::XPLevel && _categoryType != CitydexCategoryType::BuildingPack;
}

bool CitydexBuilding::IsEventNotificationEnabled() const {
    return _dependencies.eventNotifications.IsNotificationEnabledForBuilding(_kind);
}

void CitydexBuilding::RequestToggleNotificationsForEvent() {
    // The change is announced from the callback, not right after the request, so listeners that
    // ask again get the state after the toggle.
    _dependencies.eventNotifications.RequestToggleNotificationsForBuilding(
        _kind, {this, [this] { NotificationToggleChangedEvent.Raise(); }});
}

void CitydexBuilding::TryShowBuildingPacks() const {
    if (const auto packs = _dependencies.packs.GetBuildingPackCollection().GetBuildingPacksForBuilding(_kind);
        !packs.empty()) {
        _dependencies.popups.RequestInActiveSequence(std::make_shared<BuildingPacksPopupRequest>(packs, false, false));
    }
}

void CitydexBuilding::TryShowEvent() const {
    // Looked up again at the moment of the tap, and null if no event offers the building now.
    if (const auto event = TryGetActiveEventWithBuildingReward()) {
        event->Show();
    }
}

void CitydexBuilding::TryShowTreasureChest() const {
    _dependencies.popups.RequestInActiveSequence(std::make_shared<TreasureChestContentsPopupRequest>(
        _dependencies.chests.GetTreasureChest(TreasureChestType::Diamond)));
}

// Looks the stored building up just once, so that image, source and newness all come from the same
// one.
CitydexBuildingPopupRequest::CitydexBuildingPopupRequest(const CitydexBuilding& building,
                                                         const CitydexBuildingVariation& variation)
    : CitydexBuildingPopupRequest(building, variation, variation.TryGetStoredBuilding()) {}

// Without a stored building, the variation gives the image and the Citydex is the source. The base
// class is initialized before the members, so stored is read there before it is moved into
// _stored.
CitydexBuildingPopupRequest::CitydexBuildingPopupRequest(const CitydexBuilding& building,
                                                         const CitydexBuildingVariation& variation,
                                                         std::shared_ptr<StoredBuilding> stored)
    : BuildingPopupRequest(building.GetBuildingProperties(),
                           stored ? stored->GetBuildingImageData() : variation.GetBuildingImageData(),
                           stored ? stored->GetSource() : BuildingObtainSource::Citydex, GameContext::Default,
                           !stored || stored->IsNew()),
      _citydexBuilding(building),
      _stored(std::move(stored)) {}

} // namespace vtl
