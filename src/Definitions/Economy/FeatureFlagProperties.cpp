/*
 * Binds each feature switch to the section and to the key under which its value is found. There is
 * no logic beyond this: the constructor has an empty body, and whatever a flag does with its
 * section and key is up to PersistentProperty.
 */
#include "Definitions/Economy/FeatureFlagProperties.h"

namespace vtl {

// Most keys equal the member's name, but three differ: hudVideoButtonEnabled uses
// "hudVideoEnabled", cranesCanBuyFromHUDEnabled uses "craneBuyFromHudEnabled", and
// cacheExpansionCostWhenViewedEnabled uses "cacheExpansionCostWhenViewed". Renaming a member is
// therefore harmless to the balance, whereas changing a string makes the flag look for another
// entry. The members are set up in the order of their declaration, so keep this list in the same
// order as the header.
FeatureFlagProperties::FeatureFlagProperties(const PropertyDictionary& section)
    : cashBuildingsForGoldAfterMaxEnabled(section, "cashBuildingsForGoldAfterMaxEnabled"),
      buildingPropertyPreviewInShop(section, "buildingPropertyPreviewInShop"),
      currenciesTraderEnabled(section, "currenciesTraderEnabled"),
      hudVideoButtonEnabled(section, "hudVideoEnabled"),
      comeBackRewardNotificationsEnabled(section, "comeBackRewardNotificationsEnabled"),
      nativeSharingButtonsEnabled(section, "nativeSharingButtonsEnabled"),
      sessionRestarterEnabled(section, "sessionRestarterEnabled"),
      quickBuildEnabled(section, "quickBuildEnabled"),
      decorationsInstantAutoFinishConstruction(section, "decorationsInstantAutoFinishConstruction"),
      rareDecorationsEnabled(section, "rareDecorationsEnabled"),
      welcomeSceneEnabled(section, "welcomeSceneEnabled"),
      wheelOfFortuneDoubleRewardsWithVideoEnabled(section, "wheelOfFortuneDoubleRewardsWithVideoEnabled"),
      cutTimeInHalfConstructingEnabled(section, "cutTimeInHalfConstructingEnabled"),
      cutTimeInHalfConstructingPopupEnabled(section, "cutTimeInHalfConstructingPopupEnabled"),
      cutTimeInHalfUpgradingEnabled(section, "cutTimeInHalfUpgradingEnabled"),
      cutTimeInHalfUpgradingPopupEnabled(section, "cutTimeInHalfUpgradingPopupEnabled"),
      cutTimeInHalfIslandUnlockEnabled(section, "cutTimeInHalfIslandUnlockEnabled"),
      simpleRateUsPopupEnabled(section, "simpleRateUsPopupEnabled"),
      buildingPackShopTabEnabled(section, "buildingPackShopTabEnabled"),
      cranesCanBuyFromHUDEnabled(section, "craneBuyFromHudEnabled"),
      cranesOverviewEnabled(section, "cranesOverviewEnabled"),
      cranesOverviewIAPEnabled(section, "cranesOverviewIAPEnabled"),
      buildingDemolishEnabled(section, "buildingDemolishEnabled"),
      buildingDemolishCraneEnabled(section, "buildingDemolishCraneEnabled"),
      buildingMovableWhileConstructingEnabled(section, "buildingMovableWhileConstructingEnabled"),
      cacheExpansionCostWhenViewedEnabled(section, "cacheExpansionCostWhenViewed"),
      guaranteedTreasureChestOddsBannerEnabled(section, "guaranteedTreasureChestOddsBannerEnabled"),
      citydexEnabled(section, "citydexEnabled") {}

} // namespace vtl
