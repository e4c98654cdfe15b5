#pragma once

#include <set>
#include <string>
#include <vector>

namespace vtl {

// Lays out what is on the screen in every language, and finds the texts that a player couldn't read.
class Proofreader {
public:
    static constexpr float SmallestFontSize = 18;

    // A line for each text that sticks out of its place, breaks a word or has shrunk too far. Passes over what it has
    // read before in the same place, and leaves the screen as it was.
    std::vector<std::string> ReadScreen();

private:
    std::set<std::string> _read;
};

} // namespace vtl
