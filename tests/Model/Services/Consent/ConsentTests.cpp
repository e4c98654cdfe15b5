/*
 * Checks how the answer to the consent question reaches the server, and how the start of the game
 * waits for its dialogs. ConsentAPI is driven through a fake network in which a post stays open
 * until the test answers it, and making a new ConsentAPI over the same files plays a restart. The
 * last test runs the routine of ConsentManager frame by frame, with a requester that throws and a
 * tracking prompt that is answered late.
 */
#include "Model/Services/Consent/ConsentAPI.h"
#include "Model/Services/Consent/ConsentManager.h"

#include "Engine/Network/WebForm.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Device/Privacy.h"
#include "Model/Services/AdProviders/AdConsentManager.h"
#include "Support/OnlineGame.h"
#include "Support/TestAdSdk.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace vtl;

namespace {

class ConsentAPITest : public testing::Test {
protected:
    // The address has to be in the content before a ConsentAPI is made, so the file is written
    // here and not in Start.
    ConsentAPITest() {
        const auto settings = app.application.GetContent().GetPath("settings");
        std::filesystem::create_directories(settings);
        app.application.GetFiles().Write(settings + "/servers.xml", R"(<servers consent="https://consent.test"/>)");
    }

    // A start of the game.
    void Start(const std::string& advertisingId = "ad") {
        api = std::make_unique<ConsentAPI>("VTL6");
        Tell(advertisingId);
    }
    void Tell(const std::string& advertisingId) const {
        // The time ends in 900 milliseconds on purpose: the message carries whole seconds, cut off
        // and not rounded, so 1714564800 is expected and not 1714564801.
        api->SetConsentStatus(true, engine::DateTime::FromUnixMilliseconds(1'714'564'800'900),
                              {.installId = "me", .advertisingId = advertisingId, .ostrinFriendCode = "F1"});
    }
    // Answers the newest post. The frames afterwards let the reply be handled, including a further
    // post that it may set off.
    void Answer(int status) {
        posts.back()->Answer(status, {}, {});
        app.RunFrames(2);
    }

    tests::TestApplication app;
    std::vector<std::shared_ptr<engine::WebExchange>>& posts = app.network.exchanges;
    std::unique_ptr<ConsentAPI> api;
};

// The answer counts as delivered once the server has replied with 200. A later start then posts
// only if the ids differ from those sent.
TEST_F(ConsentAPITest, AnAnswerIsSentOnceAndAgainWhenAnIdChanges) {
    Start();
    ASSERT_EQ(posts.size(), 1U);
    engine::WebForm expected;
    expected.AddField("command", "getrules");
    expected.AddField("data", R"({"GameShortcode":"VTL6", "SdkVersion":"2.0.4", "InstallId":"me", )"
                              R"("Ids":{"AdvertisingId":"ad", "FriendCode":"F1"}, )"
                              R"("ConsentGiven":true, "TimeAnswered":1714564800})");
    EXPECT_EQ(posts[0]->GetQuestion().url, "https://consent.test/");
    EXPECT_EQ(posts[0]->GetQuestion().body, expected.Encode());
    Answer(200);

    Start();
    EXPECT_EQ(posts.size(), 1U);
    Start("another");
    EXPECT_EQ(posts.size(), 2U);
}

TEST_F(ConsentAPITest, WhatDidNotGetThroughIsSentAtTheNextStart) {
    Start();
    Answer(500);
    // A failure is not followed by another try in the same session; the next start makes up for
    // it.
    EXPECT_EQ(posts.size(), 1U);
    Start();
    EXPECT_EQ(posts.size(), 2U);
}

TEST_F(ConsentAPITest, ChangesDuringAPostMakeOneMoreWithTheLatest) {
    Start();
    Tell("second");
    Tell("third");
    // The first reply ends the post about "ad" and sets off the one about "third". "second" was
    // overtaken while waiting and is not sent, so two posts are all there is.
    Answer(200);
    Answer(200);
    ASSERT_EQ(posts.size(), 2U);
    EXPECT_NE(posts[1]->GetQuestion().body.find("third"), std::string::npos);
}

TEST_F(ConsentAPITest, ADamagedFileCountsAsAChange) {
    Start();
    Answer(200);
    // With the record of what was sent unreadable, the game can't tell that the server knows the
    // answer, so it sends it again.
    app.application.GetFiles().Write(ConsentAPI::GetSaveFilePath(), "garbage");
    Start();
    EXPECT_EQ(posts.size(), 2U);
    app.log.messages.clear();
}

TEST(ConsentAPI, TheStandInServerTakesTheMessage) {
    tests::OnlineGame game;
    game.Start();
    ConsentAPI api("VTL6");
    // The same ConsentAPI is told twice. The second round adds no request, which shows that the
    // reply of this server is understood as a success.
    for (int start = 0; start < 2; ++start) {
        api.SetConsentStatus(true, game.beginning, {.installId = "me"});
        game.Wait(1);
    }
    EXPECT_EQ(game.server.TakeRequests("/consent/").size(), 1U);
}

struct BrokenRequester : IConsentRequester {
    bool HasConsent() const override { return false; }
    std::int64_t GetConsentRequestTimeStamp() const override { return 0; }
    // Throws before the callback is used, so whoever waits for an answer alone would wait forever.
    void ShowConsentDialog(const ConsentDialog&, engine::Callback<bool>) override { throw engine::Error("No window."); }
};

// Keeps the callback instead of answering, so the prompt stays open until the test calls it.
struct TrackingPrompt : ITrackingPermission {
    TrackingPermissionStatus status = TrackingPermissionStatus::NotDetermined;
    engine::Callback<TrackingPermissionStatus> answer;

    bool IsPermissionRequired() const override { return true; }
    TrackingPermissionStatus GetStatus() const override { return status; }
    void RequestPermission(engine::Callback<TrackingPermissionStatus> onAnswer) override { answer = onAnswer; }
};

TEST(ConsentManager, ADialogThatFailsHoldsNothingUpButTheTrackingPromptIsWaitedFor) {
    tests::TestApplication app({.content = VTL_CONTENT});
    app.application.AddService<IConsentRequester>(std::make_unique<BrokenRequester>());
    auto& prompt = static_cast<TrackingPrompt&>(
        app.application.AddService<ITrackingPermission>(std::make_unique<TrackingPrompt>()));
    tests::TestAdSdk::Install(); // may show ads, if only such that know nobody
    RoutineRunner runner("Start");
    const auto flow = ConsentManager::RequestConsentRoutine();
    runner.StartRoutine(flow);
    app.RunFrames(5);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Failed to call 'ShowConsentDialog'"));
    // The failed dialog has been passed over by now; what holds the routine is the open tracking
    // prompt.
    EXPECT_FALSE(flow.IsOver());

    // The status is set while the argument is worked out, before the callback runs, so GetStatus
    // already agrees with the answer.
    prompt.answer(prompt.status = TrackingPermissionStatus::Denied);
    app.RunFrames(2);
    EXPECT_TRUE(flow.IsOver());
    EXPECT_FALSE(AppleATTManager::HasConsent());
    // Ads are still allowed after the refusal, but the device must not be told to anyone.
    EXPECT_TRUE(AdConsentManager::HasConsent());
    EXPECT_FALSE(Privacy::Get().MayTellDevice());
    EXPECT_FALSE(Privacy::Get().MayReport()) << "nobody has answered yet";
}

} // namespace
