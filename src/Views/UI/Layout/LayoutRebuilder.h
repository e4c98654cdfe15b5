#pragma once

#include "Engine/Base/Subscriber.h"
#include "Engine/Interface/RebuildRegistry.h"

namespace vtl {

// For a view that measures its children: enabled when it opens, it brings the first layout pass forward if needed.
class LayoutRebuilder : public engine::Subscriber, public engine::IRebuildElement {
public:
    void Enable();
    void Disable();
    void EnsureLayout() const;

    void Rebuild(engine::RebuildStage stage) override;

private:
    bool _hasRebuiltLayout = false;
};

} // namespace vtl
