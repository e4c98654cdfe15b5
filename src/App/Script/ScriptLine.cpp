/*
 * Splits one line of a script into words and hands them out one by one, turned into the kind that
 * the caller asks for. The constructor does all the splitting, and the Take methods then move
 * _next forward through the words. A word is used up before it is converted, so after an Error the
 * line can't be read on from the same word.
 */
#include "App/Script/ScriptLine.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>
#include <map>
#include <optional>

namespace vtl {
namespace {

template <class T>
std::optional<T> ReadWhole(std::string_view text) {
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text must be used up, so "12a" is no number. from_chars also reads "inf" and "nan"
    // for a double, which isfinite turns away.
    const bool isNumber = error == std::errc() && end == text.data() + text.size() && std::isfinite(double(value));
    return isNumber ? std::optional(value) : std::nullopt;
}

template <class T>
T OrFail(std::optional<T> value, std::string_view text, std::string_view wanted) {
    if (!value) {
        throw engine::Error(fmt::format("'{}' is not {}.", text, wanted));
    }
    return *value;
}

} // namespace

ScriptLine::ScriptLine(std::string_view line) {
    // A # starts a comment only where a word could begin: "a#b" is one word, and a # within quotes
    // is kept.
    for (line = engine::Trim(line); !line.empty() && !line.starts_with('#'); line = engine::Trim(line)) {
        const bool isQuoted = line.starts_with('"');
        line.remove_prefix(isQuoted ? 1 : 0);
        const auto end = line.find_first_of(isQuoted ? "\"" : " \t");
        if (isQuoted && end == std::string_view::npos) {
            throw engine::Error("A quotation mark is missing.");
        }
        _words.push_back({std::string(line.substr(0, end)), isQuoted});
        // Skips the closing quote or the blank too. The last word has no end, and adding 1 to npos
        // would give 0 and repeat it forever.
        line.remove_prefix(end == std::string_view::npos ? line.size() : end + 1);
    }
}

bool ScriptLine::IsNumberNext() const {
    return !IsAtEnd() && !_words[_next].isQuoted && ReadWhole<double>(_words[_next].text);
}

ScriptWord ScriptLine::TakeWord() {
    if (IsAtEnd()) {
        throw engine::Error("The line ends too early.");
    }
    return _words[_next++];
}

bool ScriptLine::TakeIf(std::string_view word) {
    // A quoted word is never a keyword, so a script can still speak of a text that reads "no" or
    // "twice".
    const bool isNext = !IsAtEnd() && !_words[_next].isQuoted && _words[_next].text == word;
    _next += isNext ? 1 : 0;
    return isNext;
}

double ScriptLine::TakeNumber() {
    const auto text = TakeWord().text;
    return OrFail(ReadWhole<double>(text), text, "a number");
}

std::int64_t ScriptLine::TakeWholeNumber() {
    const auto text = TakeWord().text;
    return OrFail(ReadWhole<std::int64_t>(text), text, "a whole number");
}

double ScriptLine::TakeSeconds() {
    static const std::map<char, double> units{{'s', 1}, {'m', 60}, {'h', 3600}, {'d', 86400}};
    const auto text = TakeWord().text;
    std::optional<double> seconds;
    if (!text.empty() && units.contains(text.back())) {
        const auto count = ReadWhole<double>(std::string_view(text).substr(0, text.size() - 1));
        // "1.5d" gives 1.5 * 86400 = 129600. An empty optional compares as less than 0, so "xs"
        // fails here just as "-5s" does.
        seconds = count >= 0.0 ? std::optional(*count * units.at(text.back())) : std::nullopt;
    }
    return OrFail(seconds, text, "a time such as 30s, 5m, 2h or 1d");
}

} // namespace vtl
