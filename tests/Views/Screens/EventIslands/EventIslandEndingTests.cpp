// However an event with an island ends, and wherever the player is then: what is due is paid once, and the city is as
// it was. Every mode has a row in `Modes`.
#include "App/Script/WayHome.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Ads/AdEnums.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/RewardedInterstitialPopupRequest.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "ScreenSupport/EventIslandGame.h"
#include "Support/TestAds.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <ostream>
#include <string>

namespace vtl {
namespace {

using tests::EventIslandGame;

// Plain function pointers, which lambdas without captures convert to, let the table of modes be
// `constexpr`.
struct EndingMode {
    const char* name;
    const char* bundle;
    void (*earnPrize)(EventIslandGame&);  // on the island: plays until a prize will be due at the end
    const char* collectPrize;             // the lines with which the player takes it, before closing what is left
    // Counts over the whole game and not for one event, so the tests compare it with a running
    // total.
    int (*countPrizes)(EventIslandGame&); // that the player has got so far
    bool paysWhenCancelled = true;        // a league has no winners then

    // GoogleTest builds the name of each test from this text, so it must be unique and made of
    // letters, digits or underscores.
    friend std::ostream& operator<<(std::ostream& text, const EndingMode& mode) { return text << mode.name; }
};

// The tests never place the buildings they win, so the number in the warehouse is the number paid
// so far.
int CountInWarehouse(EventIslandGame& game, std::string_view kind) {
    return game.Get<BuildingWarehouseManager>().GetBuildingCount(kind, true, true);
}

// Reaches the milestone of the gold pass's track that has fifteen of them, and collects those before it.
void ReachSilverKeys(EventIslandGame& game) {
    // Counted from zero: the four milestones 0 to 3 are collected below, and the fifth is reached
    // but left, as the prize that is due at the end.
    constexpr std::size_t Index = 4;
    GPEIRewardTrack& track = game.GetEvent<GoldPassEventIslandEvent>().GetRewardTrack();
    const auto& milestones = track.GetMilestones();
    track.SetProgressShown(milestones[Index]->GetMilestoneAmount());
    game.Play(fmt::format("give GoldPassEventIsland_Points {}", milestones[Index]->GetMilestoneAmount()));
    std::for_each_n(milestones.begin(), Index, [](const auto& milestone) { milestone->TryCollect(); });
}

// A new mode needs no test of its own, just a row whose counter rises by one per prize. The gold
// pass pays in keys, fifteen at a time, so 30 keys count as 2 prizes.
constexpr EndingMode Modes[] = {
    {"Plain", "pumpkin-hollow", [](EventIslandGame& game) { game.UnlockAllLand(); }, "",
     [](EventIslandGame& game) { return CountInWarehouse(game, "pumpkinPalace"); }},
    {"League", "sunstone-oasis", [](EventIslandGame& game) { game.Play("give LeaderboardEventIsland_Points 9000"); },
     "", [](EventIslandGame& game) { return CountInWarehouse(game, "sunPalace"); }, false},
    {"Mission", "red-planet", [](EventIslandGame& game) { game.Play("give M2M_Ore 2300"); }, "",
     [](EventIslandGame& game) { return CountInWarehouse(game, "rocketGarden"); }},
    {"GoldPass", "blossom-isle", ReachSilverKeys, "",
     [](EventIslandGame& game) { return int(game.Get<Balance>().GetValue(CurrencyType::SilverKey) / 15); }},
};

ExpansionBlock& GetLandWithChest(EventIslandGame& game) {
    const auto& land = game.GetEvent().GetEventIsland().GetExpansionManager();
    // Throws if no land has a chest, so the test fails here and not at a null pointer later.
    return *land.FindExpansionBlocks([](ExpansionBlock& block) { return block.GetChest(); }).at(0);
}

// Spends all gold first, so that the 5 for the upgrade are certainly missing.
void FetchGoldForUpgrade(EventIslandGame& game, AnyBuilding& own) {
    auto& balance = game.Get<Balance>();
    balance.SpendCurrencies(balance.GetCurrency(CurrencyType::Gold), CurrenciesSpentReason::UnitTest, {});
    own.StartUpgrade(Currency::GoldCurrency(5), true);
}

// What the player is doing at that moment.
struct Occupation {
    const char* name;
    // `own` is the building from `TakePart`, which stands on the event's island.
    void (*begin)(EventIslandGame&, AnyBuilding& own);
};

// The tests go through all rows within one game, so the prizes of earlier rows are still there in
// later ones. After these twelve a paying mode stands at 12 prizes.
constexpr Occupation Occupations[] = {
    {"looking around", [](EventIslandGame&, AnyBuilding&) {}},
    {"choosing a building", [](EventIslandGame& game, AnyBuilding&) { game.GetEvent().ShowBuildPopup(); }},
    {"at a building", [](EventIslandGame&, AnyBuilding& own) { own.OnPressed(); }},
    {"moving it", [](EventIslandGame&, AnyBuilding& own) { own.OnLongPressed(); }},
    {"drawing roads", [](EventIslandGame& game, AnyBuilding&) { game.Play("tap roadsButton"); }},
    {"reading the rules", [](EventIslandGame& game, AnyBuilding&) { game.Play("tap eventBanner"); }},
    {"short of money", [](EventIslandGame& game, AnyBuilding&) { game.Play("tap cashBar/plusButton"); }},
    {"short of gold", &FetchGoldForUpgrade},
    {"in the settings", [](EventIslandGame& game, AnyBuilding&) { game.Play("tap settingsButton"); }},
    {"looking into a chest",
     [](EventIslandGame& game, AnyBuilding&) { GetLandWithChest(game).GetChest()->PreviewRewardWithPopup(); }},
    {"looking into a chest after two taps",
     [](EventIslandGame& game, AnyBuilding&) {
         // Both requests are made before the game goes on, so there may be a second preview behind
         // the first, and closing just one wouldn't be enough.
         GetLandWithChest(game).GetChest()->PreviewRewardWithPopup();
         GetLandWithChest(game).GetChest()->PreviewRewardWithPopup();
     }},
    {"on the way home", [](EventIslandGame& game, AnyBuilding&) { game.Play("tap mapButton"); }},
};

// `cityBuildings` is initialized from `game` and must stay after it. It is counted before any
// event begins, which makes it the measure for the city afterwards.
class EventIslandEnding : public testing::TestWithParam<EndingMode> {
protected:
    // Leaves the player on the island of a new event, with a prize in sight.
    AnyBuilding& TakePart() {
        // Kept for `Expire` and `Cancel`, which address the event by its id.
        id = game.BeginEvent();
        game.Enter();
        AnyBuilding& own = game.Build(BuildingType::Residential);
        GetParam().earnPrize(game);
        game.Play("begin");
        return own;
    }

