#pragma once

#include <string>
#include <vector>

namespace vtl {

class Game;

// How many of one part of the model there should be, and the parts that it has itself.
struct ModelHierarchy {
    bool HasExpectedCount(int count) const { return minExpectedCount <= count && count <= maxExpectedCount; }

    std::string id;
    int minExpectedCount = 1;
    int maxExpectedCount = 1;
    std::vector<ModelHierarchy> children = {};
};

// What the game should consist of at this moment.
ModelHierarchy GetModelHierarchy(const Game& game);

// Compares that with what is alive: a line for each part of which there are too many or too few.
std::vector<std::string> FindMiscounts(const Game& game);

} // namespace vtl
