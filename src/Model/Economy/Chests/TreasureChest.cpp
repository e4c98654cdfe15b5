#include "Model/Economy/Chests/TreasureChest.h"

#include "Foundation/Collections/Copies.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/AnimationBuilders.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/Chests/TreasureChestPopupRequests.h"
#include "Model/Services/Store/IAPStore.h"

#include <array>

namespace vtl {

TreasureChest::TreasureChest(const TreasureChestProperties& properties, TreasureChestManager& manager)
    : _properties(properties),
      _manager(manager),
      _requirement(manager.GetDependencies().unlocks.GetXPLevelRequirement(
          ToGameplayFeatureType(properties.treasureChestType), properties.unlockLevel)) {
    for (const auto& item : _properties.visibleItems) {
        if (!item.GetBuildingRarity()) {
            _earnableCurrencies.push_back(ToCurrencyType(item.key));
        }
    }
    UpdateProductBundle();
    _requirement->UnlockedEvent.Subscribe(this, &TreasureChest::OnUnlocked);
    _manager.GetDependencies().store.InitializedEvent.Subscribe(this, &TreasureChest::UpdateProductBundle);
}

LocalizedString TreasureChest::GetName(TreasureChestType type) {
    using Localization::Key;
    const std::array names = {Key("chest_wooden"), Key("chest_silver"), Key("chest_gold"), Key("chest_diamond")};
    return names.at(std::size_t(type));
}

bool TreasureChest::IsOpenableWithoutIAPs() const {
    return _requirement->IsUnlocked() && _manager.CanOpenChest(GetType());
}

bool TreasureChest::IsOpenableWithIAPs() const {
    return IsOpenableWithoutIAPs() || (_requirement->IsUnlocked() && _bundle);
}

Currency TreasureChest::GetGuaranteedEventCurrency() const {
    const auto guaranteed = _manager.GetDependencies().balance.RemoveAllUnavailable(_properties.guaranteedCurrencies);
    return guaranteed.InverseFilter({CurrencyType::Ticket, CurrencyType::Present}).OnlyPositive().GetCurrencyAt(0);
}

bool TreasureChest::ContainsGuaranteedLandmark() const {
    return _properties.GetGuaranteedBuildingAmount(BuildingRarity::Legendary) > 0;
}

std::vector<TreasureChestItemProperties> TreasureChest::GetAllRewards() const {
    const Balance& balance = _manager.GetDependencies().balance;
    const auto isUseful = [&balance](CurrencyType type) {
        return balance.IsCurrencyAvailable(type) && !balance.GetRewardWorth().IsWorthless(type);
    };
    return QuorLinq::FindAll(_properties.visibleItems, [&](const TreasureChestItemProperties& item) {
        return item.GetBuildingRarity() || isUseful(ToCurrencyType(item.key));
    });
}

AnimationBuilder TreasureChest::CallToAction(CurrencyType) {
    return OpenPopupAnimationBuilder(
        [this](Game&) { return std::make_shared<TreasureChestContentsPopupRequest>(*this); });
}

void TreasureChest::UpdateProductBundle() {
    if (!IsPaid()) {
        return;
    }
    const auto& dependencies = _manager.GetDependencies();
    const auto find = [&](StoreProductCategory category) {
        return dependencies.store.FindProduct(ProductsNamed(category, _properties.iapGameProductName));
    };
    const StoreProduct* normal = find(StoreProductCategory::Chest);
    const StoreProduct* sale = find(StoreProductCategory::ChestSale);
    _bundle =
        normal && sale ? std::optional(ChestShopProductBundle(dependencies.liveOps, *normal, sale)) : std::nullopt;
    ProductBundleChangedEvent.Raise();
}

} // namespace vtl