    // Moves the end to the present moment, then lets a second pass in which the game can notice
    // it.
    void Expire() {
        game.MoveEnd(id, 0);
        game.Play("wait 1s");
    }

    // Nobody should pay for an island whose time is up.
    void ExpectNothingForSale() {
        for (const auto& request : game.Get<PopupManager>().GetOpenedPopupRequests()) {
            // The casts also match requests derived from these types, so a special kind of
            // building popup is caught as well.
            EXPECT_FALSE(std::dynamic_pointer_cast<EventIslandShopPopupRequest>(request));
            EXPECT_FALSE(std::dynamic_pointer_cast<EventIslandBuildingWarehousePopupRequest>(request));
            EXPECT_FALSE(std::dynamic_pointer_cast<BuildingPopupRequest>(request));
            EXPECT_FALSE(std::dynamic_pointer_cast<BuildConfirmPopupRequest>(request));
            EXPECT_FALSE(std::dynamic_pointer_cast<NotEnoughCurrencyPopupRequest>(request));
        }
    }

    // `prizes` is the total since the test began. Plays "begin" twice with a wait between, so that
    // whatever appears late is dealt with too before the prizes are counted.
    void ExpectSettled(int prizes) {
        game.Play("begin \n wait 1s \n begin");
        EXPECT_EQ(game.FindEvent(), nullptr);
        EXPECT_EQ(GetParam().countPrizes(game), prizes);
        ExpectWholeCity();
    }

