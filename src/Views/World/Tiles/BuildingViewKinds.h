/*
 * Specialises BuildingView for homes, workplaces, stations and fences. The occupied kinds share
 * one base, which gets the property it counts and the icon it warns with through its constructor,
 * and asks its subclasses for the vacancy test and the count event. The station builds on the
 * workplace kind and adds its own answer to hiding. The fence stands apart from these and
 * overrides what happens when an object is flipped.
 */
#pragma once

#include "Views/World/Tiles/BuildingView.h"

namespace vtl {

// A home or a place of work. It tells when people come and go, and warns while it has room for more.
class OccupiedBuildingView : public BuildingView {
public:
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

protected:
    // Neither member has a default, so a subclass must choose the property and the icon together,
    // as they describe the same occupants.
    OccupiedBuildingView(BuildingProperty occupants, GridTileIconType warning)
        : _occupants(occupants),
          _warning(warning) {}

    virtual bool HasVacancies() const = 0;
    // The reference isn't const, so handlers can be added through it although the method itself is
    // const.
    virtual engine::Event<int, int>& GetCountChangedEvent() const = 0;

    void OnStateChanged(AnyBuilding& building, BuildingState state) override;
    void OnStatsChanged(BuildingProperty property) override;

private:
    // Its two ints match those of the event that GetCountChangedEvent returns.
    void OnCountChanged(int count, int difference);
    void UpdateWarning();
    bool HasRoomForPlings() const;

    BuildingProperty _occupants;
    GridTileIconType _warning;
};

class ResidentialBuildingView : public OccupiedBuildingView {
public:
    ResidentialBuildingView() : OccupiedBuildingView(BuildingProperty::People, GridTileIconType::NoResidentsBalloon) {}

protected:
    bool HasVacancies() const override;
    engine::Event<int, int>& GetCountChangedEvent() const override;
};

class CommercialBuildingView : public OccupiedBuildingView {
public:
    CommercialBuildingView()
        : OccupiedBuildingView(BuildingProperty::Employees, GridTileIconType::NoEmployeesBalloon) {}

protected:
    bool HasVacancies() const override;
    engine::Event<int, int>& GetCountChangedEvent() const override;
};

// Its train can be seen only while it can.
class TrainStationBuildingView : public CommercialBuildingView {
public:
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

protected:
    void OnHiddenChanged(bool hidden) override;

private:
    void OnGridObjectToggled(IGridObject& object, bool hidden);
    void UpdateTrain();
};

class FenceBuildingView : public BuildingView {
public:
    void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                    const GridTileViewIslandViewDependencies& islandDependencies) override;

protected:
    void OnFlipped(IGridObject& object) override;

private:
    void UpdateConnections();
};

} // namespace vtl
