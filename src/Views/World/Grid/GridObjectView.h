#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Grid/GridArea.h"
#include "Views/World/Plings/SpawnedParticles.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <memory>

namespace engine {
class SpriteRenderer;
}

namespace vtl {

class IGridObject;
class IsometricGridView;

// Pictures that stand at a place of the grid, sorted among all others there.
class GridObjectBaseView : public engine::Component, public IRenderedGridObjectView {
public:
    FIELDS(engine::Component, _rendererGroup)

    GridObjectRendererGroup& GetRendererGroup() const final { return *_rendererGroup; }
    engine::SpriteRenderer& GetSpriteRenderer() const;

    void UpdatePosition(GridIndex index, GridSize size); // at the front corner of that tile
    void UpdatePosition(GridPoint point, GridSize size); // on the point itself

protected:
    void Initialize();
    virtual void OnSortingOrderChanged(int sortingOrder);

private:
    engine::Ref<GridObjectRendererGroup> _rendererGroup;
};

// The view of one grid object. It holds that object, and follows it when it is moved or flipped.
class GridObjectView : public GridObjectBaseView {
public:
    IGridObject& GetGridObject() const { return *_gridObject; }
    IsometricGridView& GetIsometricGridView() const { return *_isometricGridView; }

    // Draws it over whatever stands before it, until it moves.
    void BringToFront(bool inFront);

    // The object has left the grid.
    virtual void OnGridObjectViewRemoved();

protected:
    void Initialize(IGridObject& object, IsometricGridView& gridView);
    virtual void OnFlipped(IGridObject& object);

    engine::Vector3 GetLotCenter() const;                           // in the world
    SpawnedParticles& SpawnParticlesOnLot(ParticleType type) const; // they outlive the view

private:
    void OnMoved(IGridObject& object, GridArea from, GridArea to);

    std::shared_ptr<IGridObject> _gridObject;
    engine::Ref<IsometricGridView> _isometricGridView;
};

} // namespace vtl
