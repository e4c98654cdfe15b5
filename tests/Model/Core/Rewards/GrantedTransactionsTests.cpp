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
        storage->SerializeEvent.Subscribe([this](SaveContext) { granted->Serialize(); });
        granted.emplace(StorageDictionary(storage->GetGameRoot()).GetStorageDict("GrantedTransactions"), *storage,
                        [this] { return isCityInQuestion; });
    }
    void Save() { storage->Save(SaveContext::ForceSave); }

    tests::TestApplication app;
    bool isCityInQuestion = false;
    std::optional<StorageController> storage;
    std::optional<GrantedTransactions> granted;
};

TEST_F(GrantedTransactionsTest, AreSettledOnceTheyAreSavedInTheCityThatCounts) {
    granted->Add("payment");
    EXPECT_TRUE(granted->Contains("payment"));
    EXPECT_FALSE(granted->IsSettled("payment"));
    tests::TestFiles::Get().SetDiskFull(true);
    Save();
    EXPECT_FALSE(granted->IsSettled("payment"));
    tests::TestFiles::Get().SetDiskFull(false);
    isCityInQuestion = true;
    Save();
    EXPECT_FALSE(granted->IsSettled("payment"));
    isCityInQuestion = false;
    EXPECT_TRUE(granted->IsSettled("payment"));
    Load();
    EXPECT_TRUE(granted->IsSettled("payment"));
}

TEST_F(GrantedTransactionsTest, OfVeryManyTheOldestAreForgotten) {
    constexpr int Count = GrantedTransactions::RememberedTransactions + 3;
    for (int i = 1; i <= Count; ++i) {
        granted->Add(std::to_string(i));
        if (i % 100 == 0 || i == Count) {
            Save();
        }
    }
    Load();
    EXPECT_FALSE(granted->Contains("3"));
    EXPECT_TRUE(granted->Contains("4"));
    EXPECT_TRUE(granted->Contains(std::to_string(Count)));
}

} // namespace
