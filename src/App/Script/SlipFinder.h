#pragma once

#include "Engine/Base/Math.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace engine {
class SceneObject;
}

namespace vtl {

// Finds the buttons that cost gold or close a window and stick out of the screen, or have a neighbour so near that a
// finger slips from one to the other.
class SlipFinder {
public:
    static constexpr float LeastGap = 2; // in mm

    // A line for each. Passes over what moves, and over what it has measured before in the same place.
    std::vector<std::string> MeasureScreen();

private:
    std::map<const engine::SceneObject*, engine::Vector2> _places; // of the call before, only to compare
    std::set<std::string> _suspected;                              // in the call before
    std::set<std::string> _measured;
};

} // namespace vtl
