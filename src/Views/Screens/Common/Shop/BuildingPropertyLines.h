#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <memory>
#include <optional>
#include <vector>

namespace engine {
struct Sprite;
}

namespace vtl {

class AnyBuilding;
class TimingProcess;
struct AnyBuildingProperties;

// One thing that a building gives or needs, as of now. A text that doesn't apply is missing.
struct BuildingPropertyLine {
    LocalizedString nameText;
    std::shared_ptr<const engine::Sprite> icon;
    bool isExperience = false;

    LocalizedString amountText;  // without it the line isn't shown
    LocalizedString upgradeText; // what the next level adds
    LocalizedString boostText;   // what landmarks add
    std::shared_ptr<TimingProcess> timingProcess;
    bool isActive = true;
};

// The figures of a building, or those with which one of that kind will begin its work.
class BuildingPropertyLines {
public:
    // The building may be null; then the level is that at which it will begin. Only a new one tells its reward.
    BuildingPropertyLines(std::shared_ptr<AnyBuilding> building, const AnyBuildingProperties& kind,
                          BuildingObtainSource source, bool isNewBuilding = true, int level = 0);

    const std::shared_ptr<AnyBuilding>& GetBuilding() const { return _building; }
    const std::vector<BuildingProperty>& GetProperties() const { return _properties; } // in the order to show them

    std::optional<BuildingPropertyLine> TryGetPropertyLine(BuildingProperty property) const;

private:
    std::shared_ptr<AnyBuilding> _building;
    const AnyBuildingProperties& _kind;
    BuildingObtainSource _source;
    int _level;
    std::vector<BuildingProperty> _properties;
};

} // namespace vtl
