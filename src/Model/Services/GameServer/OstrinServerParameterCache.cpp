/*
 * Copies the player's progress between a plain struct and the application's preferences. One table
 * pairs each number's key with its member, and both Load and Store walk it, so the two can't drift
 * apart. The web service loads the cache anew for each set of request parameters.
 */
#include "Model/Services/GameServer/OstrinServerParameterCache.h"

#include "Engine/Scene/Application.h"
#include "Foundation/Utilities/VTLUtilities.h"

namespace vtl {
namespace {

using Cache = OstrinServerParameterCache;

constexpr auto NoAdsPassKey = "OstrinServerParameterCache_HasNoAdsPass";
// A new number needs a line here, or it is neither loaded nor stored. Changing a key leaves behind
// what was stored under the old one.
constexpr std::pair<std::string_view, std::int64_t Cache::*> CachedNumbers[] = {
    {"OstrinServerParameterCache_MinutesPlayed", &Cache::minutesPlayed},
    {"OstrinServerParameterCache_Sessions", &Cache::sessions},
    {"OstrinServerParameterCache_Level", &Cache::level},
    {"OstrinServerParameterCache_Gold", &Cache::gold},
    {"OstrinServerParameterCache_Cash", &Cache::cash},
    {"OstrinServerParameterCache_IslandsUnlocked", &Cache::islandsUnlocked},
    {"OstrinServerParameterCache_ChestsOpened", &Cache::chestsOpened},
    {"OstrinServerParameterCache_VideosWatched", &Cache::videosWatched},
};

} // namespace

Cache OstrinServerParameterCache::Load() {
    const auto& preferences = engine::Application::Get().GetPreferences();
    Cache cache{.hasNoAdsPass = preferences.GetInt(NoAdsPassKey) > 0};
    for (const auto& [key, number] : CachedNumbers) {
        cache.*number = preferences.GetInt(key);
    }
    return cache;
}

void OstrinServerParameterCache::Store() const {
    auto& preferences = engine::Application::Get().GetPreferences();
    for (const auto& [key, number] : CachedNumbers) {
        preferences.SetInt(key, VTLUtilities::ToInt(this->*number));
    }
    preferences.SetBool(NoAdsPassKey, hasNoAdsPass);
}

} // namespace vtl
