#pragma once

#include "Engine/Base/Value.h"

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

// Values by text keys, in the order in which the keys were added. Replacing a value keeps its place; a key that is
// removed and added again moves to the end.
class ValueNode : public SharedObject {
public:
    struct Entry {
        Shared<const ValueText> key;
        Value value;
    };

    std::size_t GetCount() const { return _entries.size(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

    const Value* Find(std::string_view key) const;
    bool Contains(std::string_view key) const { return Find(key) != nullptr; }

    void Set(std::string_view key, Value value);
    void Add(std::string_view key, Value value); // an error if the key is there
    void Add(Shared<const ValueText> key, Value value);
    bool Remove(std::string_view key); // whether it was there
    template <class Predicate>
    void RemoveIf(Predicate predicate) {
        std::erase_if(_entries, predicate);
        _positions.clear();
    }

    void Reserve(std::size_t count) { _entries.reserve(count); }

private:
    static constexpr std::size_t SmallCount = 16;

    std::size_t Locate(std::string_view key, std::size_t hash) const;
    void Append(Shared<const ValueText> key, Value value);
    void IndexAll() const;
    void Index(std::size_t position) const;

    std::vector<Entry> _entries;
    // One bit for each hash that was ever added: most keys that aren't there are told by it alone.
    std::uint64_t _seen = 0;
    // Places of the entries, one more than their index, by hash. Only for large nodes, made when first needed.
    mutable std::vector<std::uint32_t> _positions;
};

inline ValueNode* Value::GetNode() const {
    return _kind == ValueKind::Dictionary ? As<ValueNode>() : nullptr;
}

} // namespace engine
