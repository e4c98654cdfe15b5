/*
 * Both kinds of mask mark their canvas as changed here; without a canvas nothing happens.
 */
#include "Engine/Interface/Masks.h"

#include "Engine/Interface/Canvas.h"

namespace engine {

void RectMask::Notify() {
    if (Canvas* canvas = GetCanvas()) {
        canvas->MarkElementsChanged();
    }
}

void Mask::Notify() {
    if (Canvas* canvas = GetCanvas()) {
        canvas->MarkElementsChanged();
    }
}

} // namespace engine
