#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/ValueNode.h"
#include "Foundation/Utilities/DebugUtility.h"

#include <fmt/format.h>

#include <initializer_list>
#include <optional>
#include <set>
#include <string_view>

namespace vtl {

ENUM(MigratorContext, Game, Device, Forever)

// The log of one step; the first one of the game is "Game 01" there.
inline DebugUtility MigratorCreateDebugUtility(MigratorContext context, int index) {
    return DebugUtility(fmt::format("{} {:02}", engine::ToText(context), index));
}

// The value under the key if it is exactly of that kind.
template <engine::Storable T>
std::optional<T> MigratorTryGetValue(const engine::ValueNode& node, std::string_view key) {
    const auto* value = node.Find(key);
    return value ? value->TryGet<T>() : std::nullopt;
}

// The node at the end of a path of keys, or null.
inline engine::ValueNode* MigratorTryGetStorage(engine::ValueNode& root, std::initializer_list<std::string_view> keys) {
    auto* node = &root;
    for (const auto key : keys) {
        const auto* value = node->Find(key);
        node = value ? value->GetNode() : nullptr;
        if (!node) {
            return nullptr;
        }
    }
    return node;
}

// The node under the key. A new, empty one takes the place of any other value.
inline engine::ValueNode& MigratorGetStorage(engine::ValueNode& node, std::string_view key) {
    if (engine::ValueNode* found = MigratorTryGetStorage(node, {key})) {
        return *found;
    }
    const auto added = engine::MakeShared<engine::ValueNode>();
    node.Set(key, added);
    return *added;
}

// Moves what lies under the key, if it is a node.
inline void MigratorTryMoveStorage(engine::ValueNode& from, engine::ValueNode& to, std::string_view key) {
    if (MigratorTryGetStorage(from, {key})) {
        to.Set(key, *from.Find(key));
        from.Remove(key);
    }
}

// The items of a list, if all are exactly of that kind.
template <engine::Storable T>
std::optional<std::set<T>> MigratorTryGetSet(const engine::ValueNode& node, std::string_view key) {
    const auto* value = node.Find(key);
    const auto* items = value ? value->GetItems() : nullptr;
    if (!items) {
        return std::nullopt;
    }
    std::set<T> set;
    for (const engine::Value& item : *items) {
        const auto content = item.TryGet<T>();
        if (!content) {
            return std::nullopt;
        }
        set.insert(*content);
    }
    return set;
}

} // namespace vtl
