#include "Model/Services/Notifications/LocalNotificationManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Features/Offers/WelcomeBackOfferManager.h"
#include "Model/Services/Outreach/ComeBackNotificationsManager.h"
#include "Support/PlayedGame.h"
#include "Support/TestAnalytics.h"
#include "Support/TestNotifier.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class Reminders : public INotificationProvider {
public:
    Reminders(LocalNotificationManager& manager, std::vector<int> delays) : _delays(std::move(delays)) {
        manager.RegisterNotificationProvider(*this);
    }
    std::vector<NotificationData> GetNotifications() override {
        std::vector<NotificationData> all;
        for (const int delay : _delays) {
            const auto text = EmojiUtilities::PrependEmoji(Localization::Key("profit"), EmojiUtilities::Emoji::Present);
            all.emplace_back(NotificationId::ComeBack, NotificationChannelId::General,
                             delay >= 0 ? delay : throw engine::Error("Out of order."), text);
        }
        return all;
    }

private:
    std::vector<int> _delays;
};

class NotificationTest : public testing::Test {
protected:
    NotificationTest() {
        manager.UnregisterNotificationProvider(game.Get<ComeBackNotificationsManager>());
        manager.UnregisterNotificationProvider(game.Get<TreasureChestManager>());
        manager.UnregisterNotificationProvider(game.Get<WelcomeBackOfferManager>());
    }

    std::vector<int> GetDelays() const {
        std::vector<int> delays;
        for (const auto& notification : notifier.scheduled) {
            delays.push_back(notification.seconds);
        }
        return delays;
    }

    tests::PlayedGame game;
    tests::TestNotifier& notifier = tests::TestNotifier::Install();
    LocalNotificationManager& manager = game.Get<LocalNotificationManager>();
};

TEST_F(NotificationTest, AreScheduledByTimeWhenTheGameLeavesAndCancelledWhenItReturns) {
    constexpr int Day = 24 * 3600;
    const Reminders first(manager, {Day, 0}), second(manager, {2 * Day, 60}), silent(manager, {});
    game.app.application.SetPaused(true);
    EXPECT_EQ(GetDelays(), (std::vector{60, Day, 2 * Day}));
    EXPECT_EQ(notifier.badgeCounts, (std::vector{1, 2, 3}));
    EXPECT_EQ(notifier.scheduled[0].title, "Vantreel 6");
    EXPECT_EQ(notifier.scheduled[0].description, "🎁 Profit");

    game.app.application.SetPaused(false);
    EXPECT_TRUE(notifier.scheduled.empty());
    game.app.application.Quit();
    EXPECT_EQ(notifier.scheduled.size(), 3U);
}

TEST_F(NotificationTest, AProviderThatFailsOrIsGoneSilencesNoOther) {
    std::make_unique<Reminders>(manager, std::vector{5}).reset();
    const Reminders broken(manager, {-1}), sound(manager, {60});
    game.app.application.SetPaused(true);
    EXPECT_EQ(GetDelays(), std::vector{60});
    EXPECT_TRUE(game.app.log.Expect(engine::LogType::Exception, "Out of order."));
}

TEST_F(NotificationTest, TheSameWordsComeOnceInHalfADay) {
    const Reminders first(manager, {0, 3600}), second(manager, {60, 13 * 3600});
    game.app.application.SetPaused(true);
    EXPECT_EQ(GetDelays(), (std::vector{60, 13 * 3600}));
    EXPECT_EQ(notifier.badgeCounts, (std::vector{1, 2}));
}

TEST_F(NotificationTest, NoneAreScheduledAgainstThePlayersWish) {
    const Reminders reminders(manager, {60});
    manager.ToggleNotificationsEnabled(false);
    manager.ApplicationPaused(true);
    manager.ToggleNotificationsEnabled(true);
    notifier.status = NotificationPermissionStatus::Denied;
    manager.ApplicationPaused(true);
    EXPECT_TRUE(notifier.scheduled.empty());
}

TEST_F(NotificationTest, SwitchingOnAsksTheSystemOnceAndThenLeadsToItsSettings) {
    const tests::PopupAnswer player(game.Get<PopupManager>(), tests::PopupAnswer::Way::LeftButton);
    const auto& reported = tests::TestAnalytics::Install().userProperties;
    notifier.status = NotificationPermissionStatus::NotDetermined;
    notifier.answer = NotificationPermissionStatus::Denied;
    manager.ToggleNotificationsEnabled(true);
    EXPECT_TRUE(manager.AreNotificationsEnabled());
    EXPECT_FALSE(manager.IsAllowedAndEnabled());
    EXPECT_EQ(reported.at("notifications"), AnalyticsValue(false));
    EXPECT_TRUE(player.answered.empty());

    manager.ToggleNotificationsEnabled(true);
    EXPECT_EQ(notifier.timesSettingsOpened, 1);
    notifier.status = NotificationPermissionStatus::Allowed;
    manager.ApplicationPaused(false);
    EXPECT_EQ(reported.at("notifications"), AnalyticsValue(true));
}

TEST_F(NotificationTest, ANewGameReplacesTheChannelOfOldVersionsAndCancelsWhatWaits) {
    notifier.channels = {"LocalNotificationScheduler"};
    notifier.ScheduleNotification({NotificationId::Test, NotificationChannelId::Events, 9, Localization::Literal("")},
                                  1);
    game.model->StartGame();
    EXPECT_EQ(notifier.channels, (std::set<std::string>{"General", "Profit", "FreeRewards", "Events"}));
    EXPECT_TRUE(notifier.scheduled.empty());
}

} // namespace
