/*
 * Plays short scripts against running events to check links, the shop, waiting times and shared
 * prizes. Each test begins one event, acts through Play and, where the time matters, moves the
 * event's end. What the screen promises has to agree with what the event can still bring.
 */
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "ScreenSupport/EventIslandGame.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(LiveEvents, ALinkOpensTheLadderOfPresents) {
    tests::EventIslandGame game("gingerbread-party");
    game.BeginEvent();
    // The first link names the popup of another kind of event and must not block the second. That
    // one is in lower case and still has to open the ladder.
    game.Play(R"(tap playButton
                 expect PresentsEventPopup
                 tap PresentsEventPopup/closeButton
                 link https://link.vantreel.example/play?popup=ChallengesEvent
                 link https://link.vantreel.example/play?popup=presentsevent
                 expect PresentsEventPopup)");
}

TEST(LiveEvents, AnOpenStorePromisesWhatAnEventBringsUntilItsEnd) {
    tests::EventIslandGame game("gingerbread-party");
    const std::int64_t id = game.BeginEvent();
    game.Play(R"(begin
                 tap iapShopButton
                 tap chestsTab
                 expect eventCurrency)");
    // The end comes while the shop is open. The shop has to stay and lose only the event's
    // currency.
    game.MoveEnd(id, 0);
    game.Play("wait 1s \n expect IAPShopPopup \n expect no eventCurrency");
}

TEST(LiveEvents, AChallengeThatWouldComeTooLateIsNotPromised) {
    tests::EventIslandGame game("mayors-cup");
    const std::int64_t id = game.BeginEvent();
    // The end is moved so close that the next challenge would arrive after it, so discarding must
    // not announce one.
    game.MoveEnd(id, 1);
    game.Play(R"(tap closeButton
                 tap challengesButton
                 tap slot1/discardButton
                 expect "one more challenge"
                 expect no "comes in")");
}

TEST(LiveEvents, AVideoEndsTheWaitForAChallengeAndThePrizeCanBeShared) {
    tests::EventIslandGame game("mayors-cup");
    game.BeginEvent();
    game.Play(R"(tap closeButton
                 link https://link.vantreel.example/play?popup=14
                 tap slot1/discardButton
                 tap slot1/watchVideoButton
                 tap watchButton
                 expect "Reward earned"
                 tap testAd/closeButton
                 expect slot1/discardButton)");
    // Slots count from zero, so slot1 in the script is index 1 here. The video must end the wait
    // in the model, not just on the screen.
    EXPECT_FALSE(game.Get<WeeklyChallengesEventManager>().GetCurrentEvent()->GetChallengeSlots()[1]->IsOnCooldown());
    game.Play("give WeeklyChallengeEventScore 1000 \n expect ReceiveRewardPopup/shareButton");
}

} // namespace
} // namespace vtl
