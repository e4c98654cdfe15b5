/*
 * Checks which granted transactions are remembered, whether they reached the disk, and to which
 * account they belong. The fixture keeps a storage controller and the transactions on top of it;
 * saving writes them through the serialize event, and loading builds both anew from the files,
 * like a restart. Tests change the player between adding and asking, because ownership depends on
 * who was playing.
 */
#include "Model/Core/Rewards/GrantedTransactions.h"

#include "Storage/StorageController.h"
#include "Support/TestApplication.h"
#include "Support/TestFiles.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>

using namespace vtl;

namespace {

class GrantedTransactionsTest : public testing::Test {
protected:
    GrantedTransactionsTest() { Load(); }

    void Load() {
        storage.emplace();
        // The handler uses the transactions when a save runs and not before, so it can be
        // subscribed ahead of their creation in the next statement.
        storage->SerializeEvent.Subscribe([this](SaveContext) { granted->Serialize(); });
        granted.emplace(StorageDictionary(storage->GetGameRoot()).GetStorageDict("GrantedTransactions"), *storage);
    }
    void Save() { storage->Save(SaveContext::ForceSave); }

    tests::TestApplication app;
    std::optional<StorageController> storage;
    std::optional<GrantedTransactions> granted;
};

TEST_F(GrantedTransactionsTest, BelongToTheFirstPlayerWhoseCityHasThem) {
    granted->SetPlayer("", "", "");
    granted->Add("payment");
    EXPECT_TRUE(granted->Contains("payment"));
    tests::TestFiles::Get().SetDiskFull(true);
    Save();
    // Known in memory but not on disk: a failed save must not mark it as saved.
    EXPECT_FALSE(granted->IsSaved("payment"));
    tests::TestFiles::Get().SetDiskFull(false);
    Save();
    EXPECT_TRUE(granted->IsSaved("payment"));

    // The transaction was added without an account, so the first account to come along takes it
    // over.
    granted->SetPlayer("account 1", "Alex", "account 1");
    EXPECT_FALSE(granted->IsOfAnotherAccount("payment"));
    granted->SetPlayer("account 1", "Robin", "account 2"); // who is being asked which city counts
    granted->Add("gift");
    granted->SetPlayer("account 2", "Robin", "account 2");
    EXPECT_TRUE(granted->IsOfAnotherAccount("payment"));
    EXPECT_FALSE(granted->IsOfAnotherAccount("gift"));
    Save();
    Load();
    EXPECT_TRUE(granted->IsSaved("gift"));
    granted->SetPlayer("account 1", "", "");
    granted->Add("while signed out");
    EXPECT_FALSE(granted->IsOfAnotherAccount("payment"));
    // The gift was added while account 2 was signed in to a city of account 1, and it went with
    // account 2.
    EXPECT_TRUE(granted->IsOfAnotherAccount("gift"));
    granted->SetPlayer("account 2", "Robin", "account 2");
    EXPECT_TRUE(granted->IsOfAnotherAccount("while signed out"));
}

// Whether that was done here or on another device.
TEST_F(GrantedTransactionsTest, FollowTheirPlayerToTheAccountThatTheirsWasLinkedTo) {
    granted->SetPlayer("account 1", "Alex", "account 1");
    granted->Add("payment");
    // The name stays the same while the signed-in account changes, so the payment moves along to
    // account 2.
    granted->SetPlayer("account 1", "Alex", "account 2");
    granted->SetPlayer("account 2", "Alex", "account 2");
    EXPECT_FALSE(granted->IsOfAnotherAccount("payment"));
}

// Or else whoever never signs in would be offered them again.
TEST_F(GrantedTransactionsTest, OfVeryManyTheOldestAreSettledAndLaterForgotten) {
    // Three more than are remembered, so 1 to 3 are dropped and 4 is the oldest one kept.
    constexpr int Count = GrantedTransactions::RememberedTransactions + 3;
    for (int i = 1; i <= Count; ++i) {
        granted->Add(std::to_string(i));
        // Saves about ten times in all and after the last one. Count has to be at least 10, or
        // this divides by zero.
        if (i % (Count / 10) == 0 || i == Count) {
            Save();
            EXPECT_FALSE(granted->IsSettled(std::to_string(i)));
            // From nine tenths on, the transaction six tenths of Count earlier must be settled. If
            // Count were 103, this would apply from 92, so at 100 and 103, and look at 39 and 42.
            EXPECT_TRUE(i < Count * 9 / 10 || granted->IsSettled(std::to_string(i - Count * 6 / 10)));
        }
    }
    Load();
    EXPECT_FALSE(granted->Contains("3"));
    EXPECT_TRUE(granted->Contains("4"));
    EXPECT_TRUE(granted->Contains(std::to_string(Count)));
}

} // namespace
