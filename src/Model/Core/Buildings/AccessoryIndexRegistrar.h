#pragma once

#include "Engine/Base/Subscriber.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace vtl {

struct AnyBuildingProperties;
struct BuildingReward;
struct GridTileProperties;

// Which looks of each kind of building are in use, so that a new building shows one that no other shows yet. Whoever
// shows a building registers its look and takes it back later. Looks are numbered from 0 to 31; -1 is none and is not
// counted.
class AccessoryIndexRegistrar : public engine::Subscriber {
public:
    void RegisterAccessoryIndexUsage(const std::string& kind, int accessoryIndex);
    void DeregisterAccessoryIndexUsage(const std::string& kind, int accessoryIndex);

    // The first unused look, or any if all are used. -1 for a kind without looks.
    int GetNextAccessoryIndex(const GridTileProperties& properties) const;
    // Any of the unused ones, or any at all. 0 for a kind without looks.
    int GetRandomUnusedAccessoryIndex(const GridTileProperties& properties) const;
    // A reward in the next look. If that is registered, the reward after it gets another one.
    std::shared_ptr<const BuildingReward> WithNextAccessory(const AnyBuildingProperties& properties,
                                                            bool registerUsage);

private:
    std::vector<int> GetUnused(const GridTileProperties& properties, int count) const; // ascending

    std::map<std::string, std::map<int, int>> _usages; // how often each look of a kind is used
};

} // namespace vtl
