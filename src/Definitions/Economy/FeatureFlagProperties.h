/*
 * Groups the game's feature switches as persistent boolean properties, all bound to one section
 * when the struct is built.
 */
#pragma once

#include "Storage/Properties/PersistentProperty.h"

namespace vtl {

// Switches that turn features on and off without a new version of the game.
struct FeatureFlagProperties {
    using Flag = PersistentProperty<bool>;

    // A new flag takes a member below and an entry with its key in this constructor's list.
    explicit FeatureFlagProperties(const PropertyDictionary& section);

    Flag cashBuildingsForGoldAfterMaxEnabled;
    Flag buildingPropertyPreviewInShop;
    Flag currenciesTraderEnabled;
    Flag hudVideoButtonEnabled;
    Flag comeBackRewardNotificationsEnabled;
    Flag nativeSharingButtonsEnabled;
    Flag sessionRestarterEnabled;
    Flag quickBuildEnabled;
    Flag decorationsInstantAutoFinishConstruction;
    Flag rareDecorationsEnabled;
    Flag welcomeSceneEnabled;
    Flag wheelOfFortuneDoubleRewardsWithVideoEnabled;
    Flag cutTimeInHalfConstructingEnabled;
    // The struct doesn't link flags with each other: this one can be on while
    // cutTimeInHalfConstructingEnabled is off, so code that depends on both has to ask both.
    Flag cutTimeInHalfConstructingPopupEnabled;
    Flag cutTimeInHalfUpgradingEnabled;
    Flag cutTimeInHalfUpgradingPopupEnabled;
    Flag cutTimeInHalfIslandUnlockEnabled;
    Flag simpleRateUsPopupEnabled;
    Flag buildingPackShopTabEnabled;
    Flag cranesCanBuyFromHUDEnabled;
    Flag cranesOverviewEnabled;
    Flag cranesOverviewIAPEnabled;
    Flag buildingDemolishEnabled;
    Flag buildingDemolishCraneEnabled;
    Flag buildingMovableWhileConstructingEnabled;
    Flag cacheExpansionCostWhenViewedEnabled;
    Flag guaranteedTreasureChestOddsBannerEnabled;
    Flag citydexEnabled;
};

} // namespace vtl
