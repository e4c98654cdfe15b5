/*
 * Pins down the results of the list and dictionary helpers, the random draws and the small
 * containers built around them. Most list tests share the constant Products, whose prices come in
 * tied pairs, so that they show which of two equal elements wins. Draws are made exact by
 * ScriptedRandom, which hands out prepared numbers, while the weighted list is checked by its
 * frequencies. Several helpers change their argument in place, so the later expectations of a test
 * depend on the earlier calls.
 */
#include "Engine/Base/Error.h"
#include "Foundation/Collections/ComparerHelper.h"
#include "Foundation/Collections/ListWithLookup.h"
#include "Foundation/Collections/QuorLinq.h"
#include "Foundation/Collections/SystemRandomProvider.h"
#include "Foundation/Collections/WeightedList.h"
#include "Support/TestApplication.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <deque>

namespace QuorLinq = vtl::QuorLinq;
using engine::OrderedMap;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

// Gives the numbers that the test names, and fails when it is asked for more.
class ScriptedRandom : public vtl::IRandomProvider {
public:
    ScriptedRandom(std::initializer_list<float> numbers) : _numbers(numbers) {}
    // Leftover numbers fail the test too, so a script fixes the exact count of draws and not just
    // an upper limit.
    ~ScriptedRandom() override { EXPECT_THAT(_numbers, IsEmpty()) << "Not all numbers were drawn"; }

    // The bounds are ignored and the number is cut to an int, so a script has to name values that
    // suit the caller's range.
    int Range(int, int) override { return int(Next()); }
    float Range(float, float) override { return Next(); }
    float Range() override { return Next(); }

private:
    float Next() {
        if (_numbers.empty()) {
            ADD_FAILURE() << "A number was drawn that nobody expected";
            // ADD_FAILURE does not end the test, so a number is still needed, and front() on an
            // empty deque would be undefined.
            return 0;
        }
        const float number = _numbers.front();
        _numbers.pop_front();
        return number;
    }

    std::deque<float> _numbers;
};

// Product() is value-initialised, which makes the price 0 although the member has no initialiser.
// The tests for empty lists compare with exactly that value.
struct Product {
    std::string name;
    int price;

    bool operator==(const Product&) const = default;
};

const std::vector<Product> Products{{"tree", 5}, {"house", 3}, {"road", 5}, {"park", 3}};

const auto IsCheap = [](const Product& product) { return product.price < 5; };

TEST(QuorLinqTest, AnswersForEmptyLists) {
    const std::vector<Product> none;
    // With no elements there is no counterexample, so All and None are both true while Any is
    // false.
    EXPECT_TRUE(QuorLinq::All(none, IsCheap));
    EXPECT_TRUE(QuorLinq::None(none, IsCheap));
    EXPECT_FALSE(QuorLinq::Any(none, IsCheap));
    EXPECT_EQ(QuorLinq::First(none), Product());
    EXPECT_EQ(QuorLinq::Last(none), Product());
    EXPECT_EQ(QuorLinq::Find(none, IsCheap), Product());
    EXPECT_EQ(QuorLinq::GetElementClamped(none, 3), Product());
    EXPECT_EQ(QuorLinq::MaxElement(none, &Product::price), Product());
    EXPECT_EQ(QuorLinq::Min(none, &Product::price), 0);
    EXPECT_EQ(QuorLinq::Sum(none, &Product::price), 0);
    EXPECT_EQ(QuorLinq::FindIndex(none, IsCheap), -1);
    // An empty script fails on the first draw. This shows that picking from an empty list uses up
    // no random number.
    ScriptedRandom nothing{};
    EXPECT_EQ(QuorLinq::PickRandom(none, nothing), Product());
    EXPECT_EQ(QuorLinq::PickWeightedRandom(none, &Product::price, nothing), Product());
    EXPECT_THAT(QuorLinq::WeightedShuffle(none, &Product::price, nothing), IsEmpty());
}

