/*
 * Damages a tree of values at random and tells in text what was changed; the same generator state
 * gives the same choices. SpoilCity starts SpoilOnePlace at the root and then along the path to
 * the island's grid. SpoilOnePlace goes down one random branch by recursion, and MakeNonsense
 * supplies the values.
 */
#include "Support/Damage.h"

#include <fmt/format.h>

#include <cmath>
#include <initializer_list>

namespace tests {
namespace {

template <class T>
T PickOneOf(std::initializer_list<T> choices, std::mt19937& random) {
    return choices.begin()[random() % choices.size()];
}

// Keeps the kind of the value. Kinds without a case, such as nodes, come back unchanged, so the
// caller can go on inside them.
engine::Value MakeNonsense(const engine::Value& value, std::mt19937& random) {
    switch (value.GetKind()) {
    case engine::ValueKind::Boolean:
        return value.GetBits() == 0;
    case engine::ValueKind::Int32:
        return PickOneOf({INT32_MIN, -1, 0, 1, 2, 7, 33, 1000, INT32_MAX}, random);
    case engine::ValueKind::Int64:
        return PickOneOf<std::int64_t>({INT64_MIN, -1, 0, 1, 1'000'000'000'000, INT64_MAX / 3, INT64_MAX}, random);
    case engine::ValueKind::Single:
        return PickOneOf({-1.0f, 0.0f, 1e30f, INFINITY, NAN}, random);
    case engine::ValueKind::Double:
        return PickOneOf<double>({-1e300, -1, 0, 1e12, 1e300, INFINITY, NAN}, random);
    case engine::ValueKind::String:
        return PickOneOf({"", "nonsense", "bakery"}, random);
    default:
        return value;
    }
}

} // namespace

std::string SpoilOnePlace(engine::ValueNode& node, std::mt19937& random) {
    if (node.GetCount() == 0) {
        return {};
    }
    // A copy of the entry, as Remove and Set below change the list it comes from.
    const auto [key, value] = node.begin()[std::ptrdiff_t(random() % node.GetCount())];
    if (random() % 12 == 0) {
        node.Remove(key->text);
        return key->text + " is gone";
    }
    engine::Value inner = value;
    if (auto* items = value.GetItems(); items && !items->empty()) {
        engine::Value& item = (*items)[random() % items->size()];
        inner = item = MakeNonsense(item, random);
        if (random() % 4 == 0) {
            items->push_back(inner);
        }
    } else {
        inner = MakeNonsense(value, random);
        node.Set(key->text, inner);
    }
    // A node is entered and its key becomes part of the path; text has its bits shown as 0.
    return key->text + (inner.GetNode() ? "/" + SpoilOnePlace(*inner.GetNode(), random)
                                        : fmt::format(" = {:#x}", inner.GetText() ? 0 : inner.GetBits()));
}

std::string SpoilCity(engine::ValueNode& root, std::mt19937& random) {
    std::string changes;
    for (int i = 0; i < 20; ++i) {
        changes += SpoilOnePlace(root, random) + "\n";
    }
    engine::ValueNode* place = &root;
    for (const char* key : {"IslandsManager", "IslandA", "IsometricGrid"}) {
        // A key that an earlier change has removed is skipped, and the next one is looked up at
        // the same level.
        if (const engine::Value* inner = place->Find(key)) {
            place = inner->GetNode();
            changes += SpoilOnePlace(*place, random) + "\n" + SpoilOnePlace(*place, random) + "\n";
        }
    }
    return changes;
}

} // namespace tests
