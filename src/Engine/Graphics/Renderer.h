#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/RenderQueue.h"
#include "Engine/Scene/SceneObject.h"

#include <memory>

namespace engine {

class DrawList;

// From back to front.
ENUM(SortingLayer, Background, Roads, GridObjects, BuildingPreview, UI)

// Base of all components that draw. While it is active and enabled, every camera that shows its object's layer calls
// Draw: by sorting layer, then by order, then from far to near along the z axis. What is equal in all this keeps its
// order.
class Renderer : public Component {
public:
    FIELDS(Component, _sortingLayer, _sortingOrder, _material)

    SortingLayer GetSortingLayer() const { return _sortingLayer; }
    int GetSortingOrder() const { return _sortingOrder; }
    void SetSortingLayer(SortingLayer layer) {
        _sortingLayer = layer;
        MarkChanged();
    }
    void SetSortingOrder(int order) {
        _sortingOrder = order;
        MarkChanged();
    }

    // Cameras that don't show it leave this renderer out.
    virtual ObjectLayer GetLayer() const { return GetObject().GetLayer(); }

    // Never null. Shared with others unless it was made for this renderer.
    const std::shared_ptr<Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<Material> material);
    // A copy that only this renderer draws with, made when it is asked for first.
    Material& GetOwnMaterial();

    // Sprites have nothing to do here: their triangles are kept in the DrawList.
    virtual void Draw(RenderQueue& queue) {}

protected:
    virtual void MarkChanged() {}
    DrawList* GetDrawList() const { return _drawList; } // null while it isn't shown
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class DrawList;

    SortingLayer _sortingLayer = SortingLayer::Background;
    int _sortingOrder = 0;
    std::shared_ptr<Material> _material = Material::Get(Shading::Alpha);
    bool _ownsMaterial = false;
    DrawList* _drawList = nullptr;
    std::size_t _place = 0; // in that list
};

} // namespace engine
