#pragma once

#include "Definitions/Roads/RoadType.h"
#include "Foundation/Grid/GridIndex.h"
#include "Model/Core/Input/InputFilters.h"

namespace vtl {

// Decides what the player may do while drawing roads.
class IRoadBuilderInputFilter : public virtual IInputFilter {
public:
    virtual bool CanInteractWithIndex(GridIndex tile, RoadType roadType) const = 0;
    virtual bool CanCancelChanges() const = 0;
    virtual bool CanApplyChanges() const = 0;
};

} // namespace vtl
