/*
 * Checks the money, the cranes and the crane gift that a new player starts with, and how they come
 * through restarts. StartAgain takes the same model through a save and a new start. The gift is
 * looked for as the topmost popup request, so it is found only while no other request lies above
 * it.
 */
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Economy/StartingCurrencies/StartingCurrenciesManager.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using namespace vtl;
constexpr auto AsForPlayers = tests::PlayedGame::Wallet::AsForPlayers;

// Saves first, so that the new start reads the state the test has just made.
void StartAgain(tests::PlayedGame& game) {
    game.model->GetStorageController().Save(SaveContext::ForceSave);
    game.model->StartGame();
}

// Null when the top request is of another type.
std::shared_ptr<ReceiveRewardPopupRequest> FindCraneGift(tests::PlayedGame& game) {
    return std::dynamic_pointer_cast<ReceiveRewardPopupRequest>(game.Get<PopupManager>().GetTopPopupRequest());
}

TEST(StartingCurrenciesTest, ANewCityGetsItsMoneyAndItsCranesOnce) {
    tests::PlayedGame game({}, tests::TestClock().utcNow, AsForPlayers);
    // The second round checks the same amounts after a restart; money granted twice would show as
    // 2000 cash.
    for (int start = 0; start < 2; ++start) {
        EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Cash), 1000);
        EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Gold), 20);
        EXPECT_EQ(game.Get<CraneManager>().GetTotalCraneCount(), 3);
        EXPECT_FALSE(FindCraneGift(game));
        StartAgain(game);
    }
}

TEST(StartingCurrenciesTest, AfterTheFirstTutorialTheCraneGiftIsOfferedUntilItIsCollected) {
    tests::PlayedGame game({}, tests::TestClock().utcNow, AsForPlayers);
    game.Get<TutorialIntermediary>().SetInitialTutorialFinished(true);
    StartAgain(game);
    // Two starts without collecting must leave the gift on offer.
    StartAgain(game);
    const auto gift = FindCraneGift(game);
    ASSERT_TRUE(gift);
    EXPECT_EQ(gift->GetReward().GetCurrencies(), Currencies(CurrencyType::Crane72h, 1));

    gift->GetOnCollect()(gift->GetReward());
    StartAgain(game);
    EXPECT_FALSE(FindCraneGift(game));
}

TEST(StartingCurrenciesTest, WhileTheTestsRunBothKindsOfCranesGoByOneDraw) {
    tests::PlayedGame game({}, tests::TestClock().utcNow.AddDays(-100), AsForPlayers);
    std::set<std::pair<int, std::int64_t>> seen;
    for (int player = 0; player < 12; ++player) {
        game.model->StopGame();
        auto root = game.model->GetStorageController().GetGameRoot();
        // Without these two sections the player is new to both managers, while the rest of the
        // save stays.
        for (const char* key : {"StartingCurrenciesManager", "CraneManager"}) {
            root.Remove(key);
        }
        game.model->StartGame();
        game.Get<StartingCurrenciesManager>().EarnTemporaryCraneGift();
        seen.emplace(game.Get<CraneManager>().GetTotalCraneCount(),
                     FindCraneGift(game)->GetReward().GetCurrencies().SumValues());
    }
    // Three cranes go with a gift of one and two with a gift of two, four in all; separate draws
    // could also give {3, 2} or {2, 1}.
    EXPECT_EQ(seen, (decltype(seen){{3, 1}, {2, 2}}));
}

} // namespace
