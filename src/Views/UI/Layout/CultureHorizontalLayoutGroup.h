#pragma once

#include "Engine/Interface/LayoutGroup.h"

namespace vtl {

// Mirrors the canvas beside it if the player reads from the right, as of the moment it is switched on.
class CultureCanvas final : public engine::Component {
protected:
    void OnEnabled() override;
};

// A row that runs in the direction in which the player reads, as of the moment it is switched on. On a mirrored canvas
// all rows do; this one also does elsewhere, such as over the island.
class CultureHorizontalLayoutGroup : public engine::HorizontalLayoutGroup {
protected:
    void OnEnabled() override;
};

} // namespace vtl
