/*
 * Takes StorageController through saving, migrating and loading a game from the cloud. A new
 * controller reads what an earlier one saved, so the tests end a scope or create a temporary one
 * to see what is on disk. The roots it hands out share their dictionaries with it: what a test
 * sets in them is part of the next Save. Witness records the two events around a save in the order
 * they arrive.
 */
#include "Storage/StorageController.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Subscriber.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using vtl::SaveContext;
using vtl::StorageController;
using vtl::StorageDictionary;

namespace {

// Notes the events of a save.
class Witness : public engine::Subscriber {
public:
    // Declare a witness after its controller, so that it is destroyed first.
    explicit Witness(StorageController& controller) {
        controller.SerializeEvent.Subscribe(this, &Witness::OnSerialize);
        controller.SerializedEvent.Subscribe(this, &Witness::OnSerialized);
    }
    std::vector<std::string> events;

private:
    void OnSerialize(SaveContext context) { events.push_back("serialize " + engine::ToText(context)); }
    void OnSerialized(SaveContext context, bool isOnDisk) {
        events.push_back((isOnDisk ? "saved " : "failed ") + engine::ToText(context));
    }
};

class StorageControllerTest : public testing::Test {
protected:
    // Level 50 tells this game from the local ones with level 3. Asking a StorageDictionary for a
    // missing GameRoot also stores it, so both values land in the same dictionary.
    std::string MakeCloudSave(int migrationVersion) {
        StorageDictionary cloud;
        cloud.GetStorageDict("GameRoot").Set("_migration_version_", migrationVersion);
        cloud.GetStorageDict("GameRoot").Set("Level", 50);
        return StorageController::StorageToString(cloud);
    }
    static int GetLevel(const StorageController& controller) { return controller.GetGameRoot().Get("Level", 0); }

    tests::TestApplication app;
};

TEST_F(StorageControllerTest, SavesAllRootsAndTellsWhenItCant) {
    {
        StorageController controller;
        controller.Migrate();
        Witness witness(controller);
        auto game = controller.GetGameRoot();
        game.Set("Level", 3);
        controller.Save(SaveContext::AutoSave);
        EXPECT_THAT(witness.events, ElementsAre("serialize AutoSave", "saved AutoSave"));

        witness.events.clear();
        // A folder now has the name of the temporary file, so the save can't be written.
        // SerializeEvent is still raised before that shows, and SerializedEvent then brings the
        // bad news.
        app.application.GetFiles().CreateFolder(StorageController::GetStoragePath() + "/tmp_Data1");
        controller.Save(SaveContext::QuitGame);
        EXPECT_THAT(witness.events, ElementsAre("serialize QuitGame", "failed QuitGame"));
        EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Unable to save dictionary to"));
    }
    StorageController controller;
    // The failed save must have left the earlier one as it was.
    EXPECT_EQ(GetLevel(controller), 3);
    EXPECT_EQ(controller.GetCloudStorageRoot().Get("GameRoot", engine::Shared<engine::ValueNode>()),
              controller.GetGameRoot().GetInternalDictionary());
}

TEST_F(StorageControllerTest, CitiesOfBeforeKnowWhatTheyWereGiven) {
    {
        StorageController controller;
        // An old save keeps payments in the purchase root and gifts in the game root. Migrating
        // joins them in one list of ids, where a gift becomes its owner and its name: 5 and
        // "gift.welcome" give "5/gift.welcome".
        StorageDictionary(controller.GetPurchaseRoot()).Set("GrantedTransactions", std::vector<std::string>{"payment"});
        auto gifts = StorageDictionary(controller.GetGameRoot()).GetStorageDict("ServerGifts");
        gifts.Set("OwnerId", std::int64_t(5));
        gifts.Set("ConsumedGifts", std::vector<std::string>{"gift.welcome"});
        controller.Save(SaveContext::ForceSave);
    }
    // The first round migrates the old save and stores the result. The second loads that result,
    // and migrating again must not add the ids twice.
    for (const int start : {1, 2}) {
        StorageController controller;
        controller.Migrate();
        auto granted = StorageDictionary(controller.GetGameRoot()).GetStorageDict("GrantedTransactions");
        EXPECT_THAT(granted.GetList<std::string>("Ids"), ElementsAre("payment", "5/gift.welcome")) << start;
        controller.Save(SaveContext::ForceSave);
    }
}

TEST_F(StorageControllerTest, TakesAGameFromTheCloudOnlyWhenItIsWhole) {
    StorageController controller;
    auto game = controller.GetGameRoot();
    game.Set("Level", 3);
    // The four fail at different stages: the text can't be decoded, the bytes end too early, the
    // content is no dictionary, or the version 9 is above 8, the last one known here.
    for (const auto& broken : {std::string("no Base64"), MakeCloudSave(8).substr(0, 40), std::string("bg=="),
                               MakeCloudSave(9)}) { // the last one is of a newer game
        EXPECT_THROW(controller.LoadCloudStorage(broken), engine::Error);
        // The current game may be replaced only after the new one has passed every check, so the
        // dictionary fetched before the loop must still be the one in use.
        EXPECT_EQ(controller.GetGameRoot().GetInternalDictionary(), game.GetInternalDictionary());
    }
    controller.Save(SaveContext::ForceSave);
    EXPECT_EQ(GetLevel(StorageController()), 3);

    controller.LoadCloudStorage(MakeCloudSave(0));
    EXPECT_EQ(GetLevel(controller), 50);
    // Loading migrates by itself: the game came with version 0, and nobody called Migrate.
    EXPECT_EQ(controller.GetGameRoot().Get("_migration_version_", 0), 8);
    controller.Save(SaveContext::CloudLoaded);
    EXPECT_EQ(GetLevel(StorageController()), 50);

    controller.LoadCloudStorage("");
    EXPECT_EQ(GetLevel(controller), 0);
}

TEST_F(StorageControllerTest, TextsThatAreNoStorageGiveANewOne) {
    StorageDictionary storage;
    EXPECT_TRUE(StorageController::StringToStorage(MakeCloudSave(8), storage));
    EXPECT_TRUE(storage.Contains("GameRoot"));
    // Here a bad text is reported by the result and not by an exception, and the GameRoot read
    // before must not linger in storage.
    EXPECT_FALSE(StorageController::StringToStorage("?", storage));
    EXPECT_EQ(storage.GetInternalDictionary()->GetCount(), 0);
}

} // namespace
