/*
 * Keeps entries in a vector in the order they were added and finds them by key. A lookup first
 * asks a 64-bit filter of hashes, then scans a small node or probes a hash index for a large one.
 * The index is built by the first lookup that needs it and thrown away when places shift or it
 * gets too full.
 */
#include "Engine/Base/ValueNode.h"

#include "Engine/Base/Error.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>

namespace engine {
namespace {

constexpr std::size_t NotFound = std::size_t(-1);

// The lowest six bits of the hash choose the bit, so different keys can share one: a set bit means
// only "perhaps".
std::uint64_t BitOf(std::size_t hash) {
    return std::uint64_t(1) << (hash & 63);
}

} // namespace

const Value* ValueNode::Find(std::string_view key) const {
    const auto position = Locate(key, ValueText::HashOf(key));
    return position == NotFound ? nullptr : &_entries[position].value;
}

void ValueNode::Set(std::string_view key, Value value) {
    const auto position = Locate(key, ValueText::HashOf(key));
    if (position == NotFound) {
        Add(ValueText::ForKey(key), std::move(value));
    } else {
        _entries[position].value = std::move(value);
    }
}

void ValueNode::Add(std::string_view key, Value value) {
    Add(ValueText::ForKey(key), std::move(value));
}

void ValueNode::Add(Shared<const ValueText> key, Value value) {
    if (Locate(key->text, key->hash) != NotFound) {
        throw Error(fmt::format("The key '{}' is there already.", key->text));
    }
    Append(std::move(key), std::move(value));
}

bool ValueNode::Remove(std::string_view key) {
    const auto position = Locate(key, ValueText::HashOf(key));
    if (position == NotFound) {
        return false;
    }
    _entries.erase(_entries.begin() + std::ptrdiff_t(position));
    // Entries behind the removed one moved up, so the stored places are no longer right. The bit
    // in _seen stays, as another key may share it; a leftover bit costs just a search.
    _positions.clear();
    return true;
}

std::size_t ValueNode::Locate(std::string_view key, std::size_t hash) const {
    if ((_seen & BitOf(hash)) == 0) {
        return NotFound;
    }
    const auto isHere = [&](const Entry& entry) { return entry.key->hash == hash && entry.key->text == key; };
    if (_entries.size() <= SmallCount) {
        const auto found = std::ranges::find_if(_entries, isHere);
        return found == _entries.end() ? NotFound : std::size_t(found - _entries.begin());
    }
    if (_positions.empty()) {
        IndexAll();
    }
    // Linear probing: the mask wraps the slot around, which needs a size that is a power of two.
    // The loop ends because at least half of the slots are empty.
    for (auto slot = hash;; ++slot) {
        const auto position = _positions[slot & (_positions.size() - 1)];
        if (position == 0) {
            return NotFound;
        }
        if (isHere(_entries[position - 1])) {
            return position - 1;
        }
    }
}

void ValueNode::Append(Shared<const ValueText> key, Value value) {
    _seen |= BitOf(key->hash);
    _entries.push_back({std::move(key), std::move(value)});
    if (!_positions.empty()) {
        // Dropping the index is enough here; the next lookup that gets past the filter builds a
        // larger one.
        if (_entries.size() * 2 > _positions.size()) {
            _positions.clear();
        } else {
            Index(_entries.size() - 1);
        }
    }
}

void ValueNode::IndexAll() const {
    // Four slots for each entry, rounded up to a power of two: 17 entries give 68, so 128 slots.
    // These last up to 64 entries; the 65th drops the index.
    _positions.assign(std::bit_ceil(_entries.size() * 4), 0);
    for (std::size_t position = 0; position < _entries.size(); ++position) {
        Index(position);
    }
}

void ValueNode::Index(std::size_t position) const {
    auto slot = _entries[position].key->hash;
    while (_positions[slot & (_positions.size() - 1)] != 0) {
        ++slot;
    }
    // Stored one higher, since 0 marks an empty slot.
    _positions[slot & (_positions.size() - 1)] = std::uint32_t(position + 1);
}

} // namespace engine
