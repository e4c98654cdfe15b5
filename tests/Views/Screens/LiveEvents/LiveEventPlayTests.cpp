#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Support/EventIslandGame.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(LiveEvents, ALinkOpensTheLadderOfPresents) {
    tests::EventIslandGame game("gingerbread-party");
    game.BeginEvent();
    game.Play(R"(tap playButton
                 link https://link.vantreel.example/play?popup=ChallengesEvent
                 link https://link.vantreel.example/play?popup=presentsevent
                 expect PresentsEventPopup)");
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
    EXPECT_FALSE(game.Get<WeeklyChallengesEventManager>().GetCurrentEvent()->GetChallengeSlots()[1]->IsOnCooldown());
    game.Play("give WeeklyChallengeEventScore 1000 \n expect ReceiveRewardPopup/shareButton");
}

} // namespace
} // namespace vtl
