/*
 * Checks what a device remembers of its player: playing time, ids, settings and groups of local
 * tests. Several cases write an object to storage and build a second one from it, to see what
 * comes back. A stored language that nobody knows gives way to the default and is logged.
 */
#include "Model/Core/Device/Device.h"

#include "Foundation/Localizations/Localization.h"
#include "Storage/Properties/PropertyDictionary.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

TEST(UserTest, OnlyPlayingTimeCounts) {
    tests::PlayedGame game;
    User& user = game.model->GetDevice().GetUser();
    game.app.clock.Advance(100);
    game.app.clock.utcNow = game.app.clock.utcNow.AddDays(30); // a corrected clock is no playing time
    EXPECT_NEAR(user.GetTotalSecondsPlayed(), 100, 0.1);
    // 100 seconds before the pause and 50 after it make 150; the 5000 in between are left out.
    game.app.application.SetPaused(true);
    game.app.clock.Advance(5000);
    EXPECT_NEAR(user.GetTotalSecondsPlayed(), 100, 0.1); // the system may end the game in the background
    game.app.application.SetPaused(false);
    game.app.clock.Advance(50);
    EXPECT_NEAR(user.GetTotalSecondsPlayed(), 150, 0.1);
    EXPECT_FALSE(user.IsFirstAppOpen());
}

TEST(UserTest, IsKnownAgain) {
    tests::TestApplication app;
    StorageDictionary storage;
    User first(storage);
    EXPECT_TRUE(first.IsFirstAppOpen());
    EXPECT_TRUE(first.IsTrackingPlaytimeFromFirstOpen());
    first.SetOstrinServerIds(7, "key");
    // This writes to the storage passed to the constructor, so the next user can be built from it
    // directly.
    first.Serialize();

    const User again(storage);
    EXPECT_EQ(again.GetInstallId(), first.GetInstallId());
    EXPECT_EQ(again.GetInstallId().size(), 36u);
    EXPECT_FALSE(again.IsFirstAppOpen());
    EXPECT_EQ(GetUserKey(&again), "key");

    storage.Remove("UserKey");
    // With neither a user nor a stored key, the answer has to come from a place outside this
    // storage.
    EXPECT_EQ(GetUserKey(nullptr), "key"); // still known to reports of crashes
}

TEST(SettingsTest, AreKeptAndToldOfOnce) {
    tests::PlayedGame game;
    Settings& settings = game.model->GetDevice().GetSettings();
    std::vector<SettingType> changes;
    settings.SettingChangedEvent.Subscribe([&](SettingType type) { changes.push_back(type); });
    // Music is on from the start, so this changes nothing and raises no event; neither does the
    // unknown language below.
    settings.ToggleMusic(true);
    settings.ToggleMusic(false);
    settings.SwitchLanguage("German", true);
    settings.SwitchLanguage("Klingon", true);
    EXPECT_EQ(changes, (std::vector{SettingType::Music, SettingType::Language}));
    EXPECT_EQ(Localization::GetCurrentCulture().GetIdentifier(), "German");

    Settings again(settings.Serialize());
    EXPECT_FALSE(again.IsMusicEnabled());
    EXPECT_EQ(again.GetCultureIdentifier(), "German");

    StorageDictionary unknown;
    unknown.Set("CultureIdentifier", "Klingon");
    EXPECT_EQ(Settings(unknown).GetCultureIdentifier(), Localization::GetDefaultCulture().GetIdentifier());
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Error, "Deserialized invalid CultureIdentifier: Klingon."));
}

TEST(LocalAbTestTest, AnActiveTestPutsTheDeviceIntoAGroup) {
    tests::TestApplication app;
    PropertyDictionary section;
    section.AddProperty("testId", "12");
    section.AddProperty("startDate", "2024-05-01");
    section.AddProperty("endDate", "2024-05-02");
    section.AddProperty("abValues", "10,20,30");
    const LocalAbTestProperties test(section);
    const auto group = test.GetRandomGroup(app.clock.utcNow);
    EXPECT_FALSE(group.isControl);
    // An index beyond the three values gives the last one: 7 yields 30, not 20 as counting round
    // would.
    EXPECT_EQ(test.GetValue(7), 30);
    app.clock.Advance(24 * 3600);
    app.RunFrames();
    EXPECT_TRUE(test.GetRandomGroup(app.clock.utcNow).isControl);

    StorageDictionary storage;
    LocalAbTestManager manager(storage);
    manager.RegisterAbTest(12, {1, false});
    manager.RegisterAbTest(13, {0, false});
    // Registering test 12 again replaces its first entry, and a control group isn't saved, so 13
    // alone is left.
    manager.RegisterAbTest(12, {0, true});
    manager.Serialize();
    auto stored = storage.GetModels("LocalAbTests", [](const StorageDictionary& entry) { return entry.Get("Id", 0); });
    EXPECT_EQ(stored, std::vector{13});
}

} // namespace
