#pragma once

#include "Engine/Base/Math.h"
#include "Foundation/Grid/GridArea.h"

#include <array>
#include <functional>
#include <optional>

namespace engine {
class RectTransform;
}

namespace vtl {

class BaseIslandView;
class IGridObject;

// Something that mask and pointers follow, whichever camera shows it.
class TutorialTarget {
public:
    TutorialTarget() = default;
    TutorialTarget(const engine::RectTransform& element);
    TutorialTarget(const BaseIslandView& island, const GridArea& area);
    TutorialTarget(const BaseIslandView& island, const IGridObject& object);            // its picture
    TutorialTarget(const BaseIslandView& island, const engine::RectTransform& overlay); // such as a balloon

    // Both are empty while it isn't there.
    std::optional<engine::Rect> FindOnScreen() const { return _findOnScreen ? _findOnScreen() : std::nullopt; }
    std::optional<engine::Rect> FindIn(const engine::RectTransform& element) const; // in its own space
    // Its corners within such a rectangle, counter-clockwise: those of the rectangle, unless it lies on the ground.
    std::array<engine::Vector2, 4> GetCorners(const engine::Rect& bounds) const;

private:
    std::optional<GridSize> _tiles;
    std::function<std::optional<engine::Rect>()> _findOnScreen;
};

} // namespace vtl
