#pragma once

#include "Foundation/Buildings/BuildingEnums.h"
#include "Views/UI/Widgets/ActivatableBehaviour.h"
#include "Views/UI/Widgets/BadgeView.h"

namespace vtl {

class IBuildingsManager;

// How many kinds of buildings of some types the player hasn't seen in the shop yet. Its `badge` lies below its object.
class BuildingsCountBadge : public ActivatableBehaviour {
public:
    FIELDS(ActivatableBehaviour, _badge, _buildingType)

    template <std::derived_from<engine::Subscriber> Manager>
    void Initialize(Manager& buildingsManager) {
        Deinitialize();
        _buildingsManager = &buildingsManager;
        Show();
    }
    void Deinitialize();
    void SetBuildingType(BuildingType types) { _buildingType = types; } // before it is initialized

protected:
    void ShowInternal() override;
    void HideInternal() override;

private:
    void UpdateBadge();

    engine::Ref<BadgeView> _badge;
    BuildingType _buildingType = BuildingType::All;
    engine::Ref<IBuildingsManager> _buildingsManager;
};

} // namespace vtl
