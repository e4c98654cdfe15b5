/*
 * Carries what a popup about a building needs to know. A request starts either from the properties
 * of a kind, with picture, source and context given by the caller, or from a building on an
 * island, which supplies these itself and is then kept alive by the request. The base constructors
 * are protected, so requests are made through the derived classes, which differ mainly in their
 * type and in their answer to SellsForIsland.
 */
#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Services/Store/Purchase.h"
#include "Model/World/Buildings/AnyBuilding.h"

#include <memory>

namespace vtl {

// Tells of a building. What can be done with it there is up to the derived class.
class BuildingPopupRequest : public PopupRequest {
public:
    const AnyBuildingProperties& GetBuildingProperties() const { return _properties; }
    BuildingImageData GetBuildingImageData() const {
        // The building is asked at each call, so the answer is its present one. The stored picture
        // serves only requests that have no building.
        return _building ? _building->GetBuildingImageData() : _imageData;
    }
    const std::shared_ptr<AnyBuilding>& GetBuilding() const { return _building; } // null unless it is on an island
    BuildingObtainSource GetBuildingObtainSource() const { return _source; }
    bool IsNewBuilding() const { return _isNewBuilding; } // its reward is shown

protected:
    BuildingPopupRequest(const AnyBuildingProperties& properties, const BuildingImageData& imageData,
                         BuildingObtainSource source, GameContext context, bool isNewBuilding = true)
        : PopupRequest({.context = context}),
          _properties(properties),
          _imageData(imageData),
          _source(source),
          _isNewBuilding(isNewBuilding) {}
    // The picture is left empty, since GetBuildingImageData turns to the building as soon as there
    // is one.
    explicit BuildingPopupRequest(AnyBuilding& building)
        : BuildingPopupRequest(building.GetBuildingProperties(), {}, building.GetBuildingObtainSource(),
                               building.GetGameContext()) {
        // Set in the body because a constructor that delegates can't initialise members as well.
        _building = Share(building);
    }

private:
    // Held by reference, so the properties must outlive the request, even when a shared building
    // is held too.
    const AnyBuildingProperties& _properties;
    BuildingImageData _imageData;
    std::shared_ptr<AnyBuilding> _building;
    BuildingObtainSource _source;
    bool _isNewBuilding;
};

// For a kind that the player can buy.
class PurchaseBuildingPopupRequest : public BuildingPopupRequest {
public:
    PurchaseBuildingPopupRequest(const AnyBuildingProperties& properties, const BuildingImageData& imageData,
                                 BuildingObtainSource source, GameContext context = GameContext::Default)
        : BuildingPopupRequest(properties, imageData, source, context) {}

    bool SellsForIsland() const override { return true; }
};

// For a kind that is sold for money.
class IAPBuildingPopupRequest : public BuildingPopupRequest {
public:
    IAPBuildingPopupRequest(const AnyBuildingProperties& properties, const BuildingImageData& imageData,
                            BuildingObtainSource source, GameContext context, const StoreProduct& product,
                            IapSource iapSource)
        : BuildingPopupRequest(properties, imageData, source, context),
          _product(product),
          _iapSource(iapSource) {}

    const StoreProduct& GetStoreProduct() const { return _product; }
    IapSource GetIapSource() const { return _iapSource; }

private:
    // Not a copy either: the product has to stay in place for as long as the popup may ask for it.
    const StoreProduct& _product;
    IapSource _iapSource;
};

// Only to look at.
class InfoBuildingPopupRequest : public BuildingPopupRequest {
public:
    InfoBuildingPopupRequest(const AnyBuildingProperties& properties, const BuildingImageData& imageData,
                             BuildingObtainSource source, GameContext context)
        : BuildingPopupRequest(properties, imageData, source, context) {}
    // The accessory index is all that the reward adds to the picture; the other fields keep their
    // defaults.
    InfoBuildingPopupRequest(const BuildingReward& reward, BuildingObtainSource source, GameContext context)
        : BuildingPopupRequest(reward.buildingProperties, {.accessoryIndex = reward.accessoryIndex}, source, context) {}
    explicit InfoBuildingPopupRequest(AnyBuilding& building) : BuildingPopupRequest(building) {}
};

// For one of the player's buildings on an island: to upgrade, move, store or demolish it.
class BuiltBuildingPopupRequest : public BuildingPopupRequest {
public:
    // There is no way to make this from properties alone, so code that handles this type can count
    // on GetBuilding, unlike with the purchase requests.
    explicit BuiltBuildingPopupRequest(AnyBuilding& building) : BuildingPopupRequest(building) {}

    bool SellsForIsland() const override { return true; }
};

} // namespace vtl
