#pragma once

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Scene/Component.h"
#include "Model/Core/HUD/HUDRegions.h"

#include <cstddef>
#include <optional>
#include <vector>

namespace vtl {

class HUDRegion;

// A place of a HUD where buttons gather, in the order of its regions. A layout group beside it arranges them.
class HUDSlot : public engine::Component {
public:
    FIELDS(engine::Component, _regions)

    bool Takes(HUDRegionType type) const { return GetRank(type) < _regions.size(); }
    void Insert(HUDRegion& child);

private:
    std::size_t GetRank(HUDRegionType type) const;

    std::vector<HUDRegionType> _regions;
};

// Columns of buttons that never take more than their share of the screen. If there are more buttons than places, the
// first ones stay, and the last place gets a button that turns through the others.
class HUDTray : public engine::LayoutGroup {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::LayoutGroup, TurnPage)

    void TurnPage();
    void TurnTo(const engine::SceneObject& button);

    void ArrangeLayout(engine::Axis axis) override;

protected:
    engine::LayoutSizes Measure(engine::Axis) override { return {}; }

private:
    std::vector<engine::RectTransform*> GetButtons() const; // that want to be seen
    int GetPlaceCount() const { return _rows * _columns; }
    int GetPageSize() const { return GetPlaceCount() - _staying - 1; }
    void Put(engine::RectTransform& button, engine::Axis axis, std::optional<int> place) const;

    engine::Vector2 _cellSize{90, 96};
    int _rows = 5, _columns = 2;
    int _staying = 5;
    engine::Ref<engine::RectTransform> _moreButton;
    int _page = 0;
};

} // namespace vtl
