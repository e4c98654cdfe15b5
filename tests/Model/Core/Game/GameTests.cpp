/*
 * Covers how a game is built from rows, saved, replaced and taken down. A row ties a type to a
 * named place that GameOrder knows, and one that doesn't fit is refused when it is added. The
 * fixture holds both a complete running game and an empty set of rows, from which Start builds a
 * small game that borrows the surroundings of the complete one.
 */
#include "Model/Core/Game/Game.h"

#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GameOrder.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Support/PlayedGame.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace vtl;
using engine::LogType;

namespace {

class Broken {
public:
    StorageDictionary Serialize() { throw engine::Error("broken manager"); }
};

struct Counter {
    StorageDictionary Serialize() {
        StorageDictionary storage;
        storage.Set("Count", 5);
        return storage;
    }
};

struct Misspelt {
    void Serialise() {}
};

struct Releasable {
    // Static, so that the count can be read after the game has destroyed the object; a test has to
    // reset it first.
    static inline int releases = 0;
    void Release() { ++releases; }
};

class GameTest : public testing::Test {
protected:
    // For a game of the test's own rows.
    template <class T>
    void AddPlain(std::string_view name) {
        rows.Add<T>(name, [](Game&, StorageDictionary) { return std::make_unique<T>(); });
    }
    std::unique_ptr<Game> Start() {
        return std::make_unique<Game>(rows, root, game.model->GetGame()->GetSurroundings());
    }

    // Hands over what was saved since the last call and empties the list, so each check sees one
    // occasion.
    std::vector<SaveContext> GetSaves() { return std::exchange(saves, {}); }

