#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

// What a line of a script speaks of: a text that the player reads, or the name of an object.
struct ScriptWord {
    std::string text;
    bool isQuoted = false;
};

// The words of one line, taken one after another. What follows a # is a comment. Whatever is missing or can't be read
// is an Error.
class ScriptLine {
public:
    explicit ScriptLine(std::string_view line);

    bool IsAtEnd() const { return _next == _words.size(); }
    bool IsNumberNext() const;

    ScriptWord TakeWord();
    bool TakeIf(std::string_view word);
    double TakeNumber();
    std::int64_t TakeWholeNumber();
    double TakeSeconds(); // 30s, 5m, 2h or 1.5d

private:
    std::vector<ScriptWord> _words;
    std::size_t _next = 0;
};

} // namespace vtl
