/*
 * Checks keyed assets that are read from an XML file, packaged files that are loaded by a routine,
 * and the spelling of content names. Where assets or files are read, a TestApplication comes first
 * and the files go into its folder before the first lookup. Log messages are checked right after
 * the call that causes them.
 */
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Assets/PackagedFileUtility.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Routines/Package/RoutineRunner.h"
#include "Support/TestApplication.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

struct Weight {
    int grams = 0;

    RECORD_FIELDS(grams)
};

struct Weights : AssetCollection<Weights, CurrencyType, Weight> {
    static constexpr auto File = "weights";
};

TEST(AssetCollectionTest, TheFirstEntryOfAKeyHoldsUntilItIsReplaced) {
    tests::TestApplication app;
    app.folder.Write("content/settings/weights.xml", R"(<collection><assets>
        <weight key="Gold" grams="12"/><weight key="Gold" grams="13"/></assets></collection>)");

    // The XML holds Gold twice, with 12 and then 13 grams. The first entry is kept and the second
    // one is reported.
    EXPECT_EQ(Weights::GetAsset(CurrencyType::Gold)->grams, 12);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Error, "Duplicate asset 'Gold' in 'weights'"));
    EXPECT_EQ(Weights::GetAsset(CurrencyType::Cash), nullptr);
    EXPECT_TRUE(app.log.Expect(engine::LogType::Warning, "Couldn't find asset 'Cash' in 'weights' Asset Collection"));

    Weights::UpdateAsset(CurrencyType::Gold, std::make_shared<Weight>(Weight{20}));
    EXPECT_EQ(Weights::GetAsset(CurrencyType::Gold)->grams, 20);
    Weights::RemoveAsset(CurrencyType::Gold);
    EXPECT_FALSE(Weights::ContainsAsset(CurrencyType::Gold));
}

TEST(PackagedFileUtilityTest, HandsOnTheTextOrNothing) {
    tests::TestApplication app;
    app.folder.Write("content/credits.txt", "Ada");
    const auto runner = Routines::RoutineRunner::CreateRuntime("Loader");
    std::vector<std::optional<std::string>> texts;
    for (const auto* file : {"credits.txt", "thanks.txt"}) {
        // The callback refers to the local texts, and these are compared straight after the loop,
        // so both routines must have called back by then.
        runner->StartRoutine(PackagedFileUtility::LoadPackagedFileAsync(
            file, engine::Callback<std::optional<std::string>>([&](const auto& text) { texts.push_back(text); })));
    }
    EXPECT_EQ(texts, (std::vector<std::optional<std::string>>{"Ada", std::nullopt}));
}

TEST(AssetCollectionTest, MembersAreNamedInLowerCaseWithDashes) {
    // An underscore turns into a single dash, digits start no new word, and a run of capitals
    // stays together up to the one that begins the next word: IAPCompleted gives iap-completed.
    for (const auto& [member, name] : {std::pair{"SilverKey", "silver-key"},
                                       {"Crane12h", "crane12h"},
                                       {"LEI_RankUp_Small", "lei-rank-up-small"},
                                       {"IAPCompleted", "iap-completed"},
                                       {"M2MEvent", "m2m-event"},
                                       {"IslandA", "island-a"}}) {
        EXPECT_EQ(ToContentName(member), name);
    }
}

} // namespace
} // namespace vtl
