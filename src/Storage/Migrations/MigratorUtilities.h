#pragma once

#include "Engine/Base/ValueNode.h"

#include <initializer_list>
#include <optional>
#include <string_view>

namespace vtl {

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

} // namespace vtl
