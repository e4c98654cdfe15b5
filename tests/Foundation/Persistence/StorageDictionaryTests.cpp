/*
 * Pins down a dictionary for saved state that is strict about types: a value is read back only as
 * the kind it was stored as, and a mismatch throws with the key and both type names. Copies of a
 * StorageDictionary refer to the same data, so a model that keeps its dictionary writes straight
 * into its parent. Models go in through Serialize and come back through a factory given to the
 * getter. Missing keys yield defaults, while the getters for containers put an empty one in place.
 */
#include "Foundation/Persistence/StorageDictionary.h"

#include "Engine/Base/Error.h"
#include "Support/ErrorOf.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <memory>

using engine::DateTime;
using engine::DateTimeKind;
using testing::ElementsAre;
using vtl::StorageDictionary;

namespace {

// Stored as its underlying Int32. Zero is no member, so a value that was merely zero-initialized
// would be noticed.
enum class Mood : std::int32_t { Calm = 1, Angry = 5 };

struct Price {
    std::int64_t cash;
};
// A type that is no IStorable is stored through this free function, found by its argument type. It
// makes a new dictionary for each call, so a Price has no link to what was stored.
StorageDictionary Serialize(Price price) {
    StorageDictionary storage;
    storage.Set("Cash", price.cash);
    return storage;
}

using tests::ErrorOf;

// Keeps its dictionary and writes into it, as managers do.
class House : public vtl::IStorable {
public:
    // Both members are set from the parameter, so their order doesn't matter. A dictionary without
    // "People" gives 2.
    explicit House(StorageDictionary storage) : people(storage.Get("People", 2)), _storage(storage) {}
    // The member overwrites the stored number before the dictionary is handed out, so direct
    // writes to the dictionary last only until the next call.
    StorageDictionary Serialize() override {
        _storage.Set("People", people);
        return _storage;
    }
    int people;

private:
    StorageDictionary _storage;
};

const auto MakeHouse = [](StorageDictionary storage) { return std::make_shared<House>(storage); };

TEST(StorageDictionary, ReadsOnlyTheKindThatWasStored) {
    StorageDictionary storage;
    storage.Set("MinutesPlayed", 90);
    storage.Set("Name", "Zoë");
    storage.Set("Names", std::vector<std::string>{"a", "b"});
    storage.Set("Amounts", std::map<std::string, double>{{"Cash", 1.5}});
    // Null and an array are put in through the internal dictionary, past the typed setters, to
    // have kinds that the getters below must refuse.
    storage.GetInternalDictionary()->Set("Nothing", {});
    storage.GetInternalDictionary()->Set("Array", engine::MakeShared<engine::ValueArray>());

    // Nothing is widened: an Int32 is not read as Int64, nor a Double as Single. The getter
    // without a default reports "Nullable" as the expected type, and errors within a container add
    // the index or key, as in Names[0].
    const std::pair<std::function<void()>, const char*> cases[] = {
        {[&] { storage.Get("MinutesPlayed", std::int64_t(0)); },
         "Found type 'Int32' at MinutesPlayed, but 'Int64' was expected."},
        {[&] { storage.Get<std::int64_t>("MinutesPlayed"); },
         "Found type 'Int32' at MinutesPlayed, but 'Nullable' was expected."},
        {[&] { storage.Get("Nothing", false); }, "Found type 'null' at Nothing, but 'Boolean' was expected."},
        {[&] { storage.GetEnum("Name", Mood::Calm); }, "Found type 'String' at Name, but 'Int32' was expected."},
        {[&] { storage.GetStorageDict("Name"); }, "Found type 'String' at Name, but 'Dictionary' was expected."},
        {[&] { storage.GetList<std::string>("Array"); }, "Found type 'Array' at Array, but 'List' was expected."},
        {[&] { storage.GetList<std::int32_t>("Names"); }, "Found type 'String' at Names[0], but 'Int32' was expected."},
        {[&] { storage.GetDictionary<float>("Amounts"); },
         "Found type 'Double' at Amounts[Cash], but 'Single' was expected."},
    };
    for (const auto& [read, message] : cases) {
        EXPECT_EQ(ErrorOf(read), message);
    }
    // The failed reads have left the values as they were.
    EXPECT_EQ(storage.Get("MinutesPlayed", 0), 90);
    EXPECT_EQ(storage.Get<std::int32_t>("MinutesPlayed"), 90);
    EXPECT_EQ(storage.Get("Name", ""), "Zoë");
    EXPECT_THAT(storage.GetList<std::string>("Names"), ElementsAre("a", "b"));
}

TEST(StorageDictionary, MissingKeysGiveTheDefaultAndStoreNothing) {
    StorageDictionary storage;
    EXPECT_EQ(storage.Get("Level", 7), 7);
    EXPECT_EQ(storage.Get<float>("Zoom"), std::nullopt);
    EXPECT_EQ(storage.GetNullableEnum<Mood>("Mood"), std::nullopt);
    EXPECT_EQ(storage.GetDateTime("Start", DateTime(2024, 5, 1)), DateTime(2024, 5, 1));
    // The Try form only looks; the GetStorageDict below creates the child.
    EXPECT_FALSE(storage.TryGetStorageDict("Child"));
    EXPECT_EQ(storage.GetModelOrDefault("House", MakeHouse), nullptr);
    // Proves that none of the reads above left an entry behind.
    EXPECT_EQ(storage.GetInternalDictionary()->GetCount(), 0);

    // Containers are put in place.
    storage.GetStorageDict("Child").Set("Level", 3);
    EXPECT_TRUE(storage.GetModels("Houses", MakeHouse).empty());
    EXPECT_EQ(storage.GetStorageDict("Child").Get("Level", 0), 3);
    EXPECT_TRUE(storage.Contains("Houses"));
}

TEST(StorageDictionary, ModelsStayLinkedToTheirDictionary) {
    StorageDictionary storage;
    const auto house = std::make_shared<House>(StorageDictionary());
    storage.Set("House", house);
    // Serialize first stores the member's 2, then 9 is written over it through the returned
    // dictionary. The parent sees 9 without another Set, while house->people is still 2.
    house->Serialize().Set("People", 9);
    EXPECT_EQ(storage.GetModelOrDefault("House", MakeHouse)->people, 9);

    // The next Set serializes again and would put the old 2 back over the 9.
    house->people = 9;
    storage.Set("Houses", std::vector{house, house});
    EXPECT_EQ(storage.GetModels("Houses", MakeHouse).size(), 2);
    storage.Set("ByName", std::map<std::string, std::shared_ptr<House>>{{"villa", house}});
    EXPECT_EQ(storage.GetDictionaryModels("ByName", MakeHouse).Get("villa")->people, 9);

    // Refuses nodes with more than 9 people. The house with 10 becomes null and is left out, the
    // new one with its default 2 remains, so one model is returned.
    const auto small = [](StorageDictionary node) { return node.Get("People", 0) > 9 ? nullptr : MakeHouse(node); };
    house->people = 10;
    storage.Set("Houses", std::vector{house, std::make_shared<House>(StorageDictionary())});
    EXPECT_EQ(storage.GetModelsWithoutNulls("Houses", small).size(), 1);

    // The null is at index 1, after a valid element, and the former list of two must still be
    // there: a failed Set may not replace it halfway.
    EXPECT_EQ(ErrorOf([&] { storage.Set("Houses", std::vector{house, std::shared_ptr<House>()}); }),
              "'null' cannot be stored for 'Houses[1]'.");
    EXPECT_EQ(storage.GetModels("Houses", MakeHouse).size(), 2);
    // A null model removes the key here, where a list with a null in it throws.
    storage.SetOrRemove("House", std::shared_ptr<House>());
    EXPECT_FALSE(storage.Contains("House"));
}

TEST(StorageDictionary, KeepsSmallValuesInDictionariesOfTheirOwn) {
    StorageDictionary storage;
    storage.Set("Price", Price{5});
    storage.Set("Prices", std::vector{Price{6}, Price{7}});
    const auto read = [](StorageDictionary price) { return price.Get("Cash", std::int64_t()); };
    // The factory may return any type; here it takes the amount out of the nested dictionary. The
    // default must be 64-bit, since Price stores its cash that way.
    EXPECT_EQ(storage.GetModelOrDefault("Price", read), 5);
    EXPECT_THAT(storage.GetModels("Prices", read), ElementsAre(6, 7));
}

TEST(StorageDictionary, ListsOfAnotherLengthThanTheirDefinitionsAreMadeAnew) {
    StorageDictionary storage;
    storage.Set("Milestones", std::vector{StorageDictionary(), StorageDictionary()});
    // The index goes into the result to show which factory ran: the second element gives 1 * 100 +
    // 6 = 106.
    const auto make = [](StorageDictionary, std::size_t index, int points) { return int(index) * 100 + points; };
    const auto makeAll = [](const std::vector<int>& points) { return points; };
    // Two stored entries match two definitions, so the stored ones are read one by one.
    EXPECT_THAT(storage.GetModels("Milestones", std::vector{5, 6}, make, makeAll), ElementsAre(5, 106));
    // Three definitions don't match the two stored entries. The second factory then makes the
    // whole list from the definitions alone, hence 7 and not 207, and stored progress is not used.
    EXPECT_THAT(storage.GetModels("Milestones", std::vector{5, 6, 7}, make, makeAll), ElementsAre(5, 6, 7));
}

TEST(StorageDictionary, KeepsDatesEnumerationsAndOptionalValues) {
    StorageDictionary storage;
    const DateTime utc(2024, 5, 1, 10, 0, 0, DateTimeKind::Utc);
    storage.SetDateTime("Start", utc);
    EXPECT_EQ(storage.GetDateTime("Start"), utc);
    // The kind is checked apart from the value, as it has to survive the round trip too.
    EXPECT_EQ(storage.GetDateTime("Start")->GetKind(), DateTimeKind::Utc);
    storage.SetDateTimes("Visits", {utc, DateTime(2024, 5, 2)});
    EXPECT_THAT(storage.GetDateTimes("Visits"), ElementsAre(utc, DateTime(2024, 5, 2)));

    storage.SetEnum("Mood", Mood::Angry);
    storage.SetEnums("Moods", std::vector{Mood::Calm, Mood::Angry});
    EXPECT_EQ(storage.GetEnum("Mood", Mood::Calm), Mood::Angry);
    EXPECT_THAT(storage.GetEnums<Mood>("Moods"), ElementsAre(Mood::Calm, Mood::Angry));

    storage.SetOrRemove("Zoom", std::optional(1.5f));
    EXPECT_EQ(storage.Get("Zoom", 0.0f), 1.5f);
    // An empty optional removes the entry instead of storing a null, which a later typed read
    // would reject.
    storage.SetOrRemove("Zoom", std::optional<float>());
    storage.SetOrRemoveEnum("Mood", std::optional<Mood>());
    storage.SetOrRemove("Start", std::optional<DateTime>());
    EXPECT_FALSE(storage.Contains("Zoom") || storage.Contains("Mood") || storage.Contains("Start"));
}

TEST(StorageDictionary, ImpossibleDatesReadAsMissing) {
    StorageDictionary storage;
    // Dates are kept as a 64-bit number, so an impossible one can be stored directly. The type is
    // right and only the value is out of range, so reading treats it as missing rather than
    // throwing.
    storage.Set("Start", std::int64_t(DateTime::MaxTicks + 1));
    storage.Set("Visits", std::vector<std::int64_t>{DateTime::MaxTicks + 1, DateTime(2024, 5, 2).ToBinary()});
    EXPECT_EQ(storage.GetDateTime("Start", DateTime(2024, 5, 1)), DateTime(2024, 5, 1));
    // In a list the bad date is dropped, so the result can be shorter than what was stored and
    // positions may shift.
    EXPECT_THAT(storage.GetDateTimes("Visits"), ElementsAre(DateTime(2024, 5, 2)));
}

TEST(StorageDictionary, MapsWithOtherKeysAreStoredByTheirText) {
    StorageDictionary storage;
    const std::map<int, std::int32_t> counts{{1, 10}, {2, 20}};
    storage.Set("Counts", counts, [](int key) { return std::to_string(key); });
    // The reader has to undo the text form chosen by the writer, here stoi for to_string.
    const auto read =
        storage.GetDictionary<std::int32_t>("Counts", [](const std::string& text) { return std::stoi(text); });
    EXPECT_EQ(read.Get(2), 20);
    // Two keys with the same text would lose an entry, so storing them is an error.
    EXPECT_NE(ErrorOf([&] { storage.Set("Counts", counts, [](int) { return "same"; }); }), "no error");
    // The same holds for reading, where two texts become key 0. This needs both entries still in
    // place, so the refused Set above must not have stored a part.
    EXPECT_NE(ErrorOf([&] { storage.GetDictionary<std::int32_t>("Counts", [](const std::string&) { return 0; }); }),
              "no error");
}

} // namespace
