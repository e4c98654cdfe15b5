#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Styles/StyleTypes.h"

#include <vector>

namespace vtl {

// The images that show something of the world in the interface, as one. Each may have an animation beside it.
class UIObjectRendererGroup : public engine::Component {
public:
    FIELDS(engine::Component, _renderers)

    void SetMaterial(MaterialType type);
    void SetPaused(bool paused); // at the frame that is shown

private:
    std::vector<engine::Ref<engine::UIImage>> _renderers;
};

} // namespace vtl
