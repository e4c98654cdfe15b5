#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <concepts>
#include <string_view>

namespace vtl {

class IBuildingPropertiesList;

// A reward in the save. The looks of its buildings are not kept: they are chosen anew.
StorageDictionary SerializeReward(const Reward& reward);
// Only for rewards themselves, not for all that turns into one.
template <std::same_as<Reward> T>
StorageDictionary Serialize(const T& reward) {
    return SerializeReward(reward);
}

// Buildings that the list doesn't know any more are left out, with a warning.
Reward ReadReward(StorageDictionary stored, const IBuildingPropertiesList& buildings);
// Empty for a missing key.
Reward GetReward(const StorageDictionary& storage, std::string_view key, const IBuildingPropertiesList& buildings);

} // namespace vtl
