#pragma once

#include "Engine/Interface/RectTransform.h"

namespace engine {

// Base of the components that live in a rectangle.
class InterfaceElement : public Component {
public:
    // Adds one if the object has none.
    RectTransform& GetRectTransform() const;
    Canvas* GetCanvas() const { return GetRectTransform().GetCanvas(); }

    // The element got another size. Also comes to inactive elements.
    virtual void OnRectResized() {}
    // A canvas group above this element changed, or came or went.
    virtual void OnCanvasGroupChanged() {}

protected:
    // The canvas has to look anew at which elements it draws, and how.
    void NotifyCanvas() const;
    // The layout around the element is made anew before the next frame is drawn.
    void RequestLayout() const;

    // For the setters of the element: only a new value changes anything.
    template <class T>
    void Set(T& field, T value) {
        if (field != value) {
            field = std::move(value);
            OnSettingChanged();
        }
    }
    virtual void OnSettingChanged() {}

private:
    mutable RectTransform* _rect = nullptr;
};

} // namespace engine
