/*
 * Plain settings for features that bring players back or let them share and rate the game.
 * Come-back rewards carry a ready Reward and their own test for being usable; the other structs
 * leave decisions to whoever reads them. Buildings are needed only while the come-back structs are
 * constructed, to turn names into rewards.
 */
#pragma once

#include "Definitions/DailyProgress/DailyProgressManagerProperties.h"
#include "Definitions/Rewards/Reward.h"
#include "Storage/Properties/PersistentProperty.h"

#include <map>
#include <string>
#include <vector>

namespace vtl {

class BuildingPropertiesList;

struct ComeBackRewardProperties {
    ComeBackRewardProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    // Day 0 counts, while a negative day switches the reward off even if enabled is set. A reward
    // that gives nothing is off as well, so callers need not test for that.
    bool IsEnabled() const { return enabled && days >= 0 && !reward.IsEmpty(); }

    int days; // after the city was founded
    bool enabled;
    Reward reward;
};

struct ComeBackNotificationProperties {
    ComeBackNotificationProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    DailyRewardsNotificationMode notificationMode;
    // Includes rewards that are not enabled, so ask IsEnabled for each before using it.
    std::vector<ComeBackRewardProperties> rewardProperties; // the earliest first
};

struct RatingRequesterProperties {
    explicit RatingRequesterProperties(const PropertyDictionary& section);

    int minimumLevel;
    int minimumSessionLengthSeconds;
    int delayAfterRatingDays;
};

struct PhotoModeProperties {
    explicit PhotoModeProperties(const PropertyDictionary& section);

    PersistentProperty<bool> isEnabled;
    std::string shareText; // goes with the picture, as it is
};

ENUM(NativeSharingButtonType, FortuneSpinner, Levelup, ChallengeReward, TreasureChest, AdventCalendarReward, IAPReward)

struct NativeSharingButtonProperties {
    explicit NativeSharingButtonProperties(const PropertyDictionary& section);

    // Filled by the constructor with an entry for each button type.
    std::map<NativeSharingButtonType, bool> buttonEnabledStatus;
};

struct CrossPromoProperties {
    explicit CrossPromoProperties(const PropertyDictionary& section);

    bool interstitialAdsEnabled;
    bool welcomeSceneIconsEnabled;
    float timeBetweenPopupSeconds;
    float timeSinceLevelLoadSeconds; // since the city came on the screen
    int minimumLevel;
};

} // namespace vtl
