/*
 * Makes the shared contents of values: texts with their hash, pooled keys and decimals. A key is
 * looked up in its thread's pool first and becomes a new text only if it isn't there, so nodes
 * with the same keys share them. Decimals get an object of their own, which the value adopts.
 */
#include "Engine/Base/Value.h"

#include "Engine/Base/Text.h"

#include <algorithm>
#include <unordered_set>

namespace engine {
namespace {

std::string ToValidUtf8(std::string text) {
    return IsValidUtf8(text) ? std::move(text) : ToUtf8(ToUtf16(text));
}

// The keys that nodes were given by the code. Texts that nobody else holds any more go when the pool would grow.
class KeyPool {
public:
    Shared<const ValueText> Get(std::string_view key) {
        if (const auto found = _texts.find(key); found != _texts.end()) {
            return *found;
        }
        if (_texts.size() >= _sizeToClean) {
            // A text with one owner is held by the pool alone. The next limit is twice what stays,
            // so cleaning remains rare: 1500 texts left give 3000, 300 left give 1024.
            std::erase_if(_texts, [](const auto& text) { return text->HasOneOwner(); });
            _sizeToClean = std::max(SmallestSizeToClean, _texts.size() * 2);
        }
        // A broken key is repaired only here, after the search. If it then equals a text in the
        // pool, insert returns that one.
        return *_texts.insert(MakeShared<const ValueText>(std::string(key))).first;
    }

private:
    static constexpr std::size_t SmallestSizeToClean = 1024;

    struct Hash {
        using is_transparent = void;
        // Both overloads must agree for the same text, or a search by plain text would miss stored
        // keys.
        std::size_t operator()(std::string_view text) const { return ValueText::HashOf(text); }
        std::size_t operator()(const Shared<const ValueText>& text) const { return text->hash; }
    };
    struct Equal {
        using is_transparent = void;
        bool operator()(const Shared<const ValueText>& a, const Shared<const ValueText>& b) const {
            return a->IsEqual(*b);
        }
        bool operator()(std::string_view a, const Shared<const ValueText>& b) const { return a == b->text; }
        bool operator()(const Shared<const ValueText>& a, std::string_view b) const { return a->text == b; }
    };

    std::unordered_set<Shared<const ValueText>, Hash, Equal> _texts;
    std::size_t _sizeToClean = SmallestSizeToClean;
};

} // namespace

// The hash is taken from the repaired member, not the argument; this relies on text being declared
// before hash.
ValueText::ValueText(std::string newText) : text(ToValidUtf8(std::move(newText))), hash(HashOf(text)) {}

Shared<const ValueText> ValueText::ForKey(std::string_view key) {
    thread_local KeyPool pool;
    return pool.Get(key);
}

struct Value::SharedDecimal : SharedObject {
    explicit SharedDecimal(const Decimal& newValue) : value(newValue) {}
    const Decimal value;
};

Value::Value(const Decimal& value) : Value(ValueKind::Decimal, new SharedDecimal(value)) {}

Decimal Value::GetDecimal() const {
    return As<SharedDecimal>()->value;
}

// For kinds below String. From String on, the bits would count as the address of an object that
// the value owns a share of.
Value Value::FromBits(ValueKind kind, std::uint64_t bits) {
    Value value;
    value._kind = kind;
    value._bits = bits;
    return value;
}

} // namespace engine
