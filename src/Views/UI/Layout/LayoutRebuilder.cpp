/*
 * Remembers whether a layout pass has finished since it was enabled, so that EnsureLayout forces
 * one just when none has. Disable forgets this, and the next opening starts anew.
 */
#include "Views/UI/Layout/LayoutRebuilder.h"

namespace vtl {

void LayoutRebuilder::Enable() {
    engine::RebuildRegistry::Get().Register(this);
}

void LayoutRebuilder::Disable() {
    engine::RebuildRegistry::Get().Unregister(this);
    _hasRebuiltLayout = false;
}

void LayoutRebuilder::EnsureLayout() const {
    auto& registry = engine::RebuildRegistry::Get();
    // During a pass it must not start another from within.
    if (!_hasRebuiltLayout && !registry.IsRebuildingLayout()) {
        registry.UpdateCanvases();
    }
}

void LayoutRebuilder::Rebuild(engine::RebuildStage stage) {
    _hasRebuiltLayout = _hasRebuiltLayout || stage == engine::RebuildStage::PostLayout;
}

} // namespace vtl
