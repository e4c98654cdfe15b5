#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

#include <vector>

namespace vtl {

class PropertyDictionary;

// Whether a finished building brings experience, by the way in which the player obtained it.
class BuildingXpSourcesProperties {
public:
    explicit BuildingXpSourcesProperties(const PropertyDictionary& section);

    bool ShouldAwardXP(BuildingObtainSource source) const;

private:
    std::vector<BuildingObtainSource> _awardingSources;
};

} // namespace vtl
