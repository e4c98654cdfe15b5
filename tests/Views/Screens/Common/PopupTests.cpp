/*
 * Drives popups from the request to the closed view and checks who gets the taps, the back key and
 * the focus on the way. Requests go to the popup manager, whose scene shows them, and their
 * callbacks write words into one string, so that order and number of answers can be compared at
 * once. Opening and closing take time, and many tests act on purpose before the screen has
 * settled. The last tests add a video offer with a countdown, with ads that the test itself makes
 * ready, ends or cancels.
 */
#include "Engine/Input/Input.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Ads/QuietAfterAds.h"
#include "Model/Core/Analytics/ScreenView.h"
#include "Model/Core/Device/GameQuitter.h"
#include "Model/Core/Popups/IIntrusivePopupRequester.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Popups/TogglePopupRequest.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"
#include "ScreenSupport/PopupScreen.h"
#include "Support/TestAds.h"
#include "Views/Screens/Common/Popups/GenericPopup.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Popups/BackButtonHandlerView.h"
#include "Views/UI/Popups/IntrusivePopupRequesterView.h"
#include "Views/UI/Popups/PopupModalBackground.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

#include <gtest/gtest.h>

#include <functional>
#include <utility>

namespace vtl {
namespace {

using Localization::Literal;

class PopupTest : public testing::Test, public tests::PlayedGame {
protected:
    // Takes a copy of the word, because the callback runs long after the argument is gone.
    engine::Callback<> Note(const std::string& what) {
        return [this, what] { done += what + " "; };
    }
    // The text is both the name of the request and its body, so it appears in the breadcrumb as
    // "generic_Default_a" and on the screen as "a". Each way of closing it leaves its own word.
    std::shared_ptr<GenericPopupRequest> Message(const std::string& text) {
        auto request = std::make_shared<GenericPopupRequest>(text);
        request->SetTexts(Literal("Title"), Literal(text))
            .SetLeftOkButton(Note("ok-" + text))
            .SetDismissable(PopupDismissableType::All, Note("closed-" + text));
        return request;
    }
    // Only the toggle writes to the record; closing the question leaves no word.
    std::shared_ptr<TogglePopupRequest> Question() {
        return std::make_shared<TogglePopupRequest>(
            false, Literal("Title"), Literal("Body"), [this](bool isOn) { done += isOn ? "on " : "off "; }, "question");
    }
    // Settles first, since a popup that is still closing would count as a leftover. Then the
    // manager, the HUD, the children of the view and the breadcrumb must all be back to nothing.
    void ExpectFreeScreen() {
        screen.Settle();
        EXPECT_FALSE(popups.IsShowingPopup());
        EXPECT_TRUE(screen.GetScene().GetComponent<HUDRegionUpdater>()->GetHiddenRegions().IsEmpty());
        for (const auto& child : screen.GetView().GetObject().GetChildren()) {
            EXPECT_FALSE(child->IsActive()) << child->GetName();
        }
        EXPECT_EQ(ScreenView::GetScreenBreadcrumbTrail().back(), "none");
    }

