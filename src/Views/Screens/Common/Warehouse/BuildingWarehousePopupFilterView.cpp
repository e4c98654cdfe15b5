/*
 * Keeps the filter, sort and reset buttons, two fold-out panels and the toggles in step with one
 * BuildingFilter. A click on a toggle changes the filter, and its FilterChangedEvent leads to
 * Refresh, which draws buttons and toggles from the filter again. The choices live in the filter
 * alone; the view itself remembers just which panel is open.
 */
#include "Views/Screens/Common/Warehouse/BuildingWarehousePopupFilterView.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void BuildingFilterToggleView::OnCreated() {
    engine::Ref<engine::Button>(GetObject().GetComponent<engine::Button>())
        ->ClickedEvent.Subscribe(this, &BuildingFilterToggleView::OnClicked);
}

void BuildingFilterToggleView::Show(BuildingFilter& filter) {
    // A click uses this pointer unchecked, so Show has to run before the toggle can be clicked.
    _filter = &filter;
    _look->SetActive(IsSelected(filter));
    // A selected toggle stays visible even when it could find nothing, so that the player can
    // still take the choice back.
    GetObject().SetActive(IsSelected(filter) || IsClickable(filter));
}

bool SurfaceTypeBuildingFilterToggleView::IsSelected(const BuildingFilter& filter) const {
    // The types are bit flags, and one shared bit is enough: allowed flags 6 and a _surfaceType of
    // 2 share a bit, 6 and 1 don't.
    return (filter.GetAllowedSurfaceTypes() & _surfaceType) != SurfaceType::None;
}

bool SurfaceTypeBuildingFilterToggleView::IsClickable(const BuildingFilter& filter) const {
    return (filter.GetFilterableSurfaceTypes() & _surfaceType) != SurfaceType::None;
}

void SurfaceTypeBuildingFilterToggleView::Choose(BuildingFilter& filter) const {
    IsSelected(filter) ? filter.RemoveAllowedSurfaceType(_surfaceType) : filter.AddAllowedSurfaceType(_surfaceType);
}

bool BuildingTypeBuildingFilterToggleView::IsSelected(const BuildingFilter& filter) const {
    return (filter.GetAllowedBuildingTypes() & _buildingType) != BuildingType::None;
}

bool BuildingTypeBuildingFilterToggleView::IsClickable(const BuildingFilter& filter) const {
    return (filter.GetFilterableBuildingTypes() & _buildingType) != BuildingType::None;
}

void BuildingTypeBuildingFilterToggleView::Choose(BuildingFilter& filter) const {
    IsSelected(filter) ? filter.RemoveAllowedBuildingType(_buildingType) : filter.AddAllowedBuildingType(_buildingType);
}

void BuildingWarehousePopupFilterView::Initialize(BuildingFilter& filter) {
    // Without this the view would go on listening to the former filter, which therefore still has
    // to be alive here.
    if (_filter) {
        _filter->FilterChangedEvent.Unsubscribe(this, &BuildingWarehousePopupFilterView::Refresh);
    }
    _filter = &filter;
    filter.FilterChangedEvent.Subscribe(this, &BuildingWarehousePopupFilterView::Refresh);
    // Set directly, not through SetState, because the panels are to vanish at once. Refresh reads
    // it for the button styles.
    _state = State::Hidden;
    _filterPanel->HideInstant();
    _sortPanel->HideInstant();
    Refresh();
}

void BuildingWarehousePopupFilterView::TryHideAfterScroll() {
    if (_filterPanel->GetVisibilityState() == VisibilityStatus::Showing ||
        _sortPanel->GetVisibilityState() == VisibilityStatus::Showing) {
        SetState(State::Hidden);
    }
}

void BuildingWarehousePopupFilterView::SetState(State state) {
    // Asking for the open panel closes it: Filter during Filter gives Hidden, while SortBy during
    // Filter swaps the panels. Hidden always stays Hidden.
    _state = state == _state ? State::Hidden : state;
    _filterPanel->Toggle(_state == State::Filter);
    _sortPanel->Toggle(_state == State::SortBy);
    Refresh();
}

void BuildingWarehousePopupFilterView::Refresh() {
    using enum ButtonStyleType;
    // A changed filter wins over an open panel, so the button tells of it in either case.
    _filterButton->SetStyle(!_filter->FilterIsClear() ? ViewOptions_Filter_Changed
                            : _state == State::Filter ? ViewOptions_Filter_Selected
                                                      : ViewOptions_Filter);
    _sortButton->SetStyle(!_filter->SortingIsClear() ? ViewOptions_Sort_Changed
                          : _state == State::SortBy  ? ViewOptions_Sort_Selected
                                                     : ViewOptions_Sort);
    _filterButton->SetInteractable(!_filter->IsEmpty());
    _sortButton->SetInteractable(!_filter->IsEmpty());
    _resetButton->SetInteractable(!_filter->IsClear());

    std::vector<BuildingFilterToggleView*> toggles;
    GetObject().CollectComponents(toggles);
    for (auto* toggle : toggles) {
        toggle->Show(*_filter);
    }
}

} // namespace vtl