TEST(QuorLinqTest, FindsElements) {
    EXPECT_EQ(QuorLinq::First(Products, IsCheap).name, "house");
    // FindBy gives a pointer into the list itself, hence the comparison of addresses, and nullptr
    // when no element matches.
    EXPECT_EQ(QuorLinq::FindBy(Products, &Product::price, 3), &Products[1]);
    EXPECT_EQ(QuorLinq::FindBy(Products, &Product::price, 4), nullptr);
    EXPECT_EQ(QuorLinq::Count(Products, IsCheap), 2);
    EXPECT_EQ(QuorLinq::IndexOf(Products, Product{"road", 5}), 2);
    // An index outside the list is moved to the nearest end: -5 becomes 0 and 9 becomes 3.
    EXPECT_EQ(QuorLinq::GetElementClamped(Products, -5).name, "tree");
    EXPECT_EQ(QuorLinq::GetElementClamped(Products, 9).name, "park");
    EXPECT_EQ(QuorLinq::MaxElement(Products, &Product::price).name, "tree") << "the first of several";
    EXPECT_EQ(QuorLinq::MinElement(Products, &Product::price).name, "house");
    EXPECT_EQ(QuorLinq::Max(Products, &Product::price), 5);
    EXPECT_EQ(QuorLinq::Sum(std::vector{0.5f, 1.0f}), 1.5f);
}

TEST(QuorLinqTest, MakesNewLists) {
    EXPECT_THAT(QuorLinq::Select(QuorLinq::Where(Products, IsCheap), &Product::name), ElementsAre("house", "park"));
    // An empty std::function counts as no filter. Calling it would throw std::bad_function_call.
    EXPECT_EQ(QuorLinq::Where(Products, std::function<bool(const Product&)>()), Products);
    // The second argument is the position, which gives 5*0, 3*1, 5*2 and 3*3.
    EXPECT_THAT(QuorLinq::Select(Products, [](const Product& product, int index) { return product.price * index; }),
                ElementsAre(0, 3, 10, 9));
    const std::vector<std::vector<int>> lists{{1, 2}, {}, {3}};
    EXPECT_THAT(QuorLinq::SelectMany(lists, std::identity()), ElementsAre(1, 2, 3));
    EXPECT_THAT(QuorLinq::Concat(lists[0], lists[2]), ElementsAre(1, 2, 3));
    EXPECT_THAT(QuorLinq::Distinct(std::vector{1, 2, 1, 3, 2}), ElementsAre(1, 2, 3));
}

TEST(QuorLinqTest, KeepsOnlyTheWantedType) {
    struct Animal {
        virtual ~Animal() = default;
    };
    struct Dog : Animal {};
    const auto dog = std::make_shared<Dog>();
    // The test is on the dynamic type, so the plain Animal is dropped, and the null pointer as
    // well.
    const std::vector<std::shared_ptr<Animal>> animals{std::make_shared<Animal>(), nullptr, dog};
    EXPECT_THAT(QuorLinq::OfType<Dog>(animals), ElementsAre(dog));
}

TEST(QuorLinqTest, SortsByUpToThreeKeysAndKeepsTheOrderOfTies) {
    const auto sortedNames = [](const auto&... keys) {
        return QuorLinq::Select(QuorLinq::OrderBy(Products, keys...), &Product::name);
    };
    EXPECT_THAT(sortedNames(&Product::price), ElementsAre("house", "park", "tree", "road"));
    // Descending order reverses the keys but not the ties: tree still comes before road, as it
    // does in Products.
    EXPECT_THAT(sortedNames(&Product::price, false), ElementsAre("tree", "road", "house", "park"));
    // A flag belongs to the key before it. Prices rise here, and among equal prices the names
    // fall, so park precedes house.
    EXPECT_THAT(sortedNames(&Product::price, true, &Product::name, false),
                ElementsAre("park", "house", "tree", "road"));
    // A single function of two elements is taken as a comparison, where a negative result puts the
    // first one in front.
    EXPECT_THAT(sortedNames([](const Product& a, const Product& b) { return a.price - b.price; }),
                ElementsAre("house", "park", "tree", "road"));
}

TEST(QuorLinqTest, FiltersFromTheLastElementToTheFirst) {
    std::vector<int> list{1, 2, 3, 4}, asked;
    // The list shrinks in place while the predicate runs from back to front. A predicate with side
    // effects sees 4 first, yet the kept elements stay in their old order.
    QuorLinq::WhereNonAlloc(list, [&](int number) {
        asked.push_back(number);
        return number % 2 == 0;
    });
    EXPECT_THAT(list, ElementsAre(2, 4));
    EXPECT_THAT(asked, ElementsAre(4, 3, 2, 1));
}

