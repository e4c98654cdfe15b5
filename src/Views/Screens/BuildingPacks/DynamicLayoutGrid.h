#pragma once

#include <compare>
#include <set>
#include <vector>

namespace vtl {

// A grid of fixed width and open height, which fills the gaps that are nearest to its upper middle first.
class DynamicLayoutGrid {
public:
    struct Cells {
        int u = 0, v = 0; // across and down

        auto operator<=>(const Cells&) const = default;
    };

    explicit DynamicLayoutGrid(int maxColumns) : _maxColumns(maxColumns) {}

    Cells InsertElement(Cells size); // its upper left cell; (-1, -1), after an error in the log, if it is too wide
    Cells GetCurrentSize() const { return {_last.u + 1, _last.v + 1}; }

private:
    bool IsAvailableSpace(Cells place, Cells size) const;
    void UpdateHints();

    int _maxColumns;
    Cells _last; // the largest column and row in use
    std::set<Cells> _occupied;
    std::vector<Cells> _hints{Cells()};
};

} // namespace vtl
