/*
 * Places rectangles on a grid one at a time, each at the first suggested cell where it fits. After
 * every insertion the suggestions are worked out anew from the occupied cells.
 */
#include "Views/Screens/BuildingPacks/DynamicLayoutGrid.h"

#include "Engine/Base/Log.h"

#include <algorithm>

namespace vtl {

DynamicLayoutGrid::Cells DynamicLayoutGrid::InsertElement(Cells size) {
    if (size.u > _maxColumns) {
        engine::Log::Error("Item is too large to fit on the grid: {} > {}", size.u, _maxColumns);
        return {-1, -1};
    }
    const auto hint = std::ranges::find_if(_hints, [&](Cells place) { return IsAvailableSpace(place, size); });
    // The row below everything in use is free, so an element that passed the width check always
    // fits there.
    const Cells place = hint != _hints.end() ? *hint : Cells{0, _last.v + 1};
    for (int cell = 0; cell < size.u * size.v; ++cell) {
        _occupied.insert({place.u + cell % size.u, place.v + cell / size.u});
    }
    _last = {std::max(_last.u, place.u + size.u - 1), std::max(_last.v, place.v + size.v - 1)};
    UpdateHints();
    return place;
}

bool DynamicLayoutGrid::IsAvailableSpace(Cells place, Cells size) const {
    return place.u + size.u <= _maxColumns && std::ranges::none_of(_occupied, [&](Cells cell) {
               return cell.u >= place.u && cell.u < place.u + size.u && cell.v >= place.v && cell.v < place.v + size.v;
           });
}

void DynamicLayoutGrid::UpdateHints() {
    _hints = {{_last.u + 1, 0}};
    if (_last.u > _maxColumns / 2) {
        _hints.push_back({0, _last.v + 1});
    }
    for (int row = 0; row <= _last.v; ++row) {
        // Offers just the first free cell of a row. With 6 columns, a 2x2 at (0, 0) and a 2x1 at
        // (2, 0) leave (2, 1) at distance 2 and (4, 0) at 9, so (2, 1) is tried first.
        Cells gap{0, row};
        while (_occupied.contains(gap)) {
            ++gap.u;
        }
        if (gap.u <= _last.u) {
            _hints.push_back(gap);
        }
    }
    std::ranges::stable_sort(_hints, {}, [middle = _last.u / 2](Cells hint) {
        return (hint.u - middle) * (hint.u - middle) + hint.v * hint.v;
    });
}

} // namespace vtl
