#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Interface/Collider.h"
#include "Engine/Scene/Component.h"

namespace vtl {

// Something on the world map that clouds cover until it is visible.
class WorldMapObjectView : public engine::Component {
public:
    FIELDS(engine::Component, _cloudArea)

    engine::Event<WorldMapObjectView&, bool> IsVisibleChangedEvent;

    bool IsVisible() const { return _isVisible; }
    virtual void SetVisible(bool isVisible) {
        _isVisible = isVisible;
        IsVisibleChangedEvent.Raise(*this, isVisible);
    }
    engine::Rect GetCloudArea() const { return _cloudArea->GetBounds(); } // the clouds in there belong to it

private:
    engine::Ref<engine::Collider> _cloudArea;
    bool _isVisible = false;
};

} // namespace vtl
