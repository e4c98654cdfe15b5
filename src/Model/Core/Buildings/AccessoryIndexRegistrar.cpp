/*
 * Counts how often each look of a kind is used and picks looks for new buildings from these
 * counts. Both pickers take the free looks from GetUnused and fall back to a random one when none
 * is left. Picking alone reserves nothing: until the look is registered, the next caller may get
 * the same one.
 */
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/GridTileProperties.h"
#include "Definitions/Rewards/BuildingReward.h"
#include "Engine/Scene/Application.h"

#include <vector>

namespace vtl {
namespace {

int PickRandom(int count) {
    return engine::Application::Get().GetRandom().Range(0, count);
}

} // namespace

void AccessoryIndexRegistrar::RegisterAccessoryIndexUsage(const std::string& kind, int accessoryIndex) {
    if (accessoryIndex >= 0) {
        ++_usages[kind][accessoryIndex];
    }
}

void AccessoryIndexRegistrar::DeregisterAccessoryIndexUsage(const std::string& kind, int accessoryIndex) {
    const auto usages = _usages.find(kind);
    if (usages == _usages.end()) {
        return;
    }
    const auto usage = usages->second.find(accessoryIndex);
    // A look shared by two buildings stays in use until both have taken it back. The entry has to
    // go at 0, because GetUnused asks whether it exists and not how high it is. A look that was
    // never registered, such as -1, isn't found and changes nothing.
    if (usage != usages->second.end() && --usage->second == 0) {
        usages->second.erase(usage);
    }
}

std::vector<int> AccessoryIndexRegistrar::GetUnused(const GridTileProperties& properties, int count) const {
    const auto usages = _usages.find(properties.baseKey);
    std::vector<int> unused;
    for (int index = 0; index < count; ++index) {
        if (usages == _usages.end() || !usages->second.contains(index)) {
            unused.push_back(index);
        }
    }
    return unused;
}

int AccessoryIndexRegistrar::GetNextAccessoryIndex(const GridTileProperties& properties) const {
    const int count = AccessoryUtilities::GetAccessoryGroupCount(properties);
    if (count == 0) {
        return -1;
    }
    const auto unused = GetUnused(properties, count);
    // The list ascends, so this is the lowest free look: with 4 looks, of which 0 and 2 are used,
    // it is 1.
    return unused.empty() ? PickRandom(count) : unused.front();
}

int AccessoryIndexRegistrar::GetRandomUnusedAccessoryIndex(const GridTileProperties& properties) const {
    const int count = AccessoryUtilities::GetAccessoryGroupCount(properties);
    const auto unused = GetUnused(properties, count);
    return unused.empty() ? PickRandom(count) : unused[std::size_t(PickRandom(int(unused.size())))];
}

std::shared_ptr<const BuildingReward>
AccessoryIndexRegistrar::WithNextAccessory(const AnyBuildingProperties& properties, bool registerUsage) {
    const int index = GetNextAccessoryIndex(properties);
    if (registerUsage) {
        // This usage isn't tied to the reward's lifetime; it counts until someone deregisters the
        // same index under the same baseKey.
        RegisterAccessoryIndexUsage(properties.baseKey, index);
    }
    return std::make_shared<const BuildingReward>(properties, index);
}

} // namespace vtl