TEST(QuorLinqTest, TakesFromBothEnds) {
    // A negative count leaves out that many elements at the end: -2 keeps the first 5 - 2 = 3.
    // Counts beyond the length, such as 10 or -7, give the whole list or nothing.
    const std::pair<int, std::vector<int>> cases[] = {
        {2, {1, 2}}, {10, {1, 2, 3, 4, 5}}, {0, {}}, {-2, {1, 2, 3}}, {-7, {}}};
    for (const auto& [take, expected] : cases) {
        std::vector<int> list{1, 2, 3, 4, 5};
        EXPECT_EQ(QuorLinq::TakeNonAlloc(list, take), expected) << take;
    }
    std::vector<int> list{1, 2, 3};
    // An index outside the list yields a default value and removes nothing, which is why the next
    // Pop still finds 1 at the front.
    EXPECT_EQ(QuorLinq::Pop(list, 3), 0);
    EXPECT_EQ(QuorLinq::Pop(list, -1), 0);
    EXPECT_EQ(QuorLinq::Pop(list, 0), 1);
    EXPECT_EQ(QuorLinq::PopLast(list), 3);
    EXPECT_THAT(list, ElementsAre(2));
}

TEST(QuorLinqTest, ShufflesWithOneNumberForEachElementButOne) {
    std::vector<char> list{'a', 'b', 'c', 'd'};
    // Three zeroes for four elements. The result matches swapping the last open place with place
    // 0: abcd, dbca, cbda, bcda.
    ScriptedRandom zeroes{0, 0, 0};
    EXPECT_THAT(QuorLinq::ShuffleNonAlloc(list, zeroes), ElementsAre('b', 'c', 'd', 'a'));
}

TEST(QuorLinqTest, DrawsByWeight) {
    const std::vector<std::pair<char, float>> weights{{'a', 1}, {'b', 0}, {'c', 3}};
    const auto getWeight = [](const auto& element) { return element.second; };
    // The weights add up to 4, and the drawn number is measured along them. 0.5 lies within the 1
    // of 'a'. 1.0 has already passed it and skips 'b', which has no width. 4.0, the very end,
    // still gives 'c'.
    const std::pair<float, char> cases[] = {{0.5f, 'a'}, {1.0f, 'c'}, {4.0f, 'c'}};
    for (const auto& [drawn, expected] : cases) {
        ScriptedRandom random{drawn};
        EXPECT_EQ(QuorLinq::PickWeightedRandom(weights, getWeight, random).first, expected) << drawn;
    }
    // 1.0 picks 'c' out of 4, then 0 picks 'a' from the rest. 'b' comes last despite its weight of
    // zero, and its turn uses up a number too.
    ScriptedRandom random{1.0f, 0.0f, 0.0f};
    const auto shuffled = QuorLinq::WeightedShuffle(weights, getWeight, random);
    EXPECT_THAT(QuorLinq::Select(shuffled, [](const auto& element) { return element.first; }),
                ElementsAre('c', 'a', 'b'));
}

TEST(QuorLinqTest, GroupsInTheOrderOfTheFirstOnes) {
    const auto groups = QuorLinq::GroupBy(Products, &Product::price);
    EXPECT_EQ(groups.begin()->GetKey(), 5);
    EXPECT_THAT(QuorLinq::Select(groups.Get(3), &Product::name), ElementsAre("house", "park"));
    // Grouping accepts repeated keys, but a dictionary does not: the price 5 occurs twice.
    EXPECT_THROW(QuorLinq::ToDictionary(Products, &Product::price, &Product::name), engine::Error);
}

