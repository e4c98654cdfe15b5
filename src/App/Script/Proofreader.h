#pragma once

#include <set>
#include <string>
#include <vector>

namespace vtl {

// Lays out what is on the screen in every language, and finds the texts that a player couldn't read.
class Proofreader {
public:
    static constexpr float SmallestFontSize = 18;

    // A line for each text that sticks out of its place or the screen, breaks a word, has shrunk too far or lies on
    // another one. Passes over what it has read before in the same place, and leaves the screen as it was.
    std::vector<std::string> ReadScreen();

private:
    std::set<std::string> _read;
};

} // namespace vtl