    // Declared before the game and so destroyed after it: the list is still there for its handler
    // while the game goes down.
    std::vector<SaveContext> saves;
    tests::PlayedGame game;
    GameRows rows;
    StorageDictionary root;
};

TEST_F(GameTest, EveryOccasionSavesOnce) {
    game.model->GetStorageController().SerializedEvent.Subscribe(
        [this](SaveContext context, bool) { saves.push_back(context); });
    // 61 seconds bring a single automatic save. The hour spent paused below brings none, not even
    // once play goes on.
    game.app.RunSeconds(61);
    EXPECT_EQ(GetSaves(), std::vector{SaveContext::AutoSave});
    game.app.application.SetPaused(true);
    EXPECT_EQ(GetSaves(), std::vector{SaveContext::PauseGame});
    game.app.clock.Advance(3600);
    game.app.application.SetPaused(false);
    game.app.RunFrames(10);
    EXPECT_TRUE(GetSaves().empty());
    game.app.application.Quit();
    EXPECT_EQ(GetSaves(), std::vector{SaveContext::QuitGame});
}

TEST_F(GameTest, AManagerThatCantBeSavedHarmsNobodyElse) {
    AddPlain<Broken>("Timing");
    AddPlain<Counter>("Balance");
    // The temporary game ends with this line; root still holds what was written.
    Start()->Serialize();
    EXPECT_TRUE(game.app.log.Expect(LogType::Exception, "broken manager"));
    EXPECT_EQ(root.GetStorageDict("Balance").Get("Count", 0), 5);
}

TEST_F(GameTest, ACityFromTheCloudTakesThePlaceOfTheCurrentOne) {
    const auto earnFive = [this] {
        game.Get<Balance>().EarnCurrencies(Currency::CashCurrency(5), CurrenciesEarnedReason::Quest,
                                           GameContext::Default);
    };
    auto& storage = game.model->GetStorageController();
    earnFive();
    storage.Save(SaveContext::ForceSave);
    const auto cloud = StorageController::StorageToString(storage.GetCloudStorageRoot());
    earnFive();
    storage.Save(SaveContext::ForceSave);

    storage.LoadCloudStorage(cloud);
    game.model->StartGame();
    // The cloud copy was made at 5 and the local save at 10, so 10 here would mean that the local
    // one had won. Balance is looked up again because StartGame builds a new game.
    EXPECT_EQ(game.Get<Balance>().GetValue(CurrencyType::Cash), 5);
}

TEST_F(GameTest, AnAnswerOfTheServerTellsOfANewerGame) {
    auto& popups = game.Get<PopupManager>();
    const auto& answered = game.model->GetForever().GetGameServer().GetWebService().PullRequestCompletedEvent;
    // The number 1 is no yes; the word True is, despite its capital letter.
    answered.Raise({{"update_available", "1"}});
    EXPECT_FALSE(popups.IsShowingPopup());
    answered.Raise({{"abgroup", "4b"}, {"update_available", "True"}});
    EXPECT_TRUE(popups.IsShowingPopup());
    popups.CloseAllPopups(true);
    answered.Raise({{"update_available", "true"}});
    EXPECT_FALSE(popups.IsShowingPopup()); // once is enough for today
}

TEST_F(GameTest, AManagerNeedsAPlaceThatNobodyElseHas) {
    const auto make = [](Game&, StorageDictionary) { return std::make_unique<Broken>(); };
    // This place exists but is taken; the name in the next line is no place at all.
    EXPECT_THROW(game.rows.Add<Broken>("Balance", make), engine::Error);
    EXPECT_THROW(game.rows.Add<Broken>("Balances", make), engine::Error);
}

TEST_F(GameTest, ARowThatWouldFailSilentlyIsRefused) {
    EXPECT_THROW(AddPlain<Misspelt>("Balance"), engine::Error);                     // would save nothing
    EXPECT_THROW(AddPlain<Counter>("PopupManager"), engine::Error);                 // has no key in the save
    EXPECT_THROW(AddPlain<Counter>("ComeBackNotificationsManager"), engine::Error); // would miss the pause
    // Earlier refusals leave no trace: the place Balance and the type Counter are both still free.
    AddPlain<Counter>("Balance");
    EXPECT_THROW(AddPlain<Counter>("Timing"), engine::Error); // would hide the other of its type
}

TEST_F(GameTest, AManagerThatIsMissingOrBuiltLaterIsAnError) {
    rows.Add<Counter>("Timing", [](Game& built, StorageDictionary) {
        EXPECT_THROW(built.Get<Misspelt>(), engine::Error);
        // Broken has a row, but Timing is built before Balance, so there is nothing to hand out
        // yet.
        EXPECT_THROW(built.Get<Broken>(), engine::Error);
        return std::make_unique<Counter>();
    });
    AddPlain<Broken>("Balance");
    Start();
}

TEST_F(GameTest, AManagerIsReleasedAlsoIfNoListNamesIt) {
    Releasable::releases = 0;
    AddPlain<Releasable>("PopupManager");
    // The game returned is dropped at once, and its end brings the one call of Release.
    Start();
    EXPECT_EQ(Releasable::releases, 1);
}

TEST_F(GameTest, AGameThatCantStartLeavesNothingRunning) {
    game.model->StopGame();
    game.app.RunFrames();
    // Counted with no game running, as the failed start has to return to just that state.
    const auto routines = game.app.application.GetRoutines().GetCount();
    const auto objects = game.app.application.GetScenes().GetObjectCount();
    game.rows.AddLastStep([](Game&) { throw engine::Error("no tutorials"); });
    EXPECT_THROW(game.model->StartGame(), engine::Error);
    EXPECT_EQ(game.model->GetGame(), nullptr);
    game.app.RunFrames(2);
    EXPECT_EQ(game.app.application.GetRoutines().GetCount(), routines);
    EXPECT_EQ(game.app.application.GetScenes().GetObjectCount(), objects);
}

TEST_F(GameTest, StartingAgainAndAgainLeavesNothingBehind) {
    // Counted with a game running this time: ten restarts must end with the numbers of a single
    // game.
    game.app.RunFrames(2);
    const auto routines = game.app.application.GetRoutines().GetCount();
    const auto objects = game.app.application.GetScenes().GetObjectCount();
    for (int i = 0; i < 10; ++i) {
        game.model->StartGame();
        game.app.RunFrames();
    }
    game.app.RunFrames();
    EXPECT_EQ(game.app.application.GetRoutines().GetCount(), routines);
    EXPECT_EQ(game.app.application.GetScenes().GetObjectCount(), objects);
}

TEST(GameOrderTest, NamesOnlyManagersThatAreBuilt) {
    const auto building = GameOrder::GetBuilding();
    for (const auto& order :
         {GameOrder::GetSaving(), GameOrder::GetReleasing(), GameOrder::GetPausing(), GameOrder::GetQuitting()}) {
        for (const auto name : order) {
            EXPECT_NE(std::ranges::find(building, name, &GameOrder::Place::name), building.end()) << name;
        }
    }
    for (const auto& place : building) {
        const bool isSaved = std::ranges::find(GameOrder::GetSaving(), place.name) != GameOrder::GetSaving().end();
        // A place has a key exactly if it is saved: a key without saving would never be filled,
        // and saving without a key has nowhere to go.
        EXPECT_EQ(isSaved, !place.key.empty()) << place.name;
    }
}

} // namespace
