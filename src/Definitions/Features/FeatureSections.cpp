/*
 * Lists the property sections of the features as a constant table. A row ties a PropertySection
 * value to the type that stands for it, and most rows add the section's name as text. Where a
 * second type follows in the template list, as BuildingPropertiesList does for the tutorials, it
 * names a further input besides the section. The table itself reads no properties; it only hands
 * out its rows, in the order written here.
 */
#include "Definitions/Ads/AdsProperties.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Citydex/CitydexManagerProperties.h"
#include "Definitions/DeepLinks/DeepLinkProperties.h"
#include "Definitions/Features/AnalyticsProperties.h"
#include "Definitions/Features/DailyFirstAppOpenTrackerProperties.h"
#include "Definitions/Features/DiagnosticsProperties.h"
#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Definitions/Features/LeaderboardsProperties.h"
#include "Definitions/Outreach/OutreachProperties.h"
#include "Definitions/Properties/DefinitionProperties.h"
#include "Definitions/Properties/PropertySections.h"
#include "Definitions/Quests/QuestProperties.h"
#include "Definitions/Start/StartProperties.h"
#include "Definitions/Tutorials/TutorialManagerProperties.h"

namespace vtl {

// Gives a view of the table and not a copy, so repeated calls return the same rows and the caller
// can't change them through it.
std::span<const PropertySectionRow> GetFeatureSections() {
    // The array must be static because a span owns nothing: with a local array the result would
    // point to dead storage after the return. Being constexpr, the rows exist before any code
    // runs, so no start-up order has to be minded. It also means that a row's arguments must be
    // constant expressions, such as a literal for the name.
    static constexpr PropertySectionRow rows[] = {
        Section<AdsProperties>(PropertySection::AdsProperties),
        Section<AllDeepLinkingProperties, BuildingPropertiesList>(PropertySection::AllDeepLinkingProperties),
        Section<AnalyticsProperties>(PropertySection::AnalyticsProperties, "analytics"),
        Section<CitydexManagerProperties>(PropertySection::CitydexManagerProperties, "citydex"),
        Section<DailyFirstAppOpenTrackerProperties>(PropertySection::DailyFirstAppOpenTrackerProperties,
                                                    "dailyFirstAppOpenTracker"),
        Section<DefinitionProperties>(PropertySection::DefinitionProperties, "definition"),
        Section<ExceptionReporterProperties>(PropertySection::ExceptionReporterProperties, "exceptionReporter"),
        Section<PerformanceMonitorProperties>(PropertySection::PerformanceMonitorProperties, "performanceMonitor"),
        Section<GameplayFeaturesProperties>(PropertySection::GameplayFeaturesProperties, "gameplayFeatures"),
        Section<ComeBackNotificationProperties, BuildingPropertiesList>(PropertySection::ComeBackNotificationProperties,
                                                                        "comeBackNotification"),
        Section<CrossPromoProperties>(PropertySection::CrossPromoProperties, "crossPromo"),
        Section<NativeSharingButtonProperties>(PropertySection::NativeSharingButtonProperties, "nativeSharingButtons"),
        Section<PhotoModeProperties>(PropertySection::PhotoModeProperties, "photoMode"),
        Section<RatingRequesterProperties>(PropertySection::RatingRequesterProperties, "ratingRequester"),
        Section<LeaderboardsProperties>(PropertySection::LeaderboardsProperties, "leaderboards"),
        Section<QuestsManagerProperties>(PropertySection::QuestsManagerProperties),
        Section<SessionRestarterProperties>(PropertySection::SessionRestarterProperties, "sessionRestarter"),
        Section<SplashScreenTriggerProperties>(PropertySection::SplashScreenTriggerProperties, "splashScreen"),
        Section<WelcomeSceneSocialButtonsProperties>(PropertySection::WelcomeSceneSocialButtonsProperties,
                                                     "socialButtons"),
        Section<TutorialManagerProperties, BuildingPropertiesList>(PropertySection::TutorialManagerProperties,
                                                                   "tutorials"),
    };
    // The span takes its length from the array type, so adding or removing a row needs no count to
    // be adjusted.
    return rows;
}

} // namespace vtl
