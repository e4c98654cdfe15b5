#pragma once

#include "Engine/Base/Math.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Views/World/BuildingComponents/BuildingViewComponent.h"

namespace vtl {

class BuildingPreview;
class BuildingUnderlay;
class MissingRequirementBalloon;

// An event may give its buildings the templates of any others of their type. This adds what those lack, before the view
// is initialized.
void AddEventIslandViewComponents(engine::SceneObject& view);

// The balloon that asks for oxygen or power.
class EventIslandRequirementsBuildingViewComponent : public BuildingViewComponent {
public:
    bool TryInitialize(AnyBuilding& building, const BuildingViewComponentDependencies& dependencies) override;

    MissingRequirementBalloon* GetMissingRequirementBalloon() const; // null if none is there

private:
    void ToggleBalloon();

    AnyBuilding* _building = nullptr;
    GridTileIconManager* _icons = nullptr;
};

// Tells how much more oxygen a generator could give.
class OxygenGeneratorViewComponent : public BuildingViewComponentFor<EventIslandOxygenGeneratorBuilding> {
protected:
    void Initialize(EventIslandOxygenGeneratorBuilding& generator,
                    const BuildingViewComponentDependencies& dependencies) override;

private:
    void UpdateIcon();

    GridTileIconManager* _icons = nullptr;
};

// Shows how far a generator reaches: under the magnifying glass, and while something is placed to which that matters.
class PowerGeneratorViewComponent : public BuildingViewComponentFor<EventIslandPowerGeneratorBuilding> {
public:
    static constexpr engine::Color ActivePowerUnderlayColor{1, 0.99f, 0.02f, 0.7f};
    static constexpr engine::Color InactivePowerUnderlayColor{0.7f, 0.7f, 0.7f, 0.5f};

    bool IsShowingRange() const;

protected:
    void Initialize(EventIslandPowerGeneratorBuilding& generator,
                    const BuildingViewComponentDependencies& dependencies) override;

private:
    void UpdateUnderlay();
    void OnPlacing(const BuildingPreview* preview); // null when that ends

    engine::Ref<BuildingUnderlay> _powerUnderlay;
    bool _mattersToPreview = false;
};

} // namespace vtl
