#pragma once

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/RectTransform.h"

#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace engine {

class CanvasGroup;
class Graphic;

// Draws the interface elements below its object, in the order of the hierarchy, with as few draw calls as that allows.
//
// With a camera it fills that camera's picture: the elements' units are then pixels of the screen times the scale
// factor. Without one it stands in the world like anything else. A canvas below another one changes nothing, unless it
// overrides the sorting: then it is drawn by layer and order.
class Canvas final : public Renderer {
public:
    FIELDS(Renderer, _camera, _scaleFactor, _overridesSorting, _isRestless)

    Canvas() { SetSortingLayer(SortingLayer::UI); }

    bool IsRoot() const;
    bool IsOnScreen() const { return GetCamera() != nullptr; }
    // That of the root canvas.
    Camera* GetCamera() const;
    void SetCamera(Camera* camera) { _camera = camera; }
    // Pixels of the screen for one unit. Nested canvases have that of the root. A canvas in the world makes its letters
    // that much finer, for cameras that come close.
    float GetScaleFactor() const { return GetRoot()._scaleFactor; }
    void SetScaleFactor(float factor);
    Vector2 GetPixelSize() const;
    // Left and right change places on the screen, for languages that are read from the right. See Sides.h.
    bool IsMirrored() const { return GetRoot()._isMirrored; }
    void SetMirrored(bool isMirrored);
    // The cameras that show the root show all of it.
    ObjectLayer GetLayer() const override { return GetRoot().GetObject().GetLayer(); }

    bool OverridesSorting() const { return _overridesSorting; }
    void SetOverridesSorting(bool overrides);

    RectTransform& GetRectTransform() const;
    const Canvas& GetRoot() const;
    // The one whose meshes hold this canvas's elements: itself, or the nearest above it that is drawn on its own.
    Canvas* GetDrawingCanvas();

    // An element came, went, or is drawn in another way.
    void MarkElementsChanged();
    // Only the meshes of some elements have to be built anew.
    void MarkMeshesChanged() { GetDrawingCanvas()->_meshesChanged = true; }
    // Makes a screen's canvas as large as the screen is now.
    void FitScreen();
    void UpdateMeshes();
    void NotifyFontTextureRebuilt();
    void Draw(RenderQueue& queue) override;
    int GetBatchCount() const { return int(_batches.size()); }

    // The graphics that catch touches at a place on the screen, the topmost first.
    std::vector<Graphic*> FindGraphics(Vector2 screenPoint, const Camera* worldCamera = nullptr);

protected:
    void OnPlaced() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    // What elements take over from those above them.
    struct Surroundings {
        float alpha = 1;
        bool catchesTouches = true;
        int clip = -1;
    };
    struct Clip {
        const RectTransform* rect = nullptr;
        int outer = -1;
        Rect world;
        Rect onCanvas;
    };
    struct Element {
        Graphic* graphic = nullptr;
        const RectTransform* turnedBack = nullptr;
        Surroundings surroundings;
        unsigned placeVersion = 0;
        unsigned meshVersion = 0;
        std::size_t vertexCount = 0, indexCount = 0;
        Rect bounds; // in the canvas's space

        Affine GetPlace() const;
        void Write(const Affine& toCanvas, std::span<Vertex> vertices) const; // as they lie on the canvas
        // Whether both would leave the same in a mesh.
        bool LooksLike(const Element& other) const;
    };
    struct Batch {
        std::shared_ptr<const Texture> texture;
        std::shared_ptr<Material> material;
        int clip = -1;
        std::vector<Element> elements;
        Rect bounds;
        Mesh mesh;
        std::vector<Element> elementsInMesh;

        bool Takes(const Batch& other) const;
        bool Overlaps(const Rect& area) const;
    };

    void MarkScaleChanged();
    bool IsDrawing() const { return _overridesSorting || IsRoot(); }
    void CollectElements();
    void Collect(SceneObject& object, Surroundings surroundings);
    static void Join(const CanvasGroup& group, Surroundings& surroundings);
    Surroundings GetSurroundingsInside(const SceneObject* object);
    void AddClip(const RectTransform& rect, Surroundings& surroundings);
    // These say whether anything changed.
    bool UpdateClips();
    bool RefreshElements();
    void BuildBatches();
    void AddToBatch(Element& element, std::size_t& batchCount);
    void DrawOneByOne(RenderQueue& queue);
    void FillBatch(Batch& batch) const;
    bool RefillBatch(Batch& batch) const;

    OptionalRef<Camera> _camera;
    float _scaleFactor = 1;
    bool _isMirrored = false;
    bool _overridesSorting = false;
    // For hundreds of small things that all move, of which a camera sees only some. No meshes are kept: each element
    // that is seen is copied in every frame, like a sprite. One that is cut costs a draw call and can't fade.
    bool _isRestless = false;

    mutable RectTransform* _rect = nullptr;
    bool _elementsChanged = true;
    bool _meshesChanged = true;
    bool _scaleChanged = false;
    unsigned _moveCount = 0; // of the scenes, when the meshes were built
    std::vector<Element> _elements;
    std::vector<Clip> _clips;
    std::vector<Batch> _batches;
};

} // namespace engine
