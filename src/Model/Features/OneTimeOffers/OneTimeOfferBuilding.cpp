/*
 * Picks a gold building beyond the player's present means, offers it at a moving discount and
 * sells it into the warehouse. CanDealBeOffered checks the rules and makes the choice, which then
 * stays until End clears it. Purchase and IgnoreOffer both lead to End, with a lower or a higher
 * discount for the next offer. The choice, the discount and the times of past offers are saved, so
 * an open offer survives a restart.
 */
#include "Model/Features/OneTimeOffers/OneTimeOfferBuilding.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Utilities/EnumExtensions.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Warehouse/BuildingWarehouse.h"

#include <algorithm>

namespace vtl {

OneTimeOfferBuilding::OneTimeOfferBuilding(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _lastShown(Moment::FromSeconds(_storage.Get("LastShown", 0.0))),
      _currentDiscount(_storage.Get("CurrentDiscount", dependencies.properties.initialDiscount)) {
    for (const auto& [baseKey, time] : _storage.GetDictionary<double>("ShownOffers")) {
        _shownOffers[baseKey] = Moment::FromSeconds(time);
    }
    const auto* offered = dependencies.buildings.GetBuildingProperties(_storage.Get("OfferedBuilding", ""));
    // Asks IsForSale and not IsCandidate: a player who has got enough gold in the meantime must
    // still find the building on offer.
    if (offered && IsForSale(*offered)) {
        _building = std::make_shared<BuildingReward>(*offered, _storage.Get("OfferedAccessory", -1));
    }
}

StorageDictionary OneTimeOfferBuilding::Serialize() {
    std::map<std::string, double> shownOffers;
    for (const auto& [baseKey, time] : _shownOffers) {
        shownOffers[baseKey] = time.ToSeconds();
    }
    _storage.Set("ShownOffers", shownOffers);
    _storage.Set("LastShown", _lastShown.ToSeconds());
    _storage.Set("CurrentDiscount", _currentDiscount);
    _storage.Set("OfferedBuilding", _building ? _building->buildingProperties.baseKey : "");
    _storage.Set("OfferedAccessory", _building ? _building->accessoryIndex : -1);
    return _storage;
}

bool OneTimeOfferBuilding::CanDealBeOffered(int level) {
    const auto& rules = _dependencies.properties;
    // The pause runs from the end of the last offer, as End is what sets _lastShown.
    if (!rules.enabled || level < rules.minimumLevelRequired || _lastShown.GetSecondsSince() < rules.cooldownSeconds) {
        return false;
    }
    // A building chosen earlier is kept, so repeated calls don't draw another one.
    if (!_building) {
        SelectBuilding();
    }
    return _building != nullptr;
}

bool OneTimeOfferBuilding::IsForSale(const BuildingProperties& kind) const {
    // A kind stays out as long as it has an entry in _shownOffers, whether it was bought or
    // refused.
    return _dependencies.properties.enabled && !_shownOffers.contains(kind.baseKey) &&
           EnumExtensions::Contains(kind.availability, BuildingAvailability::OneTimeOffer) &&
           _dependencies.prices.GetConstructionCost(kind).IsMatchingName(CurrencyType::Gold);
}

bool OneTimeOfferBuilding::IsCandidate(const BuildingProperties& kind) const {
    // The discounted price is what counts. At a discount of 0.3 a building of 1000 gold costs 700,
    // so a player with 650 gold qualifies and one with 800 doesn't.
    return IsForSale(kind) &&
           !_dependencies.balance.CanAfford(Discount(_dependencies.prices.GetConstructionCost(kind)));
}

void OneTimeOfferBuilding::SelectBuilding() {
    // Must come before the search, because IsForSale turns down any kind that still has an entry
    // here.
    std::erase_if(_shownOffers, [this](const auto& shown) {
        return shown.second.GetSecondsSince() > _dependencies.properties.expirationSeconds;
    });
    const auto candidates =
        _dependencies.buildings.GetBuildings(BuildingAvailability::OneTimeOffer, BuildingType::AllBuildings,
                                             [this](const auto& kind) { return IsCandidate(kind); });
    const auto unlocked = QuorLinq::Where(
        candidates, [this](const auto* kind) { return kind->IsUnlocked(_dependencies.xpLevel.GetLevel()); });
    // Buildings unlocked at the player's level go first, and locked ones serve if there are no
    // others. Without candidates _building stays null and there is no deal.
    if (!candidates.empty()) {
        _building =
            BuildingReward::WithRandomAccessory(*QuorLinq::PickRandom(unlocked.empty() ? candidates : unlocked));
    }
}

Currency OneTimeOfferBuilding::GetNormalPrice() const {
    return _building ? _dependencies.prices.GetConstructionCost(_building->buildingProperties) : Currency();
}

Currency OneTimeOfferBuilding::Discount(const Currency& price) const {
    // Turns the share taken off into the share to pay: 0.3 becomes 0.7.
    return ApplyDiscount(price, engine::Decimal(1 - _currentDiscount));
}

void OneTimeOfferBuilding::Purchase() {
    if (!_building) {
        return;
    }
    const Currency price = GetDiscountedPrice();
    if (!_dependencies.balance.CanAfford(price)) {
        // The offer stays open, so the player can get gold and come back to it.
        _dependencies.popups.RequestInActiveSequence(std::make_shared<NotEnoughCurrencyPopupRequest>(price));
        return;
    }
    // The price is captured by value, so OnPaid records the amount that was asked for. If the
    // payment fails, the offer remains as it was.
    _dependencies.balance.SpendCurrencies(price, CurrenciesSpentReason::OneTimeOffer, GameContext::Default,
                                          {this, [this, price](bool isPaid) {
                                               if (isPaid) {
                                                   OnPaid(price);
                                               }
                                           }});
}

// Reads _building without a check, so it must still be set when the payment is confirmed. End
// comes last because it clears it.
void OneTimeOfferBuilding::OnPaid(const Currency& price) {
    _dependencies.warehouse.SaveBuilding(_building->buildingProperties, _building->accessoryIndex, 0, true,
                                         BuildingObtainSource::OneTimeOffer);
    _dependencies.stats.OneTimeOfferBuildingPurchased(_building->buildingProperties.baseKey, price);
    End(-_dependencies.properties.discountDecrement);
}

void OneTimeOfferBuilding::IgnoreOffer() {
    // Without a building nothing happens, so a second call can't raise the discount again.
    if (_building) {
        End(_dependencies.properties.discountIncrement);
    }
}

void OneTimeOfferBuilding::End(float discountChange) {
    const auto& rules = _dependencies.properties;
    // Keeps the discount between its two limits: 0.45 plus 0.1 with a maximum of 0.5 gives 0.5.
    _currentDiscount =
        std::min(std::max(_currentDiscount + discountChange, rules.minimumDiscount), rules.maximumDiscount);
    // One time serves two rules: the entry holds back this kind until it expires, and _lastShown
    // starts the pause for any building. It needs _building, so it precedes the reset.
    _shownOffers[_building->buildingProperties.baseKey] = _lastShown = AntiCheatDateTime::GetUtcNow();
    _building = nullptr;
    // Raised last, so that listeners find the offer closed and the new discount in place.
    OfferStoppedEvent.Raise();
}

} // namespace vtl
