#pragma once

#include "Model/World/Warehouse/BuildingFilter.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

#include <vector>

namespace vtl {

// One choice of the filter panel, made with the button beside it. It shows whether it is made, and hides while it could
// find nothing.
class BuildingFilterToggleView : public engine::Component {
public:
    FIELDS(engine::Component, _look)

    void Show(BuildingFilter& filter);

protected:
    void OnCreated() override;

    virtual bool IsSelected(const BuildingFilter& filter) const = 0;
    virtual bool IsClickable(const BuildingFilter& filter) const = 0;
    virtual void Choose(BuildingFilter& filter) const = 0;

private:
    void OnClicked() { Choose(*_filter); }

    engine::Ref<ToggleSpriteSwapper> _look;
    BuildingFilter* _filter = nullptr;
};

class SurfaceTypeBuildingFilterToggleView final : public BuildingFilterToggleView {
public:
    FIELDS(BuildingFilterToggleView, _surfaceType)

private:
    bool IsSelected(const BuildingFilter& filter) const override;
    bool IsClickable(const BuildingFilter& filter) const override;
    void Choose(BuildingFilter& filter) const override;

    SurfaceType _surfaceType = SurfaceType::None;
};

class BuildingTypeBuildingFilterToggleView final : public BuildingFilterToggleView {
public:
    FIELDS(BuildingFilterToggleView, _buildingType)

private:
    bool IsSelected(const BuildingFilter& filter) const override;
    bool IsClickable(const BuildingFilter& filter) const override;
    void Choose(BuildingFilter& filter) const override;

    BuildingType _buildingType = BuildingType::None;
};

class SortByBuildingFilterView final : public BuildingFilterToggleView {
public:
    FIELDS(BuildingFilterToggleView, _sortingType)

private:
    bool IsSelected(const BuildingFilter& filter) const override {
        return filter.GetCurrentSortingType() == _sortingType;
    }
    bool IsClickable(const BuildingFilter&) const override { return true; }
    void Choose(BuildingFilter& filter) const override { filter.SetSortingType(_sortingType); }

    SortingType _sortingType = SortingType::None;
};

// The buttons to filter, sort and reset the cards of a warehouse, with the two panels that they fold out.
class BuildingWarehousePopupFilterView : public engine::Component {
public:
    FIELDS(engine::Component, _filterButton, _sortButton, _resetButton, _filterPanel, _sortPanel)
    METHODS(engine::Component, OnFilterClicked, OnSortClicked, OnResetClicked)

    void Initialize(BuildingFilter& filter); // which has to outlive it
    void TryHideAfterScroll();

private:
    enum class State { Hidden, Filter, SortBy };

    void OnFilterClicked() { SetState(State::Filter); }
    void OnSortClicked() { SetState(State::SortBy); }
    void OnResetClicked() { _filter->ResetAll(); }

    void SetState(State state); // the same again hides it
    void Refresh();

    engine::Ref<VTLButton> _filterButton, _sortButton, _resetButton;
    engine::Ref<VisibilityStateMachine> _filterPanel, _sortPanel;

    BuildingFilter* _filter = nullptr;
    State _state = State::Hidden;
};

} // namespace vtl