TEST(QuorLinqTest, ChangesDictionaries) {
    OrderedMap<std::string, std::vector<int>> lists;
    // The key is absent at first, so Add creates its list before it appends.
    QuorLinq::Add(lists, "a", 1);
    EXPECT_THAT(QuorLinq::Add(lists, "a", 2), ElementsAre(1, 2));

    OrderedMap<std::string, int> numbers{{"a", 1}, {"b", 2}, {"c", 3}};
    // The fallback is a function that fails the test when called, which proves that it is left
    // alone while the key exists.
    EXPECT_EQ(QuorLinq::Get(numbers, "a", [] { return ADD_FAILURE(), 0; }), 1);
    const auto isOdd = [](const std::string&, int number) { return number % 2 == 1; };
    EXPECT_EQ(QuorLinq::Count(numbers, isOdd), 2);
    EXPECT_EQ(QuorLinq::FindValue(numbers, isOdd), 1);
    EXPECT_THAT(
        QuorLinq::Select(numbers, [](const std::string& key, int value) { return key + std::to_string(value); }),
        ElementsAre("a1", "b2", "c3"));
    EXPECT_EQ(QuorLinq::WhereNonAlloc(numbers, isOdd).size(), 2u);
    // The entries go in one by one. "d" is already stored when the existing "a" throws, and it is
    // not taken back.
    EXPECT_THROW(QuorLinq::AddRange(numbers, {{"d", 4}, {"a", 5}}), engine::Error);
    EXPECT_EQ(numbers.Get("d"), 4);
    EXPECT_TRUE(QuorLinq::RemoveAll(numbers, [](const auto&, int) { return true; }).empty());
}

TEST(RandomProviderTest, ASeedAlwaysGivesTheSameNumbers) {
    vtl::SystemRandomProvider random(7);
    // The exact numbers tie the seed 7 to one sequence, so another generator or scaling would show
    // up here. The upper bound of a whole range is excluded, which leaves -5 as the one result of
    // the last call.
    EXPECT_THAT((std::vector{random.Range(0, 1000), random.Range(0, 1000), random.Range(-5, -4)}),
                ElementsAre(615, 892, -5));
    for (int i = 0; i < 1000; ++i) {
        const float share = random.Range();
        EXPECT_TRUE(share >= 0 && share <= 1);
    }
}

TEST(WeightedListTest, DrawsFromTheApplicationsChance) {
    tests::TestApplication application;
    vtl::WeightedList<char> list;
    EXPECT_EQ(list.PickRandom(), '\0');
    list.Add('a', 1);
    list.Add('b', 3);
    // A key may occur more than once, even with weight 0. It adds nothing to the chances but shows
    // up as the second 'a' among the keys.
    list.Add('a', 0);
    int countOfB = 0;
    for (int i = 0; i < 4000; ++i) {
        countOfB += list.PickRandom() == 'b';
    }
    // 'b' holds 3 of 4 parts, so 3000 of 4000 draws are expected. The standard deviation is about
    // 27, which leaves 150 as a wide margin.
    EXPECT_NEAR(countOfB, 3000, 150);
    list.Shuffle();
    EXPECT_THAT(list.GetAllKeys(), UnorderedElementsAre('a', 'b', 'a'));
    list.RemoveAll('a');
    EXPECT_FALSE(list.Contains('a'));
}

TEST(ListWithLookupTest, FillsGapsWithTheLastValue) {
    vtl::ListWithLookup<Product, &Product::name> list;
    for (const Product& product : Products) {
        EXPECT_TRUE(list.Add(product));
    }
    EXPECT_FALSE(list.Add({"tree", 1}));
    // The last value moves into the gap, so park takes the first place and the order changes. The
    // lookup has to follow that move, as Find("park") shows below.
    EXPECT_TRUE(list.RemoveKey("tree"));
    EXPECT_FALSE(list.RemoveKey("tree"));
    EXPECT_THAT(QuorLinq::Select(list.GetValues(), &Product::name), ElementsAre("park", "house", "road"));
    EXPECT_TRUE(list.RemoveValue(list.GetValues().back()));
    EXPECT_EQ(list.Find("park"), &list.GetValues()[0]);
    EXPECT_EQ(list.Find("road"), nullptr);
}

TEST(ComparerHelperTest, PutsWhatIsAbsentAtTheEnd) {
    using Pointer = const Product*;
    // The comparisons run in order until one decides. If just one pointer is null, the first
    // settles it. If both are, it ties and the second must return 0 instead of reading through
    // them.
    const std::vector<vtl::CompareElements<Pointer>> comparisons{
        vtl::ComparerHelper::CompareNull<Pointer>, [](Pointer a, Pointer b) { return a ? a->price - b->price : 0; }};
    std::vector<Pointer> list{nullptr, &Products[0], nullptr, &Products[1]};
    QuorLinq::OrderByNonAlloc(list,
                              [&](Pointer a, Pointer b) { return vtl::ComparerHelper::Compare(a, b, comparisons); });
    EXPECT_THAT(list, ElementsAre(&Products[1], &Products[0], nullptr, nullptr));
}

} // namespace
