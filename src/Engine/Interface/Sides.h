#pragma once

#include "Engine/Interface/InterfaceElement.h"

namespace engine {

// Where a canvas is mirrored, places change sides, but each text and picture stays as it is. These say otherwise for
// their object and everything below; the nearest one counts.

// A picture of several parts, which stay together as they are.
class KeepsSides final : public InterfaceElement {};

// Pictures that show a direction, such as an arrow to the next page. Texts below it stay as they are.
class ChangesSides final : public InterfaceElement {};

} // namespace engine
