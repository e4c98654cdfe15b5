#pragma once

#include "Engine/Base/Polygon.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Mesh.h"
#include "Engine/Interface/InterfaceElement.h"

#include <memory>
#include <vector>

namespace engine {

// A component beside a graphic that changes its finished mesh. They come in the order in which they stand on the
// object.
class IMeshModifier {
public:
    virtual ~IMeshModifier() = default;
    virtual void ModifyMesh(Mesh& mesh) = 0;
};

// Three vertices for each triangle, as mesh modifiers like to read and write them.
std::vector<Vertex> GetTriangles(const Mesh& mesh);
void SetTriangles(Mesh& mesh, const std::vector<Vertex>& triangles);

// Something visible in a rectangle. Derived classes build its mesh in the object's own space.
class Graphic : public InterfaceElement {
public:
    FIELDS(InterfaceElement, _color, _material, _isRaycastTarget, _isMaskable)

    static constexpr std::size_t MaxVertices = 65000;

    Color GetColor() const { return _color; }
    void SetColor(Color color);
    // Multiplied on top, for passing states such as a pressed button.
    void SetTint(Color tint);
    // Null: plain alpha.
    const std::shared_ptr<Material>& GetMaterial() const { return _material; }
    void SetMaterial(std::shared_ptr<Material> material);
    // Whether it catches touches that would else go to what lies below.
    bool IsRaycastTarget() const { return _isRaycastTarget; }
    void SetRaycastTarget(bool isTarget) { _isRaycastTarget = isTarget; }
    // Whether masks above it cut it.
    bool IsMaskable() const { return _isMaskable; }
    void SetMaskable(bool maskable);

    // What has to be done anew before the next frame is drawn.
    void SetVerticesDirty();
    void SetMaterialDirty();

    virtual std::shared_ptr<const Texture> GetMainTexture() const { return nullptr; }
    // Whether a touch at this place, seen from the pivot, hits it.
    virtual bool Contains(Vector2 localPoint) const { return GetRectTransform().GetRect().Contains(localPoint); }

    void OnRectResized() override { SetVerticesDirty(); }
    // Letters have other places in their texture than before.
    virtual void OnFontTextureRebuilt() {}

    // In a mirrored canvas: the element about whose middle this graphic is turned back, so that it looks as always. It
    // is null where the graphic changes sides too.
    const RectTransform* FindTurnedBack() const;

    // For the canvas. The version counts up with every change of the mesh.
    const Mesh& UpdateMesh();
    unsigned GetMeshVersion() const { return _meshVersion; }
    bool IsMeshDirty() const { return _isMeshDirty; }
    const Rect& GetMeshBounds() const { return _meshBounds; }

protected:
    // By default the whole rectangle in the graphic's colour.
    virtual void BuildMesh(Mesh& mesh);
    // The rectangle with its edges on whole pixels of the screen.
    Rect GetPixelAdjustedRect() const;

    // Whether the mesh itself says where things are, like a bar that fills from one side.
    virtual bool ShowsPlaces() const { return false; }
    virtual bool IsWriting() const { return false; }

    void OnEnabled() override;
    void OnDisabled() override { NotifyCanvas(); }
    void OnSettingChanged() override { SetVerticesDirty(); }

private:
    void BuildModifiedMesh();

    Color _color;
    Color _tint;
    std::shared_ptr<Material> _material;
    bool _isRaycastTarget = true;
    bool _isMaskable = true;
    bool _isMeshDirty = true;
    unsigned _meshVersion = 0;
    Mesh _mesh;
    Rect _meshBounds;
};

// Catches touches in its rectangle, or between `corners` in it, and shows nothing.
class TouchArea : public Graphic {
public:
    FIELDS(Graphic, _corners)

    bool Contains(Vector2 localPoint) const override;

protected:
    void BuildMesh(Mesh&) override {}

private:
    Polygon _corners; // in shares of the rectangle from its lower left
};

} // namespace engine
