#pragma once

#include "Model/Core/Input/InputFilters.h"

namespace vtl {

class IGridObject;

// Decides which objects of an island may be touched.
class IBuildingInputFilter : public virtual IInputFilter {
public:
    virtual bool CanInteractWithGrid() const = 0; // although the island's input is disabled
    virtual bool CanInteractWithBuilding(IGridObject& object) const = 0;
};

} // namespace vtl
