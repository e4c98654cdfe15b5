#pragma once

#include "Model/Tutorials/BuildingTutorial.h"

namespace vtl {

ENUM(WarehouseTutorialState, None, OpenDialog)

// Leads to the warehouse when the first new building has arrived there.
class WarehouseTutorial : public StateTutorial<WarehouseTutorialState> {
public:
    using StateTutorial::StateTutorial;

protected:
    bool HasMetSoftStartRequirements() const override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
};

ENUM(BigWarehouseTutorialState, None, IntroText1, IntroText2, OpenBuilding, BuildingOpened, OpenWarehouse = 6,
     WarehouseOpened1, WarehouseOpened2, FinishText)

// The player puts a building away, and sees how to make room for more.
class BigWarehouseTutorial : public StateTutorial<BigWarehouseTutorialState, BuildingTutorial> {
public:
    static constexpr int BuildingsBuiltThreshold = 10;

    using StateTutorial::StateTutorial;
    void TextDismissed() override;

protected:
    bool HasMetSoftStartRequirements() const override;
    bool BuildingPredicate(const AnyBuilding& building) const override;
    bool CanInteractWithBuildings() const override { return IsIn(TutorialState::OpenBuilding); }
    void OnBegin() override;
    void OnBuildingRemoved(AnyBuilding& building) override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
};

} // namespace vtl
