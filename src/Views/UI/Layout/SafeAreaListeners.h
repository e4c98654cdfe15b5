#pragma once

#include "Engine/Interface/Geometry.h"
#include "Foundation/SceneObjects/LayoutRectExtensions.h"
#include "Views/UI/Layout/RootCanvas.h"

namespace vtl {

// Base of what keeps its object away from notches, at the edges that it is told to. Needs a RootCanvas above.
class SafeAreaListener : public RootCanvasListener {
public:
    FIELDS(RootCanvasListener, _isActive, _left, _right, _top, _bottom, _margin)

    // While it is off, the whole screen counts as safe.
    void Toggle(bool isActive) { Set(_isActive, isActive); }
    void ToggleLeft(bool enable) { Set(_left, enable); }
    void ToggleRight(bool enable) { Set(_right, enable); }
    void ToggleTop(bool enable) { Set(_top, enable); }
    void ToggleBottom(bool enable) { Set(_bottom, enable); }
    void UpdateSafeArea();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnSettingChanged() override;
    void FitToCanvas() override { UpdateSafeArea(); }

    virtual void ApplySafeArea(const engine::RectOffset& offsets) = 0;

private:
    bool _isActive = true;
    bool _left = true, _right = true, _top = true, _bottom = true;
    engine::RectOffset _margin; // what it keeps from the edges anyway, so that only the rest is added
};

// Makes its stretched rectangle the safe area.
class SafeAreaRect final : public SafeAreaListener {
public:
    engine::Event<> MarginsChangedEvent;

    const RectOffsetFloat& GetAdjustedSafeAreaMargins() const { return _adjustedSafeAreaMargins; }

private:
    void ApplySafeArea(const engine::RectOffset& offsets) override;

    RectOffsetFloat _adjustedSafeAreaMargins;
};

// The same with a padding; or the other way round, for a background that reaches out of the safe area again.
class SafeAreaOffset final : public SafeAreaListener {
public:
    FIELDS(SafeAreaListener, _padding, _addSafeAreaToPadding)

private:
    void ApplySafeArea(const engine::RectOffset& offsets) override;

    engine::RectOffset _padding;
    bool _addSafeAreaToPadding = true;
};

// Sets the padding of the layout group beside it.
class SafeAreaSpacing final : public SafeAreaListener {
public:
    FIELDS(SafeAreaListener, _padding)

private:
    void ApplySafeArea(const engine::RectOffset& offsets) override;

    engine::RectOffset _padding;
};

// Widens the padding of the recycling list beside it: cards pass under the notch, but never rest there.
class RecyclerScrollRectSafeAreaHandler final : public SafeAreaListener {
private:
    void ApplySafeArea(const engine::RectOffset& offsets) override;
};

} // namespace vtl
