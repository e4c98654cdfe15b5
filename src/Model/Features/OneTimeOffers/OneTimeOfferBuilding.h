#pragma once

#include "Definitions/Offers/OfferProperties.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Features/OneTimeOffers/OneTimeOffer.h"

#include <map>

namespace vtl {

class Balance;
class BuildingWarehouse;
class BuildingsManager;
class GameStats;
class PopupManager;
class XPLevel;

struct BuildingProperties;

// A gold building that the player can't quite afford. Each refusal makes the next one cheaper, each purchase dearer.
class OneTimeOfferBuilding final : public OneTimeOffer, public IStorable {
public:
    struct Dependencies {
        const OneTimeOfferBuildingProperties& properties;
        const BuildingPropertiesList& buildings;
        const BuildingsManager& prices;
        BuildingWarehouse& warehouse;
        Balance& balance;
        const XPLevel& xpLevel;
        GameStats& stats;
        PopupManager& popups;
    };

    OneTimeOfferBuilding(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    bool CanDealBeOffered(int level); // chooses a building, unless one is on offer
    const BuildingReward* GetBuilding() const { return _building.get(); }
    float GetCurrentDiscountPercentage() const { return _currentDiscount; } // 0.3 is 30 % off
    Currency GetNormalPrice() const;
    Currency GetDiscountedPrice() const { return Discount(GetNormalPrice()); }

    void Purchase();
    void IgnoreOffer() override;

private:
    Currency Discount(const Currency& price) const;
    bool IsForSale(const BuildingProperties& kind) const;
    bool IsCandidate(const BuildingProperties& kind) const; // the player can't afford it, either
    void SelectBuilding();
    void OnPaid(const Currency& price);
    void End(float discountChange);

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::map<std::string, Moment> _shownOffers;
    Moment _lastShown;
    float _currentDiscount;
    std::shared_ptr<const BuildingReward> _building; // saved, for the player may have bought gold to get it
};

} // namespace vtl
