#pragma once

namespace vtl {

class BuildingPropertiesList;

// The last level up to the player's that brought anything to the shop. Only what came with it counts as new.
int GetNewestUnlockLevel(const BuildingPropertiesList& buildings, int playerLevel);

} // namespace vtl
