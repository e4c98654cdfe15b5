/*
 * Builds the name tables of enumerations and looks up names and values in them. A Collector first
 * cuts the names out of the declaration's text, then the Members append their values to it through
 * a thread-local pointer, and Finish indexes both. Names and values belong together by position,
 * so both lists must keep the order of declaration.
 */
#include "Engine/Base/Enum.h"

#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"

namespace engine {
namespace {

// Separate for each thread, so tables built on several threads at once don't mix.
thread_local EnumTable::Collector* currentCollector = nullptr;

} // namespace

std::string_view EnumTable::FindName(std::int32_t value) const {
    const auto found = _byValue.find(value);
    return found == _byValue.end() ? std::string_view() : std::string_view(_names[found->second]);
}

std::optional<std::int32_t> EnumTable::FindValue(std::string_view name, LetterCase letterCase) const {
    const auto found = _byLowerName.find(ToLowerAscii(name));
    if (found == _byLowerName.end()) {
        return std::nullopt;
    }
    // The index holds only the first of the names that are equal in lower case, so an exact search
    // may have to go on through the list.
    if (letterCase == LetterCase::Any || _names[found->second] == name) {
        return _values[found->second];
    }
    // Two names may differ in letter case only.
    for (std::size_t i = 0; i < _names.size(); ++i) {
        if (_names[i] == name) {
            return _values[i];
        }
    }
    return std::nullopt;
}

std::optional<std::int32_t> EnumTable::Parse(std::string_view text, LetterCase letterCase) const {
    std::int32_t sum = 0;
    for (const auto part : Split(text, ',')) {
        const auto name = Trim(part);
        // A number needs no member: with SE = 1, "SE, 2" gives 1 | 2 = 3.
        const auto value = ParseInt32(name);
        const auto found = value ? value : FindValue(name, letterCase);
        if (!found) {
            return std::nullopt;
        }
        sum |= *found;
    }
    return sum;
}

EnumTable::Collector::Collector(std::string_view typeName, std::string_view declaration) : _outer(currentCollector) {
    currentCollector = this;
    _table._typeName = typeName;
    // A value may hold commas of its own only inside brackets.
    int depth = 0;
    std::size_t start = 0;
    for (std::size_t i = 0; i <= declaration.size(); ++i) {
        // A comma is assumed after the end, so that the last member is stored like the others.
        const char letter = i < declaration.size() ? declaration[i] : ',';
        depth += (letter == '(') - (letter == ')');
        if (letter == ',' && depth == 0) {
            const auto member = declaration.substr(start, i - start);
            _table._names.emplace_back(Trim(member.substr(0, member.find('='))));
            start = i + 1;
        }
    }
}

EnumTable::Collector::~Collector() {
    currentCollector = _outer;
}

EnumTable EnumTable::Collector::Finish() {
    for (std::size_t i = 0; i < _table._names.size(); ++i) {
        // try_emplace keeps an entry that is already there, so the name declared first wins.
        _table._byValue.try_emplace(_table._values[i], i);
        _table._byLowerName.try_emplace(ToLowerAscii(_table._names[i]), i);
    }
    return std::move(_table);
}

EnumTable::Member::Member()
    : Member([] {
          const auto& values = currentCollector->_table._values;
          return values.empty() ? std::int64_t(0) : std::int64_t(values.back()) + 1;
      }()) {}

EnumTable::Member::Member(std::int64_t value) : _value(std::int32_t(value)) {
    currentCollector->_table._values.push_back(_value);
}

} // namespace engine
