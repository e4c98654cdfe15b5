#pragma once

#include "Definitions/Chests/TreasureChestProperties.h"
#include "Engine/Base/Event.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "Model/Economy/Shop/ShopProductBundle.h"

#include <memory>
#include <optional>
#include <vector>

namespace vtl {

class TreasureChestManager;

// One of the four kinds of chest, as it is on offer.
class TreasureChest : public engine::Subscriber, public IGameplayFeatureWithCurrency, public IHasLevelRequirement {
public:
    TreasureChest(const TreasureChestProperties& properties, TreasureChestManager& manager);
    void Release() { EndLife(); }

    static LocalizedString GetName(TreasureChestType type);

    engine::Event<TreasureChestType> UnlockedEvent;
    engine::Event<> ProductBundleChangedEvent;

    TreasureChestType GetType() const { return _properties.treasureChestType; }
    const TreasureChestProperties& GetProperties() const { return _properties; }
    LocalizedString GetName() const { return GetName(GetType()); }
    bool IsPaid() const { return GetType() != TreasureChestType::Wooden; }
    // Empty unless the store sells it.
    const std::optional<ChestShopProductBundle>& GetShopProductBundle() const { return _bundle; }

    bool IsOpenableWithoutIAPs() const;
    bool IsOpenableWithIAPs() const;

    Currency GetGuaranteedEventCurrency() const; // tickets, or else presents, or else the invalid currency
    bool ContainsGuaranteedLandmark() const;
    std::vector<TreasureChestItemProperties> GetAllRewards() const; // what it may hold now

    XPLevelRequirement& GetLevelRequirement() const override { return *_requirement; }
    GameplayFeatureType GetGameplayFeatureType() const override { return ToGameplayFeatureType(GetType()); }
    bool IsAvailable() const override { return true; }
    std::vector<CurrencyType> GetEarnableCurrencies() const override { return _earnableCurrencies; }
    AnimationBuilder CallToAction(CurrencyType type) override;

private:
    void UpdateProductBundle();
    void OnUnlocked() { UnlockedEvent.Raise(GetType()); }

    const TreasureChestProperties& _properties;
    TreasureChestManager& _manager;
    std::unique_ptr<XPLevelRequirement> _requirement;
    std::optional<ChestShopProductBundle> _bundle;
    std::vector<CurrencyType> _earnableCurrencies;
};

} // namespace vtl
