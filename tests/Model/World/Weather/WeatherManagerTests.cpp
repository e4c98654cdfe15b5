/*
 * Sets weather states of a given length on a city's island and checks how they expire, outlast a
 * restart and are switched off. Begin counts each state from the current game time. The end of a
 * state is announced by StateExpiredEvent, and in the first test the subscriber itself sets the
 * next one.
 */
#include "Model/World/Weather/WeatherManager.h"

#include "Model/Core/Time/Timing.h"
#include "Model/Core/Trackers/PerformanceListener.h"
#include "Support/PlayedCity.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class WeatherManagerTest : public testing::Test {
protected:
    WeatherManager& GetWeather() const { return city.GetIsland().GetWeatherManager(); }
    void Begin(int state, double seconds) const {
        GetWeather().SetState(state, city.Get<Timing>().GetGameTime(), seconds);
    }

    tests::PlayedCity city;
};

TEST_F(WeatherManagerTest, OneWeatherFollowsAnother) {
    GetWeather().StateExpiredEvent.Subscribe([&] { Begin(GetWeather().GetCurrentStateIndex() + 1, 10); });
    // State 7 is replaced before its 3 seconds are over, so its end must not count. State 0 then
    // lasts until 10, 1 until 20 and 2 until 30, which makes 2 current after 25 seconds. An expiry
    // at 3 seconds would have led to 3 instead.
    Begin(7, 3);
    Begin(0, 10);
    city.Wait(25);
    EXPECT_EQ(GetWeather().GetCurrentStateIndex(), 2);
}

TEST_F(WeatherManagerTest, ItKeepsItsTimeOverARestart) {
    Begin(2, 300);
    city.ComeBackAfter(290);
    EXPECT_EQ(GetWeather().GetCurrentStateIndex(), 2);
    EXPECT_FALSE(GetWeather().IsStateExpired());
    int ends = 0; // without them it would rain until the player leaves the island
    GetWeather().StateExpiredEvent.Subscribe([&] { ++ends; });
    // Of the 300 seconds 290 passed during the absence, so the remaining 10 end within these 11.
    city.Wait(11);
    EXPECT_TRUE(GetWeather().IsStateExpired());
    EXPECT_EQ(ends, 1);
}

TEST_F(WeatherManagerTest, ItComesWithALevelAndGoesOnASlowDevice) {
    std::vector<bool> changes;
    GetWeather().IsEnabledChangedEvent.Subscribe([&](bool enabled) { changes.push_back(enabled); });
    city.game->ReachLevel(GetWeather().GetLevelRequirement().GetUnlockLevel());
    Begin(2, 300);
    city.Wait(1);
    city.Get<IslandsManager>().GetWeatherSystemPerformanceListener().DisableFeature(600);
    // The level switches the effects on and the performance listener switches them off. That also
    // ends the state, long before its 300 seconds are over.
    EXPECT_EQ(changes, (std::vector{true, false}));
    EXPECT_TRUE(GetWeather().IsStateExpired());

    // An absence of 60 is well within the cooldown of 600, so the effects must still be off
    // afterwards.
    city.ComeBackAfter(60);
    EXPECT_FALSE(GetWeather().AreWeatherEffectsEnabled());
    EXPECT_TRUE(city.Get<IslandsManager>().GetWeatherSystemPerformanceListener().IsOnCooldown());
}

} // namespace
