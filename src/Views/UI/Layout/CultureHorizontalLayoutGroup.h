#pragma once

#include "Engine/Interface/LayoutGroup.h"

namespace vtl {

// A row that runs in the direction in which the player reads, as of the moment it is switched on.
class CultureHorizontalLayoutGroup : public engine::HorizontalLayoutGroup {
protected:
    void OnEnabled() override;
};

} // namespace vtl
