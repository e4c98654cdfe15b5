#pragma once

#include "Engine/Interface/LayoutGroup.h"

namespace vtl {

// Mirrors the canvas beside it if the player reads from the right, as of the moment it is switched on.
class CultureCanvas final : public engine::Component {
protected:
    void OnEnabled() override;
};

// For rows over the island, whose canvas is never mirrored: it runs in the direction in which the player reads, as of
// the moment it is switched on. Everywhere else a HorizontalLayoutGroup does so, too.
class CultureHorizontalLayoutGroup : public engine::HorizontalLayoutGroup {
protected:
    void OnEnabled() override;
};

} // namespace vtl
