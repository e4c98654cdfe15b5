#include "App/StandIns/DesktopGamesSdk.h"
#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneManager.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Features/Quests/QuestsManager.h"
#include "ScreenSupport/ShownIsland.h"
#include "Views/Screens/Quests/QuestItemView.h"
#include "Views/UI/Buttons/VTLButton.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

class QuestPopupTest : public testing::Test, public tests::ShownIsland {
protected:
    DailyQuestsManager& GetDaily() { return Get<QuestsManager>().GetDailyQuestsManager(); }
    std::int64_t Has(CurrencyType type) { return Get<Balance>().GetValue(type); }

    // Meets the goals of the three daily quests: fifteen collected profits, a road of ten tiles
    // from u 20 to 29, and three flower beds.
    void OpenTheFirstDayDone() {
        Play("level 6");
        for (int i = 0; i < 15; ++i) {
            Get<GameStats>().ProfitCollected();
        }
        GetMayor().DrawRoad({{20, 25}, {29, 25}});
        for (const int u : {20, 21, 22}) {
            GetMayor().Build("flowerBed", GridIndex{u, 28});
        }
        Play("begin \n tap dailyQuestsButton");
    }
};

TEST_F(QuestPopupTest, ThreeStarsBringTheBonus) {
    OpenTheFirstDayDone();
    for (const std::string card : {"quest1", "quest2", "quest3", "bonus"}) {
        // Checked before every card, the bonus included, so the key can't have come from one of
        // the quests.
        EXPECT_EQ(Has(CurrencyType::GoldKey), 0);
        Play("tap " + card + "/button \n tap smallCollectButton \n expect no smallCollectButton \n wait 2s");
    }
    EXPECT_EQ(Has(CurrencyType::GoldKey), 1);
    Play("expect \"2/5\" \n expect no bonus/button");
}

TEST_F(QuestPopupTest, TheNextStepOfALadderCanBeTappedAtOnce) {
    Play("level 4 \n begin \n tap questsButton \n tap \"Collect\" \n expect \"Reach level 5\" \n wait 2s");
    const auto* first = engine::Application::Get().GetScenes().FindComponent<QuestItemView>();
    EXPECT_TRUE(first->GetCollectButtonTutorialMask().GetObject().GetComponent<VTLButton>()->IsInteractable());
}

TEST_F(QuestPopupTest, WhoeverTapsCollectAgainIsNotLedAway) {
    Play("level 4 \n begin \n tap questsButton \n expect \"Reach level 3\" \n wait 1s");
    // The second tap comes 0.9 seconds later, when the next step may already stand under the
    // finger; it must not open that step's advice.
    Play("tap \"Collect\" twice 0.9s \n expect \"Reach level 5\" \n wait 1s \n expect no \"Get more XP\"");
}

TEST_F(QuestPopupTest, AVideoThatEndsAfterMidnightStillPays) {
    OpenTheFirstDayDone();
    // Held from before the day changes, because the open popup still has to pay out this reward
    // afterwards.
    const auto reward = GetDaily().GetDailyQuests()[0]->GetReward();
    Play("tap quest1/button \n expect smallCollectButton");
    GetDaily().OnDayLapsed();
    reward->MultiplyWithoutVideo();
    const CurrencyType type = reward->GetReward().ToCurrencyType();
    const auto before = Has(type);
    Play("tap bigCollectButton \n expect no bigCollectButton \n wait 2s");
    // One piece, doubled by MultiplyWithoutVideo, makes two.
    EXPECT_EQ(Has(type), before + 2);
    // Collecting yesterday's reward must not count towards the new day.
    EXPECT_EQ(GetDaily().GetAllDailyQuestsQuest()->GetProgress(), 0);
}

TEST_F(QuestPopupTest, AchievementsReachTheGamesService) {
    DesktopGamesSdk::SignInAs("Alex");
    GetMayor().Build("bakery");
    GetMayor().Build("bakery");
    Play("away 1m");
    const std::string listed = engine::Application::Get().GetFiles().Read(DesktopGamesSdk::GetFilePath());
    // Two bakeries count twice for the builder but once for the first shop; an achievement without
    // progress must not be listed at all.
    EXPECT_TRUE(listed.find("vtl6.builder\t2\nvtl6.firstShop\t1\n") != std::string::npos) << listed;
    EXPECT_TRUE(listed.find("vtl6.newShores") == std::string::npos) << listed;
}

} // namespace