    std::string done;
    tests::TestAds ads;
    PopupManager& popups = Get<PopupManager>();
    tests::PopupScreen screen{*this};
};

TEST_F(PopupTest, EveryWayOutRunsItsActionOnceAndLeavesNothingBehind) {
    screen.Open(Message("a"));
    EXPECT_EQ(ScreenView::GetScreenBreadcrumbTrail().back(), "generic_Default_a");
    EXPECT_EQ(screen.GetScene().GetComponent<HUDRegionUpdater>()->GetHiddenRegions(),
              HUDRegionFlags::Bottom | HUDRegionFlags::TopButtons);
    EXPECT_FALSE(screen.IsShown("cancelButton"));
    // A tap on the text is neither an answer nor a tap on the background, so it must leave no word
    // behind.
    screen.Tap("bodyText");
    screen.Tap("acceptButton");
    screen.Open(Message("b"));
    screen.Tap("closeButton");
    screen.Open(Message("c"));
    screen.TapBackground();
    Popup& popup = screen.Open(Message("d"));
    // The first press already starts the closing. The second press and the click on the close
    // button hit a popup on its way out and must not run its action again.
    popup.OnBackButtonPressed();
    popup.OnBackButtonPressed();
    popup.OnCloseClicked();
    EXPECT_EQ(done, "ok-a closed-b closed-c closed-d ");
    ExpectFreeScreen();
}

TEST_F(PopupTest, TheSecondOfTwoQuickTapsDoesNotAnswerWhatTheFirstUncovered) {
    screen.Open(Message("a"));
    screen.Open(Message("b"));
    // Both messages have their button in the same place, and "a" comes back as soon as "b" is
    // answered. The second tap would accept "a" unread, so it must be ignored.
    screen.TapTwice("acceptButton");
    EXPECT_EQ(done, "ok-b ");
    screen.Open(Message("c"));
    screen.Settle();
    // The same with the back key: without time between the presses, only "c" is closed and "a"
    // stays.
    screen.GetView().GetTopPopup()->OnBackButtonPressed();
    screen.GetView().GetTopPopup()->OnBackButtonPressed();
    EXPECT_EQ(done, "ok-b closed-c ");
    screen.Tap("acceptButton");
    EXPECT_EQ(done, "ok-b closed-c ok-a ");
}

TEST_F(PopupTest, AMessageShowsTheIconThatAnEventBroughtForItsOwnIsland) {
    using Icons = BuildingPropertyAssetCollection;
    const auto event = engine::EnumValues<GameContext>().back();
    // Gives the event the profit picture for people, so the two contexts can be told apart by the
    // name of the sprite. The default context must keep its own picture.
    Icons::RegisterContextualData(BuildingProperty::People, event, Icons::GetAsset(BuildingProperty::Profit, event));
    for (const GameContext context : {event, GameContext::Default}) {
        auto message = Message("a");
        message->SetIcon(IIconSettings::BuildingProperty(BuildingProperty::People, context));
        screen.Open(message);
        EXPECT_EQ(screen.Find<engine::UIImage>("largeImage").GetSprite()->name,
                  context == event ? "property/profit" : "property/people");
    }
}

TEST_F(PopupTest, TheTabKeyGoesThroughAFormAndToNothingBehindIt) {
    // Starts at the name field and presses Tab once for each expected name. If nothing is
    // selected, the name is empty and the comparison fails instead of crashing.
    const auto expectWay = [this](std::initializer_list<const char*> names) {
        screen.Tap("usernameField");
        for (const char* name : names) {
            app.application.GetService<engine::Input>().FeedKey(engine::Key::Tab, true);
            screen.Settle();
            const auto* selected = engine::EventSystem::GetCurrent()->GetSelectedObject();
            EXPECT_EQ(selected ? selected->GetName() : "", name);
        }
    };
    screen.Open(Message("a"));
    screen.Open(std::make_shared<PellorUserPassLoginPopupRequest>());
    // The last button is expected twice, as a further Tab stays there and doesn't go on to the
    // message behind the form.
    expectWay({"passwordField", "confirmButton", "confirmButton"});
    screen.PressBack();
    screen.Open(std::make_shared<PellorRegisterPopupRequest>());
    expectWay({"passwordField", "termsToggle", "termsButton"});
}

TEST_F(PopupTest, OnlyTheWaysThatTheRequestAllowsCloseIt) {
    auto message = Message("a");
    message->SetDismissable(PopupDismissableType::BackButton);
    screen.Open(message);
    screen.TapBackground();
    screen.Open(std::make_shared<SpinnerPopupRequest>("wait", Literal("Wait")));
    screen.TapBackground();
    // The key goes to the spinner, which lies on top and refuses it. It must not be passed on to
    // the message, which would close on it, so both are still open.
    screen.PressBack();
    EXPECT_EQ(popups.GetOpenedPopupRequests().size(), 2u);
}

TEST_F(PopupTest, BackOnAMessageRunsItsOwnActionThoughTheNextOneOpensAtOnce) {
    popups.RequestSinglePopup(Message("a"));
    // Requested this way, "b" waits until "a" is closed instead of lying on top of it. It then
    // fills the screen at once, and the action that runs must still be that of "a".
    popups.RequestSinglePopup(Message("b"));
    screen.PressBack();
    EXPECT_EQ(done, "closed-a ");
    EXPECT_EQ(screen.GetText("bodyText"), "b");
    screen.Tap("acceptButton");
    EXPECT_EQ(done, "closed-a ok-b ");
}

TEST_F(PopupTest, AnAnswerMayAskTheNextQuestionInTheSameView) {
    auto first = Message("a");
    // The action asks for the next message while the first is being answered, so the popup is
    // filled anew in the middle of its own closing.
    first->SetLeftOkButton([&] { popups.RequestInActiveSequence(Message("b")); });
    screen.Open(first);
    screen.Tap("acceptButton");
    EXPECT_EQ(screen.GetText("bodyText"), "b");
    screen.Tap("acceptButton");
    ExpectFreeScreen();
}

TEST_F(PopupTest, TwoOfAKindShareAViewAndTheOlderComesBack) {
    const Popup& older = screen.Open(Message("a"));
    // Equal addresses show that one popup object serves both requests. It has to take its first
    // content back when the second is closed.
    EXPECT_EQ(&screen.Open(Message("b")), &older);
    screen.TapBackground();
    EXPECT_EQ(screen.GetText("bodyText"), "a");
    EXPECT_TRUE(older.IsOpened() && older.IsInFocus());
}

TEST_F(PopupTest, TheUpperOneHasTheFocusAndStaysInFrontWhileItCloses) {
    const Popup& lower = screen.Open(Message("a"));
    Popup& upper = screen.Open(Question());
    EXPECT_FALSE(lower.IsInFocus());
    screen.Tap("toggle");
    screen.Tap("toggle");
    EXPECT_EQ(done, "on off ");

    upper.ClosePopup();
    // The focus moves as soon as the closing begins, but the upper popup keeps the higher sibling
    // index until it has gone, so that it doesn't vanish behind the lower one.
    EXPECT_TRUE(lower.IsInFocus() && upper.IsClosing());
    EXPECT_GT(upper.GetObject().GetSiblingIndex(), lower.GetObject().GetSiblingIndex());
    screen.Tap("acceptButton");
    screen.Settle();
    EXPECT_FALSE(upper.IsOpen());
}

TEST_F(PopupTest, ItCanBeClosedWhileItOpensAndAskedForWhileItCloses) {
    const auto request = Question();
    popups.RequestSinglePopup(request);
    // Three frames are too few to open or close fully. The request is therefore withdrawn halfway
    // in and asked for again halfway out, and it must still end up properly open.
    app.RunFrames(3);
    popups.ClosePopup(request, false);
    app.RunFrames(3);
    EXPECT_TRUE(screen.Open(request).IsOpened());
    screen.Tap("closeButton");
    ExpectFreeScreen();
}

TEST_F(PopupTest, OneThatCannotBeShownIsClosedAndTheNextOneOpens) {
    // Fails in two ways: no view is known for this type, and the other message has a currency
    // without a picture. Each failure is logged and the sequence goes on, so that a broken popup
    // can't block those behind it.
    struct Unheard : PopupRequest {};
    auto broken = Message("a");
    broken->SetLeftButton(Currency("Marbles", 1), {});
    const auto sequence = std::make_shared<PopupSequence>();
    sequence->AddRequest(std::make_shared<Unheard>());
    sequence->AddRequest(broken);
    popups.RequestSequence(sequence);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Failed to resolve popup type from request: "));
    EXPECT_TRUE(app.log.Expect(engine::LogType::Exception, "No currency sprites available"));
    EXPECT_FALSE(popups.IsShowingPopup());

    // A type derived from a known request is shown in the view of its base.
    struct SpecialMessage : GenericPopupRequest {
        using GenericPopupRequest::GenericPopupRequest;
    };
    screen.Open(std::make_shared<SpecialMessage>("special"));
    screen.TapBackground();
    ExpectFreeScreen();
}

TEST_F(PopupTest, NothingCanBeTappedWhileTheirInputIsOff) {
    screen.Open(Message("a"));
    InputLock lock = screen.GetScene().GetComponent<InputDisableRequestHandler>()->Lock(
        {InputDisableRequestSource::Tutorial, InputHandlerFlags::Popups});
    screen.Tap("acceptButton");
    screen.TapBackground();
    // The lock lasts as long as this object. Once it is released the same tap works, which proves
    // that the earlier ones failed only because of it.
    lock.reset();
    screen.Tap("acceptButton");
    EXPECT_EQ(done, "ok-a ");
}

TEST(PopupStartTest, WhatWasAskedForBeforeTheSceneOpensWithIt) {
    tests::PlayedGame game;
    game.Get<PopupManager>().RequestSinglePopup(std::make_shared<SpinnerPopupRequest>("wait", Literal("Wait")));
    {
        // The screen lives only inside this block, while the game goes on. Once the scene is gone,
        // the manager must no longer count the spinner as shown.
        const tests::PopupScreen screen(game);
        EXPECT_EQ(screen.GetText("text"), "Wait");
    }
    EXPECT_FALSE(game.Get<PopupManager>().IsShowingPopup());
}

TEST_F(PopupTest, TheBackKeyClosesThePopupAndThenAsksToLeave) {
    GameQuitter quitter;
    screen.GetView().GetObject().GetComponent<BackButtonHandlerViewGame>()->Initialize(quitter, screen.GetView(),
                                                                                       [] { return false; });
    const auto pressBack = [&] {
        screen.Settle(); // what has just come doesn't hear it
        app.application.GetService<engine::Input>().FeedKey(engine::Key::Escape, true);
        app.application.GetService<engine::Input>().FeedKey(engine::Key::Escape, false);
        screen.Settle();
    };
    screen.Open(Question());
    pressBack();
    EXPECT_FALSE(popups.IsShowingPopup());
    // With nothing left to close, the key brings up the question whether to quit. It is first
    // taken away without an answer and then brought up again and closed with the key, and neither
    // may count as a yes.
    pressBack();
    popups.CloseAllPopups(true); // without an answer
    EXPECT_FALSE(quitter.HasQuitGameRequest());
    pressBack();
    EXPECT_EQ(ScreenView::GetScreenBreadcrumbTrail().back(), "generic_Default_quit_game_confirm");
    pressBack();
    EXPECT_FALSE(quitter.HasQuitGameRequest() || popups.IsShowingPopup());
}

TEST_F(PopupTest, TheStartSceneShowsMessagesWithoutAManager) {
    auto& background = *screen.Show("ui/modal-background").GetComponent<PopupModalBackground>();
    auto& popup = *screen.Show("popups/generic-welcome").GetComponent<GenericPopupWelcome>();
    popup.Initialize(background);
    // The message is destroyed at the end of this statement, so the popup has to take over its
    // texts and actions while it opens.
    popup.Open(*Message("a"));
    screen.Settle();
    screen.Tap("acceptButton");
    popup.Open(*Message("b"));
    screen.TapBackground();
    EXPECT_EQ(done, "ok-a closed-b ");
    EXPECT_FALSE(popup.IsOpen() || background.GetObject().IsActive());
}

TEST_F(PopupTest, UnaskedPopupsWaitForAFreeScreenAndComeOneAtATime) {
    // Counts how often it is asked. The increment comes first and is always above zero, so the
    // answer depends on wants alone.
    struct Requester : IIntrusivePopupRequester {
        bool TryRequestPopup() override { return ++tries > 0 && wants; }
        bool wants = false;
        int tries = 0;
    } declining, wanting, last;
    wanting.wants = true;
    bool isMapOpen = false;
    screen.Open(Question());
    popups.RequestSinglePopup(Message("waiting"));
    screen.GetScene().AddComponent<IntrusivePopupRequesterView>().Initialize(popups, [&] { return isMapOpen; },
                                                                             {&declining, &wanting, &last});
    // Closing the question uncovers the waiting message, so the screen isn't free yet and nobody
    // is asked. Only the second press frees it; then the one that declines is asked, the next
    // accepts, and the last is not reached.
    screen.PressBack();
    EXPECT_EQ(declining.tries, 0);
    screen.PressBack();
    isMapOpen = true;
    // The event would start another round, but the open map holds it back, so the counts stay at
    // 1, 1 and 0.
    last.QualifiedForRatingChangedEvent.Raise();
    EXPECT_EQ((std::vector{declining.tries, wanting.tries, last.tries}), (std::vector{1, 1, 0}));
}

TEST_F(PopupTest, ACharacterStepsInBeforeItSpeaks) {
    popups.RequestSinglePopup(
        std::make_shared<CharacterWithMessagePopupRequest>(LocalizedString(), Literal("Hello"), CharacterType::Jane));
    // Checked before any settling, while the character is still on its way in.
    EXPECT_FALSE(screen.IsShown("speechBalloon"));
    screen.Settle();
    EXPECT_EQ(screen.GetText("continueButton"), "OK");
    screen.Tap("continueButton");
    ExpectFreeScreen();
}

class VideoPopupTest : public PopupTest {
protected:
    void Offer() {
        popups.RequestSinglePopup(std::make_shared<RewardedInterstitialPopupRequest>(
            RewardedInterstitialPopupRequest::Content{ads, "wof", Currency::GoldCurrency(5), nullptr,
                                                      VideoSource::Unknown, Literal("Title"), Literal("Body"),
                                                      [this](bool watched) { done += watched ? "watched" : "left"; }}));
    }
};

TEST_F(VideoPopupTest, TheVideoBeginsFiveSecondsAfterOneIsReady) {
    ads.isReady = false;
    Offer();
    // As long as no video is ready the countdown stands still, so it shows the full 5 seconds even
    // after 3. It runs from the moment one is ready: nothing has begun after 4.9 seconds, and at
    // 5.2 it has.
    app.RunSeconds(3);
    EXPECT_EQ(screen.GetText("countdownText"), "The video starts in 5s");
    ads.isReady = true;
    app.RunSeconds(4.9);
    EXPECT_FALSE(ads.onWatched);
    app.RunSeconds(0.3);
    ads.onWatched();
    ExpectFreeScreen();
    EXPECT_EQ(done, "watched");
}

TEST_F(VideoPopupTest, RightBehindAnotherAdOrInALessonItBeginsOnlyWhenThePlayerWantsIt) {
    const std::function<void()> cases[] = {
        [] { QuietAfterAds::Get().Begin(); },
        [this] {
            // Lets the quiet of the first case pass, so that in this one the lesson alone holds
            // the countdown back.
            app.RunSeconds(61);
            Get<TutorialIntermediary>().OnTutorialStarted({});
        },
    };
    for (const auto& prepare : cases) {
        prepare();
        Offer();
        // Longer than the five seconds of the countdown, so a video that began by itself would
        // have done so by now.
        app.RunSeconds(6);
        EXPECT_FALSE(screen.IsShown("countdownText") || ads.onWatched);
        screen.Tap("watchVideoButton");
        ASSERT_TRUE(ads.onWatched);
        // Empties the callback before it runs, so that the check in the next round can't mistake
        // it for a video that has just begun.
        std::exchange(ads.onWatched, {})();
        ExpectFreeScreen();
    }
}

TEST_F(VideoPopupTest, APlayerWhoBreaksOffTheVideoCanStillLeave) {
    Offer();
    screen.Settle();
    screen.Tap("watchVideoButton");
    // While the video runs, the back key does nothing. After the ad reports that it was cancelled
    // the popup can be closed again, and the callback gets false.
    screen.PressBack();
    EXPECT_TRUE(popups.IsShowingPopup());
    ads.AdCancelledEvent.Raise();
    screen.PressBack();
    EXPECT_EQ(done, "left");
}

TEST_F(VideoPopupTest, BelowAndAfterAnotherPopupTheCountdownIsOver) {
    Offer();
    screen.Open(Question());
    // Covered by the question, the offer must not begin its video unseen. The countdown doesn't
    // start again once the question is gone either, so the player has to choose.
    app.RunSeconds(6);
    EXPECT_FALSE(ads.onWatched);
    screen.PressBack();
    app.RunSeconds(6);
    EXPECT_FALSE(screen.IsShown("countdownText") || ads.onWatched);
}

} // namespace
} // namespace vtl
