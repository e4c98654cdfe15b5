#pragma once

#include "Engine/Interface/PointerEvents.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Views/World/Grid/GridObjectView.h"
#include "Views/World/Tiles/GridTileViewDependencies.h"

namespace engine {
class Collider;
}

namespace vtl {

class BuildingPulseAnimation;
class BuildingScaleAnimation;
class BuildingUnderlay;

// The view of anything on the grid but a road. It hands the player's finger to its object, and hides under the
// magnifying glass if that may. Its template is made of one in content/templates/tiles.
class GridTileView : public GridObjectView {
public:
    static constexpr float LongPressDelay = 0.35f; // in seconds

    void VisitFields(engine::FieldBinder& binder) override;

    virtual void Initialize(IGridObject& tile, const GridTileViewDependencies& dependencies,
                            const GridTileViewIslandViewDependencies& islandDependencies);

    bool IsHidden() const { return _isHidden; } // by the magnifying glass
    void UpdateHidden();
    void SetHidden(bool hidden); // until the glass is used again

    void PulseColor(engine::Color color, float duration);
    void PlayScaleAnimation();

    virtual bool IsTouchable() const { return true; }
    // With a collider that is switched on.
    bool CoversPoint(engine::Vector2 worldPoint) const;
    bool SurroundsPoint(engine::Vector2 worldPoint) const;
    virtual void PointerClick(engine::PointerEvent& event) { OnPressed(); }
    virtual void PointerDown(engine::PointerEvent& event);
    virtual void PointerUp(engine::PointerEvent& event);
    virtual void PointerDrag(engine::PointerEvent& event);
    void OnPressed();

protected:
    virtual void OnHiddenChanged(bool hidden);

    // The first component of that class on or below its object; an error if the template has none.
    template <class T>
    T& GetPart() const {
        if (T* part = GetObject().template GetComponentInChildren<T>()) {
            return *part;
        }
        engine::FailMissingComponent(GetObject(), typeid(T).name());
    }

    void SetVeiled(bool isVeiled);
    engine::Callback<> GetPressCallback() { return {this, &GridTileView::OnPressed}; } // for its icons
    const GridTileViewDependencies& GetDependencies() const { return *_dependencies; }
    engine::SceneObject& GetPlingParent() const { return *_plingParent; }

private:
    bool HasCollider(bool (engine::Collider::*meets)(engine::Vector2) const, engine::Vector2 worldPoint) const;
    bool CanHide() const;
    void OnLongPressed();
    void CancelLongPress();

    engine::Ref<BuildingPulseAnimation> _pulseAnimation;
    engine::Ref<BuildingScaleAnimation> _scaleAnimation;
    engine::OptionalRef<BuildingUnderlay> _magnifyingGlassUnderlay;
    const GridTileViewDependencies* _dependencies = nullptr;
    engine::Ref<engine::SceneObject> _plingParent;
    bool _isHidden = false;
};

// An ornament of the island itself.
class DecorBuildingView : public GridTileView {
protected:
    void OnHiddenChanged(bool hidden) override;
};

} // namespace vtl
