/*
 * Declares a tutorial that is moved on by dismissed texts alone and needs a pair of homes, which
 * is sought both before the start and when an island opens.
 */
#pragma once

#include "Engine/Base/Ref.h"
#include "Model/Tutorials/Tutorial.h"

namespace vtl {

class AnyBuilding;

ENUM(BuildingVariationsTutorialState, None, FoundNewFeature, LooksIdentical, ButItsNot, TakeACloserLook, NowCompare,
     SpotTheDifferences, MultipleVariations, DiscoverThemAll)

// Compares two homes of one kind that differ in their looks.
class BuildingVariationsTutorial : public StateTutorial<BuildingVariationsTutorialState> {
public:
    using StateTutorial::StateTutorial;

    // Either may be null.
    AnyBuilding* GetBuildingA() const { return _buildingA.Get(); }
    AnyBuilding* GetBuildingB() const { return _buildingB.Get(); }

    void TextDismissed() override { AdvanceOrFinishAfter(TutorialState::DiscoverThemAll); }

protected:
    // The base check must come first, because FindBuildings uses the current island without
    // testing it for null.
    bool HasMetHardStartRequirements() override { return Tutorial::HasMetHardStartRequirements() && FindBuildings(); }
    void OnIslandOpened(BuildableIsland& island) override;

private:
    bool FindBuildings();

    engine::Ref<AnyBuilding> _buildingA, _buildingB;
};

} // namespace vtl