    // Looks at the model and at the screen: the player may be home while the island still ignores
    // input, for example because a building was being moved, or while the event's banner is still
    // shown.
    void ExpectWholeCity() {
        const auto& islands = game.Get<IslandsManager>();
        EXPECT_EQ(islands.GetCurrentIsland(), islands.GetIsland(IslandId::IslandA));
        EXPECT_EQ(islands.GetTotalBuildingCount(), cityBuildings);
        EXPECT_TRUE(IsIslandTakingInput(game.GetStage()));
        game.Play("expect no eventBanner \n expect iapShopButton");
    }

    EventIslandGame game{GetParam().bundle};
    const int cityBuildings = game.Get<IslandsManager>().GetTotalBuildingCount();
    std::int64_t id = 0;
};

TEST_P(EventIslandEnding, AnEventThatRunsOutPaysOnceWhateverThePlayerIsDoing) {
    int prizes = 0;
    for (const Occupation& occupation : Occupations) {
        SCOPED_TRACE(occupation.name);
        AnyBuilding& own = TakePart();
        occupation.begin(game, own);
        // A tenth of a second later the event ends, so it may catch a popup that is still opening.
        game.Play("wait 0.1s");
        Expire();
        ExpectNothingForSale();
        // The building is still there after the end, and pressing it must not bring back a popup
        // that sells something.
        own.OnPressed();
        ExpectNothingForSale();
        game.Play(GetParam().collectPrize);
        ExpectSettled(++prizes);
    }
}

// One chest holds shovels, one tokens.
TEST_P(EventIslandEnding, TheChestsOfOwnLandArePaidAtTheEnd) {
    // Taken just before the end in each round, so that whatever unlocking the land has paid by
    // itself doesn't count as coming from the chests.
    const auto count = [this] {
        const auto& balance = game.Get<Balance>();
        return std::pair(balance.GetValue(CurrencyType::Shovel), balance.GetValue(CurrencyType::Token));
    };
    for (const bool isAway : {false, true}) {
        id = game.BeginEvent();
        game.Enter();
        game.Build(BuildingType::Residential);
        game.UnlockAllLand();
        const auto [shovels, tokens] = count();
        if (isAway) {
            game.Quit();
            // Starts the game again one hour after the event's end, so the chests have to be paid
            // for an island the player never returns to.
            game.Start(EventIslandGame::EventHours + 1);
        } else {
            Expire();
        }
        game.Play("begin \n wait 1s \n begin");
        ExpectWholeCity();
        EXPECT_EQ(count(), std::pair(shovels + 5, tokens + 3)) << isAway;
    }
}

TEST_P(EventIslandEnding, ACancelledEventSendsThePlayerHomeAndPaysWithoutAWord) {
    int prizes = 0;
    for (const Occupation& occupation : Occupations) {
        SCOPED_TRACE(occupation.name);
        occupation.begin(game, TakePart());
        // Has to be read before the cancelling, since there is no event to ask afterwards.
        const auto currencies = game.GetEvent().GetProps().eventCurrencies;
        game.Play("wait 0.1s");
        game.Cancel(id);
        // Checked directly after `Cancel`, with no time passing: no farewell may be requested, and
        // an open chest preview must already be gone.
        EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<EndOfEventPopupRequest>());
        EXPECT_FALSE(game.Get<PopupManager>().IsPopupRequested<ExpansionChestPreviewPopupRequest>());
        // Adds the flag as a number: modes that pay go 1, 2, 3 from round to round, while the
        // league stays at 0.
        ExpectSettled(prizes += GetParam().paysWhenCancelled);
        for (const CurrencyType type : currencies) {
            // Money of the event that is left over must not remain in the balance, where a later
            // event would find it.
            EXPECT_EQ(game.Get<Balance>().GetValue(type), 0) << engine::ToText(type);
        }
    }
}

// Neither popup here belongs to the event, so its end may not close them, although it takes the
// player home.
TEST_P(EventIslandEnding, WhatWaitsForAnAnswerStaysOpen) {
    id = game.BeginEvent();
    game.Enter();
    auto& popups = game.Get<PopupManager>();
    popups.RequestSinglePopup(std::make_shared<DailyProgressPopupRequest>());
    tests::TestAds ads;
    bool hasWatched = false;
    popups.RequestInActiveSequence(
        std::make_shared<RewardedInterstitialPopupRequest>(RewardedInterstitialPopupRequest::Content{
            .rewardedAds = ads,
            .analyticsScreenName = "test",
            .currencies = Currency::GoldCurrency(5),
            .videoSource = VideoSource::LevelUp,
            .title = Localization::Key("reward_congratulations"),
            .description = Localization::Key("increase_reward_watch_ad"),
            .onAnswer = [&hasWatched](bool isWatched) { hasWatched = isWatched; }}));
    game.Play("tap watchVideoButton \n wait 1s");
    // The event is cancelled while the video is running, and the video ends seconds later. Its
    // answer must still reach the callback, or the player would have watched for nothing.
    game.Cancel(id);
    game.Play("wait 4s");
    ads.onWatched();
    game.Play("wait 1s");
    EXPECT_TRUE(hasWatched);
    EXPECT_TRUE(popups.IsPopupRequested<DailyProgressPopupRequest>());
    game.Play("begin");
    ExpectWholeCity();
}

TEST_P(EventIslandEnding, TheNextEventBeginsFromNothing) {
    game.BeginEvent();
    // Begins an event just to learn with how much cash one starts, and keeps the amount, as that
    // event is cancelled at once.
    const Currency startCash = game.Get<Balance>().GetCurrency(game.GetEvent().GetProps().cashCurrencyType);
    game.Cancel(1);

    // 1 for modes that pay when cancelled, 0 for the league. The cancelled round comes first, so
    // the totals are 1 and then 2, or 0 and then 1.
    const int paid = GetParam().paysWhenCancelled;
    for (const bool isCancelled : {true, false}) {
        TakePart();
        // Money beyond the starting amount, which the next event must not inherit.
        game.Play(fmt::format("give {} 77", startCash.GetName()));
        game.GetEvent().ShowBuildPopup();
        // The next event is announced before this one ends, so it can follow directly and
        // `GetEvent` finds the new one below.
        const std::int64_t next = game.Announce();
        isCancelled ? game.Cancel(id) : Expire();
        game.Play(isCancelled ? "" : GetParam().collectPrize);
        game.Play("begin \n wait 1s \n begin");

        ASSERT_EQ(game.GetEvent().GetLiveOpsEvent()->GetId(), next);
        EXPECT_FALSE(game.GetEvent().GetEventIsland().HasUncollectedExpansionChests());
        EXPECT_EQ(game.Get<Balance>().GetValue(startCash.GetName()), startCash.GetValue());
        EXPECT_EQ(GetParam().countPrizes(game), isCancelled ? paid : paid + 1);
        ExpectWholeCity();
        // Clears the way for the next round. No prize was earned in this event, so cancelling it
        // adds nothing to the total.
        game.Cancel(next);
    }
}

TEST_P(EventIslandEnding, AnEventThatRanOutMeanwhilePaysOnceHoweverOftenTheGameStarts) {
    TakePart();
    game.Quit();
    game.Start(EventIslandGame::EventHours + 1);
    game.Quit(); // without having closed anything
    // The end was met at the start before but never answered, so it must still be waiting now, and
    // must not have been paid twice.
    game.Start();
    game.Play(GetParam().collectPrize);
    ExpectSettled(1);
    game.Quit();
    game.Start();
    // Starting again after everything was settled must leave the total at one.
    ExpectSettled(1);
}

TEST_P(EventIslandEnding, AnEventThatWasCancelledMeanwhileIsGone) {
    TakePart();
    game.Quit();
    // Cancelled while the game isn't running, so the game learns of it at its next start and has
    // to bring the player home from there.
    game.Cancel(id);
    game.Start(1);
    ExpectSettled(GetParam().paysWhenCancelled);
}

// Runs every test above once per row of `Modes`, named by the text that the row prints.
INSTANTIATE_TEST_SUITE_P(, EventIslandEnding, testing::ValuesIn(Modes), testing::PrintToStringParamName());

} // namespace
} // namespace vtl
