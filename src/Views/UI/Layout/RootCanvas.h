#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Interface/InterfaceElement.h"

namespace vtl {

// Stands beside the canvas of a screen and tells those below how large it is.
class RootCanvas : public engine::InterfaceElement {
public:
    float GetScaleFactor() const;
    engine::Vector2 GetCanvasSize() const { return _canvasSize; } // in whole units

    engine::Event<> SizeChangedEvent;

    void OnRectResized() override;

protected:
    void OnEnabled() override { OnRectResized(); }

private:
    engine::Vector2 _canvasSize;
};

// Base of what has to fit itself to the nearest root canvas above, at first and after each change of its size.
class RootCanvasListener : public engine::InterfaceElement {
public:
    RootCanvas* GetRootCanvas() const { return _rootCanvas.Get(); } // null while it is switched off

protected:
    // Derived classes that override these call them too.
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void FitToCanvas() = 0;

private:
    engine::Ref<RootCanvas> _rootCanvas;
};

} // namespace vtl
