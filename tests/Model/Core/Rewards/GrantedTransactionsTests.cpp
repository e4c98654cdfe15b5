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
        granted.emplace(StorageDictionary(storage->GetGameRoot()).GetStorageDict("GrantedTransactions"), *storage);
    }
    void Save() { storage->Save(SaveContext::ForceSave); }

    tests::TestApplication app;
    std::optional<StorageController> storage;
    std::optional<GrantedTransactions> granted;
};

TEST_F(GrantedTransactionsTest, AreSettledOnceTheCloudHasThem) {
    granted->Add("payment");
    EXPECT_TRUE(granted->Contains("payment"));
    tests::TestFiles::Get().SetDiskFull(true);
    Save();
    EXPECT_FALSE(granted->IsSaved("payment"));
    tests::TestFiles::Get().SetDiskFull(false);
    Save();
    EXPECT_TRUE(granted->IsSaved("payment"));

    const auto onPushed = granted->MakeCloudListener();
    granted->Add("gift");
    Save();
    EXPECT_FALSE(granted->IsSettled("payment"));
    onPushed();
    EXPECT_TRUE(granted->IsSettled("payment"));
    EXPECT_FALSE(granted->IsSettled("gift"));
    Load();
    EXPECT_TRUE(granted->IsSaved("gift"));
    EXPECT_FALSE(granted->IsSettled("gift"));
}

// Or else whoever never signs in would be offered them again.
TEST_F(GrantedTransactionsTest, OfVeryManyTheOldestAreSettledAndLaterForgotten) {
    constexpr int Count = GrantedTransactions::RememberedTransactions + 3;
    for (int i = 1; i <= Count; ++i) {
        granted->Add(std::to_string(i));
        if (i % 100 == 0 || i == Count) {
            Save();
            EXPECT_FALSE(granted->IsSettled(std::to_string(i)));
            EXPECT_TRUE(i < 900 || granted->IsSettled(std::to_string(i - 600)));
        }
    }
    Load();
    EXPECT_FALSE(granted->Contains("3"));
    EXPECT_TRUE(granted->Contains("4"));
    EXPECT_TRUE(granted->Contains(std::to_string(Count)));
}

} // namespace
