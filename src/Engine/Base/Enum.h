#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// Declares an enumeration of 32-bit values together with the table of its names:
//
//     ENUM(Direction, None = 0, SE = 1, SW = 2, SE_SW = SE | SW)
//
// Stands at namespace level; no comma after the last member.
#define ENUM(Type, ...)                                                                                                \
    enum class Type : std::int32_t { __VA_ARGS__ };                                                                    \
    inline const ::engine::EnumTable& GetEnumTable(Type) {                                                             \
        static const ::engine::EnumTable table = [] {                                                                  \
            ::engine::EnumTable::Collector collector(#Type, #__VA_ARGS__);                                             \
            ::engine::EnumTable::Member __VA_ARGS__;                                                                   \
            return collector.Finish();                                                                                 \
        }();                                                                                                           \
        return table;                                                                                                  \
    }

// Lets the members of an enumeration be combined with |, &, ^ and ~.
#define ENUM_FLAGS(Type)                                                                                               \
    constexpr Type operator|(Type a, Type b) {                                                                         \
        return Type(std::int32_t(a) | std::int32_t(b));                                                                \
    }                                                                                                                  \
    constexpr Type operator&(Type a, Type b) {                                                                         \
        return Type(std::int32_t(a) & std::int32_t(b));                                                                \
    }                                                                                                                  \
    constexpr Type operator^(Type a, Type b) {                                                                         \
        return Type(std::int32_t(a) ^ std::int32_t(b));                                                                \
    }                                                                                                                  \
    constexpr Type operator~(Type a) {                                                                                 \
        return Type(~std::int32_t(a));                                                                                 \
    }                                                                                                                  \
    constexpr Type& operator|=(Type& a, Type b) {                                                                      \
        return a = a | b;                                                                                              \
    }                                                                                                                  \
    constexpr Type& operator&=(Type& a, Type b) {                                                                      \
        return a = a & b;                                                                                              \
    }

namespace engine {

enum class LetterCase { Exact, Any };

// The names and values of one enumeration, in order of declaration.
class EnumTable {
public:
    class Collector;
    class Member;

    const std::string& GetTypeName() const { return _typeName; }
    std::span<const std::string> GetNames() const { return _names; }
    std::span<const std::int32_t> GetValues() const { return _values; }

    // Empty when no member has the value. Of several names for one value the first counts.
    std::string_view FindName(std::int32_t value) const;
    std::optional<std::int32_t> FindValue(std::string_view name, LetterCase letterCase) const;

    // A name, a number even without a member, or several of them joined by ",", whose bits are combined.
    std::optional<std::int32_t> Parse(std::string_view text, LetterCase letterCase) const;

private:
    std::string _typeName;
    std::vector<std::string> _names;
    std::vector<std::int32_t> _values;
    std::unordered_map<std::int32_t, std::size_t> _byValue;
    std::unordered_map<std::string, std::size_t> _byLowerName;
};

// Takes part in ENUM only: every Member declared while a Collector lives reports its value to it.
class EnumTable::Collector {
public:
    Collector(std::string_view typeName, std::string_view declaration);
    ~Collector();
    Collector(const Collector&) = delete;
    Collector& operator=(const Collector&) = delete;

    EnumTable Finish();

private:
    friend class Member;
    EnumTable _table;
    Collector* _outer;
};

class EnumTable::Member {
public:
    Member(); // one more than the member before
    Member(std::int64_t value);
    operator std::int32_t() const { return _value; }

private:
    std::int32_t _value;
};

template <class T>
concept NamedEnum = requires(T value) {
    { GetEnumTable(value) } -> std::same_as<const EnumTable&>;
};

template <NamedEnum T>
const EnumTable& EnumTableOf() {
    return GetEnumTable(T());
}

// The members in order of declaration.
template <NamedEnum T>
std::span<const T> EnumValues() {
    static_assert(sizeof(T) == sizeof(std::int32_t));
    const auto values = EnumTableOf<T>().GetValues();
    return {reinterpret_cast<const T*>(values.data()), values.size()};
}

// The member's name, or the number of a value without one.
template <NamedEnum T>
std::string ToText(T value) {
    const auto name = GetEnumTable(value).FindName(std::int32_t(value));
    return name.empty() ? std::to_string(std::int32_t(value)) : std::string(name);
}

template <NamedEnum T>
bool IsDefined(T value) {
    return !GetEnumTable(value).FindName(std::int32_t(value)).empty();
}

template <NamedEnum T>
std::optional<T> TryParseEnum(std::string_view text, LetterCase letterCase = LetterCase::Any) {
    const auto value = EnumTableOf<T>().Parse(text, letterCase);
    return value ? std::optional(T(*value)) : std::nullopt;
}

} // namespace engine
