#pragma once

#include "Definitions/Tutorials/TutorialType.h"

#include <map>

namespace vtl {

class BuildingPropertiesList;
class PropertyDictionary;
struct BuildingProperties;

struct TutorialProperties {
    bool enabled = false;
    int level = 0;                                          // of the player, for those that wait for one
    const BuildingProperties* buildingProperties = nullptr; // for those in which a building is bought
};

// Has a section for each tutorial, named like its type.
class TutorialManagerProperties {
public:
    TutorialManagerProperties(const PropertyDictionary& section, const BuildingPropertiesList& buildings);

    const TutorialProperties& Get(TutorialType type) const { return _tutorials.at(type); }

private:
    std::map<TutorialType, TutorialProperties> _tutorials;
};

} // namespace vtl
