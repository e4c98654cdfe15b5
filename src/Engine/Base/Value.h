#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Shared.h"

#include <bit>
#include <concepts>
#include <cstdint>
#include <cstring>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

// What a value can be. A Dictionary is a ValueNode. From String on, the content is shared by reference.
ENUM(ValueKind, Null, Boolean, Char, SByte, Byte, Int16, UInt16, Int32, UInt32, Int64, UInt64, Single, Double, String,
     Decimal, Dictionary, List, Array)

class ValueNode;
class ValueList;
class ValueArray;

// A text that never changes. It knows its hash, so that tables find it at once. Always valid UTF-8: broken sequences
// become U+FFFD.
class ValueText : public SharedObject {
public:
    explicit ValueText(std::string newText);
    // The same object again for equal keys, as long as anybody on this thread holds it.
    static Shared<const ValueText> ForKey(std::string_view key);
    static std::size_t HashOf(std::string_view text) { return std::hash<std::string_view>()(text); }

    bool IsEqual(const ValueText& other) const { return this == &other || (hash == other.hash && text == other.text); }

    const std::string text;
    const std::size_t hash;
};

// The kind that holds a type of ours, Null for types that no value holds.
template <class T>
constexpr ValueKind KindOf() {
    if constexpr (std::same_as<T, bool>) {
        return ValueKind::Boolean;
    } else if constexpr (std::same_as<T, char16_t>) {
        return ValueKind::Char;
    } else if constexpr (std::same_as<T, float>) {
        return ValueKind::Single;
    } else if constexpr (std::same_as<T, double>) {
        return ValueKind::Double;
    } else if constexpr (std::same_as<T, std::string>) {
        return ValueKind::String;
    } else if constexpr (std::same_as<T, Decimal>) {
        return ValueKind::Decimal;
    } else if constexpr (std::same_as<T, Shared<ValueNode>>) {
        return ValueKind::Dictionary;
    } else if constexpr (std::same_as<T, Shared<ValueList>>) {
        return ValueKind::List;
    } else if constexpr (std::same_as<T, Shared<ValueArray>>) {
        return ValueKind::Array;
    } else if constexpr (std::integral<T> && !std::same_as<T, char> && !std::same_as<T, wchar_t> &&
                         !std::same_as<T, char8_t> && !std::same_as<T, char32_t>) {
        constexpr ValueKind Signed[] = {ValueKind::SByte, ValueKind::Int16, ValueKind::Int32, ValueKind::Int64};
        constexpr ValueKind Unsigned[] = {ValueKind::Byte, ValueKind::UInt16, ValueKind::UInt32, ValueKind::UInt64};
        return (std::signed_integral<T> ? Signed : Unsigned)[std::countr_zero(sizeof(T))];
    } else {
        return ValueKind::Null;
    }
}

template <class T>
concept Storable = KindOf<T>() != ValueKind::Null;
template <class T>
concept StorableScalar = Storable<T> && std::is_arithmetic_v<T>;

// Anything that a save file, a JSON text or an untyped list can hold. It keeps the exact kind it was made with and is
// never converted to another. Copies of a node, list or array are the same node, list or array.
class Value {
public:
    Value() = default;
    template <StorableScalar T>
    Value(T value) : _kind(KindOf<T>()) {
        std::memcpy(&_bits, &value, sizeof value);
    }
    Value(std::string text) : Value(MakeShared<const ValueText>(std::move(text))) {}
    Value(std::string_view text) : Value(std::string(text)) {}
    Value(const char* text) : Value(std::string(text)) {}
    Value(Shared<const ValueText> text) : Value(ValueKind::String, text.Release()) {}
    Value(const Decimal& value);
    template <class T>
        requires Storable<Shared<T>>
    Value(Shared<T> object) : Value(KindOf<Shared<T>>(), object.Release()) {}

    Value(const Value& other) : _bits(other._bits), _kind(other._kind) {
        if (HasObject()) {
            GetObject()->AddOwner();
        }
    }
    Value(Value&& other) noexcept : _bits(other._bits), _kind(std::exchange(other._kind, ValueKind::Null)) {}
    Value& operator=(Value other) noexcept {
        std::swap(_bits, other._bits);
        std::swap(_kind, other._kind);
        return *this;
    }
    ~Value() {
        if (HasObject()) {
            GetObject()->RemoveOwner();
        }
    }

    ValueKind GetKind() const { return _kind; }
    bool IsNull() const { return _kind == ValueKind::Null; }

    // The content if it is exactly of the kind that holds T.
    template <Storable T>
    std::optional<T> TryGet() const {
        return _kind == KindOf<T>() ? std::optional<T>(Get<T>()) : std::nullopt;
    }
    // The same without a copy, or nothing for another kind.
    const ValueText* GetText() const { return _kind == ValueKind::String ? As<const ValueText>() : nullptr; }
    ValueNode* GetNode() const; // defined with ValueNode
    // Of a list or an array.
    std::vector<Value>* GetItems() const;

    // Flags, characters and numbers as they lie in memory, in the lowest bits.
    std::uint64_t GetBits() const { return _bits; }
    static Value FromBits(ValueKind kind, std::uint64_t bits);

private:
    struct SharedDecimal;

    Value(ValueKind kind, const SharedObject* adopted)
        : _bits(std::bit_cast<std::uintptr_t>(adopted)),
          _kind(adopted ? kind : ValueKind::Null) {}
    bool HasObject() const { return _kind >= ValueKind::String; }
    SharedObject* GetObject() const { return std::bit_cast<SharedObject*>(std::uintptr_t(_bits)); }
    template <class T>
    T* As() const {
        return static_cast<T*>(GetObject());
    }

    template <class T>
    T Get() const;
    Decimal GetDecimal() const;

    std::uint64_t _bits = 0;
    ValueKind _kind = ValueKind::Null;
};

class ValueList : public SharedObject {
public:
    std::vector<Value> items;
};
// A list that keeps its length.
class ValueArray : public ValueList {};

inline std::vector<Value>* Value::GetItems() const {
    return _kind >= ValueKind::List ? &As<ValueList>()->items : nullptr;
}

template <class T>
T Value::Get() const {
    if constexpr (StorableScalar<T>) {
        T value;
        std::memcpy(&value, &_bits, sizeof value);
        return value;
    } else if constexpr (std::same_as<T, std::string>) {
        return GetText()->text;
    } else if constexpr (std::same_as<T, Decimal>) {
        return GetDecimal();
    } else {
        return T(As<typename T::Object>());
    }
}

} // namespace engine
