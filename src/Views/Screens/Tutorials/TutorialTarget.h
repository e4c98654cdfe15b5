#pragma once

#include "Engine/Base/Math.h"
#include "Foundation/Grid/GridArea.h"

#include <functional>
#include <optional>
#include <vector>

namespace engine {
class RectTransform;
}

namespace vtl {

class BaseIslandView;
class IGridObject;

// Something that mask and pointers follow, whichever camera shows it.
class TutorialTarget {
public:
    // Corners without a dent between them, counter-clockwise.
    using Outline = std::vector<engine::Vector2>;

    TutorialTarget() = default;
    TutorialTarget(const engine::RectTransform& element);
    TutorialTarget(const BaseIslandView& island, const GridArea& area);
    TutorialTarget(const BaseIslandView& island, const IGridObject& object);            // with all that hangs over it
    TutorialTarget(const BaseIslandView& island, const engine::RectTransform& overlay); // such as a balloon

    // All are empty while it isn't there.
    std::optional<engine::Rect> FindOnScreen() const;
    std::optional<engine::Rect> FindIn(const engine::RectTransform& element) const; // in its own space
    Outline FindOutlineIn(const engine::RectTransform& element) const;

private:
    std::function<std::vector<engine::Vector2>()> _findOnScreen; // its corners, or points all over it
};

} // namespace vtl
