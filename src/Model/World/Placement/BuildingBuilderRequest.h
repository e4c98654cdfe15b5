#pragma once

#include "Definitions/Buildings/BuildingImageData.h"
#include "Foundation/Currencies/Currency.h"

#include <memory>
#include <optional>

namespace vtl {

class AnyBuilding;
struct AnyBuildingProperties;

// What the player wants to place, and on which terms.
class BuildingBuilderRequest {
public:
    struct Terms {
        Currency price;          // invalid if there is none
        int durationSeconds = 0; // of the construction
        BuildingImageData imageData;
        BuildingSource source = BuildingSource::Shop;
        BuildingObtainSource obtainSource = BuildingObtainSource::Unknown;
        int level = 0;
        bool isNewBuilding = true; // false for one that stood on an island before
    };

    BuildingBuilderRequest(const AnyBuildingProperties& properties, Terms terms)
        : _properties(properties),
          _terms(std::move(terms)) {}
    virtual ~BuildingBuilderRequest() = default;

    const AnyBuildingProperties& GetBuildingProperties() const { return _properties; }
    const Currency& GetPrice() const { return _terms.price; }
    int GetDurationSeconds() const { return _terms.durationSeconds; }
    bool IsInstantBuild() const { return _terms.durationSeconds < 1; }
    const BuildingImageData& GetBuildingImageData() const { return _terms.imageData; }
    BuildingSource GetBuildingSource() const { return _terms.source; }
    BuildingObtainSource GetBuildingObtainSource() const { return _terms.obtainSource; }
    int GetLevel() const { return _terms.level; }
    bool IsNewBuilding() const { return _terms.isNewBuilding; }

    // How many can be placed in a row, this one included, if that is limited.
    virtual std::optional<int> GetAmountRemaining() const { return std::nullopt; }
    virtual std::shared_ptr<BuildingBuilderRequest> TryCreateNextRequest() const { return nullptr; }
    // Once it is paid for.
    virtual void OnBuildingBuilt(AnyBuilding& building) {}

private:
    const AnyBuildingProperties& _properties;
    Terms _terms;
};

// A building that is bought.
class BaseShopBuildingBuilderRequest : public BuildingBuilderRequest {
public:
    BaseShopBuildingBuilderRequest(const AnyBuildingProperties& properties, const BuildingImageData& imageData,
                                   const Currency& price, int durationSeconds, BuildingObtainSource obtainSource);
};

// In the shop, where decorations can be bought one after the other.
class ShopBuildingBuilderRequest : public BaseShopBuildingBuilderRequest {
public:
    ShopBuildingBuilderRequest(const AnyBuildingProperties& properties, const BuildingImageData& imageData,
                               const Currency& price, int durationSeconds, bool allowBuildMore)
        : BaseShopBuildingBuilderRequest(properties, imageData, price, durationSeconds, GetShopObtainSource(price)),
          _allowBuildMore(allowBuildMore) {}

    std::shared_ptr<BuildingBuilderRequest> TryCreateNextRequest() const override;

private:
    bool _allowBuildMore;
};

class MoveBuildingBuilderRequest : public BuildingBuilderRequest {
public:
    explicit MoveBuildingBuilderRequest(AnyBuilding& building);

    const std::shared_ptr<AnyBuilding>& GetBuilding() const { return _building; }

private:
    std::shared_ptr<AnyBuilding> _building;
};

} // namespace vtl
