#pragma once

#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

class IslandsManager;

// Makes the tree from which others build the player's city: a copy that shares nothing with the game. A large city
// takes longer than a frame may, so it can be written an island at a time.
class VisitingDataWriter {
public:
    explicit VisitingDataWriter(const IslandsManager& islands) : _islands(islands) {}

    bool TryWriteNextIsland();  // false once there is none left
    StorageDictionary Finish(); // the root, with all that was still to write

private:
    const IslandsManager& _islands;
    StorageDictionary _records;
    std::size_t _next = 0;
};

} // namespace vtl
