#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <string_view>

namespace vtl {

class IBuildingPropertiesList;

// A reward in the save. The looks of its buildings are not kept: they are chosen anew.
StorageDictionary Serialize(const Reward& reward);
// Empty for a missing key. Buildings that the list doesn't know any more are left out, with a warning.
Reward GetReward(const StorageDictionary& storage, std::string_view key, const IBuildingPropertiesList& buildings);

} // namespace vtl
