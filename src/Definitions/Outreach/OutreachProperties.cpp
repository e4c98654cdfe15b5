/*
 * Reads the settings for reaching out to players: rewards for coming back, requests for a rating,
 * photo mode, sharing buttons and cross promotion. Come-back rewards are nested in the
 * notification section and need the building list to resolve their names, so that list is passed
 * down through both constructors. The other structs read flat properties from one section and need
 * nothing else.
 */
#include "Definitions/Outreach/OutreachProperties.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"

#include <algorithm>

namespace vtl {

// Currencies and roads go straight into the reward, while buildings are added afterwards because
// their names must be looked up first. Each kind is optional, so a section can also end up with an
// empty reward, which IsEnabled then treats as switched off.
ComeBackRewardProperties::ComeBackRewardProperties(const PropertyDictionary& section,
                                                   const BuildingPropertiesList& buildings)
    : days(section.GetProperty<int>("days")),
      enabled(section.GetProperty<bool>("enabled")),
      reward(section.GetOptionalProperty("currencyReward", Currencies()), {},
             section.GetOptionalPropertyList<RoadType>("roadReward")) {
    // A name that is not in the list is refused together with its property and adds nothing to the
    // reward.
    for (const std::string& key : section.GetOptionalPropertyList<std::string>("buildingReward")) {
        if (const auto* building = buildings.GetBuildingProperties(key)) {
            reward.AddBuilding(*building);
        } else {
            section.Refuse("buildingReward", "there is no building '" + key + "'.");
        }
    }
}

ComeBackNotificationProperties::ComeBackNotificationProperties(const PropertyDictionary& section,
                                                               const BuildingPropertiesList& buildings)
    : notificationMode(section.GetProperty<DailyRewardsNotificationMode>("notificationMode")) {
    for (const PropertyDictionary* nested : section.GetAllNestedWithType("comebackNotificationReward")) {
        rewardProperties.emplace_back(*nested, buildings);
    }
    // Sections may stand in any order in the balance. Rewards for the same day keep the order in
    // which they were read.
    std::ranges::stable_sort(rewardProperties, {}, &ComeBackRewardProperties::days);
}

RatingRequesterProperties::RatingRequesterProperties(const PropertyDictionary& section)
    : minimumLevel(section.GetProperty<int>("minimumLevel")),
      minimumSessionLengthSeconds(section.GetProperty<int>("minimumSessionLengthSeconds")),
      delayAfterRatingDays(section.GetProperty<int>("delayAfterRatingDays")) {}

PhotoModeProperties::PhotoModeProperties(const PropertyDictionary& section)
    : isEnabled(section, "isEnabled"),
      shareText(section.GetProperty<std::string>("shareText")) {}

NativeSharingButtonProperties::NativeSharingButtonProperties(const PropertyDictionary& section) {
    using enum NativeSharingButtonType;
    // Has one row for each member of NativeSharingButtonType. A new member needs a row too, or the
    // map will have no entry for it. Only the first row spells out std::pair, as the others take
    // their type from it.
    for (const auto& [type, key] : {std::pair{FortuneSpinner, "fortuneSpinnerButtonIsEnabled"},
                                    {Levelup, "levelUpButtonIsEnabled"},
                                    {ChallengeReward, "challengeRewardButtonIsEnabled"},
                                    {TreasureChest, "treasureChestButtonIsEnabled"},
                                    {AdventCalendarReward, "adventCalendarButtonIsEnabled"},
                                    {IAPReward, "iapRewardButtonIsEnabled"}}) {
        buttonEnabledStatus[type] = section.GetProperty<bool>(key);
    }
}

// One property has another name in the balance than in the struct: timeSinceBeginLevelSeconds
// fills timeSinceLevelLoadSeconds.
CrossPromoProperties::CrossPromoProperties(const PropertyDictionary& section)
    : interstitialAdsEnabled(section.GetProperty<bool>("interstitialAdsEnabled")),
      welcomeSceneIconsEnabled(section.GetProperty<bool>("welcomeSceneIconsEnabled")),
      timeBetweenPopupSeconds(section.GetProperty<float>("timeBetweenPopupSeconds")),
      timeSinceLevelLoadSeconds(section.GetProperty<float>("timeSinceBeginLevelSeconds")),
      minimumLevel(section.GetProperty<int>("minimumLevel")) {}

} // namespace vtl
