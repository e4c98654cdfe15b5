// How a canvas turns the elements that it has collected into meshes, and draws them.

#include "Engine/Interface/Canvas.h"

#include "Engine/Base/Rects.h"
#include "Engine/Graphics/RenderQueue.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/SceneManager.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <span>
#include <utility>

namespace engine {
namespace {

// Around the corners of a rectangle that was moved.
Rect Move(const Rect& rect, const Affine& place) {
    const Vector3 corner = place.Apply({rect.x, rect.y});
    // The two edges travel as vectors, and whichever of their parts are negative pull the lower
    // corner back. A 4 by 2 rectangle after a quarter turn has the edges (0, 4) and (-2, 0), so it
    // starts 2 left of its moved corner and measures 2 by 4.
    const Vector3 x = place.x * rect.width, y = place.y * rect.height;
    const Vector2 from{corner.x + std::min(0.0f, x.x) + std::min(0.0f, y.x),
                       corner.y + std::min(0.0f, x.y) + std::min(0.0f, y.y)};
    return {from.x, from.y, std::abs(x.x) + std::abs(y.x), std::abs(x.y) + std::abs(y.y)};
}

// Letters that a camera shows from so far away that they could only flicker fade.
float GetLegibility(const Graphic& graphic, const Affine& place, const Camera* camera) {
    constexpr float Faded = 8, Clear = 9.5f; // pixels
    const auto* text = camera ? dynamic_cast<const UIText*>(&graphic) : nullptr;
    if (!text) {
        return 1;
    }
    // Measures the font size on the screen, from the origin of the graphic to a point one font
    // size above it, so distance and scaling both count.
    const Vector3 top = place.Apply({0, text->GetFontSize()});
    const float pixels = camera->WorldToScreen(top).y - camera->WorldToScreen(place.origin).y;
    // 8 pixels and less give 0, 9.5 and more give 1, and 8.75 gives a half.
    return std::clamp((pixels - Faded) / (Clear - Faded), 0.0f, 1.0f);
}

} // namespace

Affine Canvas::Element::GetPlace() const {
    const Affine& place = graphic->GetTransform().GetWorld();
    if (!turnedBack) {
        return place;
    }
    const Rect& rect = turnedBack->GetRect();
    // Mirrors at the upright middle line of the rectangle, x becoming left + right - x. Between 10
    // and 30, a point at 12 lands at 28.
    const Affine turn{.x = {-1, 0, 0}, .origin = {rect.x + rect.GetRight(), 0, 0}};
    const Affine& whole = turnedBack->GetTransform().GetWorld();
    // A part of something turned back is taken into the space of the whole, mirrored there and
    // brought out again. If the graphic is itself the whole, the inverse and its own place would
    // cancel out, so they are spared.
    return &whole == &place ? place * turn : whole * turn * whole.GetInverse() * place;
}

bool Canvas::UpdateClips() {
    bool changed = false;
    for (Clip& clip : _clips) {
        Rect world = clip.rect->GetWorldRect();
        if (clip.outer >= 0) {
            // The outer clip has to stand earlier in the list: its rectangle is read as already
            // narrowed in this pass, which is how clips nested several deep add up.
            world = GetIntersection(world, _clips[std::size_t(clip.outer)].world);
        }
        changed = changed || world != clip.world;
        clip.world = world;
    }
    return changed;
}

bool Canvas::RefreshElements() {
    bool changed = UpdateClips();
    std::optional<Affine> toCanvas;
    for (Element& element : _elements) {
        const Transform& transform = element.graphic->GetTransform();
        // Versions tell what moved or was rebuilt since the last pass; a dirty mesh has no new
        // version yet, so it is asked about separately.
        if (element.placeVersion == transform.GetVersion() && !element.graphic->IsMeshDirty() &&
            element.meshVersion == element.graphic->GetMeshVersion()) {
            continue;
        }
        changed = true;
        element.graphic->UpdateMesh();
        // The inverse is worked out for the first element that needs it, and not at all when
        // everything is unchanged.
        if (!toCanvas) {
            toCanvas = GetTransform().GetWorld().GetInverse();
        }
        element.bounds = Move(element.graphic->GetMeshBounds(), *toCanvas * element.GetPlace());
        element.placeVersion = transform.GetVersion();
        // Read after UpdateMesh, or the next pass would find a newer version and take the element
        // for changed again.
        element.meshVersion = element.graphic->GetMeshVersion();
        element.vertexCount = element.graphic->UpdateMesh().GetVertices().size();
        element.indexCount = element.graphic->UpdateMesh().GetIndices().size();
    }
    return changed;
}

void Canvas::UpdateMeshes() {
    const unsigned moveCount = GetObject().GetManager().GetMoveCount();
    if (!IsDrawing() || !(_elementsChanged || _meshesChanged || _moveCount != moveCount)) {
        return;
    }
    _moveCount = moveCount;
    // Reset before the work, so that a change flagged while the meshes are being rebuilt is left
    // for the next call.
    _meshesChanged = false;
    // Remembered before collecting, because the flag need not keep its value there. A new list
    // needs new batches even if each element in it is unchanged.
    const bool collects = _elementsChanged;
    if (collects) {
        CollectElements();
    }
    if (std::exchange(_scaleChanged, false)) {
        // Has to happen before the refresh below, which then rebuilds the dirty meshes within the
        // same call.
        std::ranges::for_each(_elements, [](const Element& element) { element.graphic->SetVerticesDirty(); });
    }
    if (_isRestless) {
        // A restless canvas gets no batches here. Its graphics keep their own meshes, which
        // DrawOneByOne hands on singly.
        UpdateClips();
        std::ranges::for_each(_elements, [](const Element& element) { element.graphic->UpdateMesh(); });
    } else if (RefreshElements() || collects) {
        // The refresh comes first in the condition so that it also runs after collecting; batches
        // need the bounds and counts that it stores.
        BuildBatches();
    }
}

void Canvas::NotifyFontTextureRebuilt() {
    if (_elementsChanged) {
        CollectElements(); // some of the old ones may be gone
        // Set again because only the list is fresh. The next UpdateMeshes still has to work out
        // bounds and build batches from it.
        _elementsChanged = true;
    }
    for (const Element& element : _elements) {
        element.graphic->OnFontTextureRebuilt();
    }
}

bool Canvas::Element::LooksLike(const Element& other) const {
    // Compares what Write makes its vertices from, by version instead of vertex by vertex. The
    // clip is left out, since it goes along with the draw call and not into the mesh.
    return graphic == other.graphic && meshVersion == other.meshVersion && placeVersion == other.placeVersion &&
           surroundings.alpha == other.surroundings.alpha;
}

bool Canvas::Batch::Takes(const Batch& other) const {
    return texture == other.texture && material == other.material && clip == other.clip;
}

bool Canvas::Batch::Overlaps(const Rect& area) const {
    // The common bounds only rule out quickly. Elements at 0 to 10 and at 90 to 100 have bounds
    // from 0 to 100, yet an area around 50 touches neither, so the elements are asked as well.
    return Overlap(bounds, area) && std::ranges::any_of(elements | std::views::reverse, [&](const Element& element) {
               return Overlap(element.bounds, area);
           });
}

// The batches of the last time are used again, with their memory and with the meshes that still hold.
void Canvas::BuildBatches() {
    const Affine toCanvas = GetTransform().GetWorld().GetInverse();
    for (Clip& clip : _clips) {
        // Brought into the space of the canvas, where the bounds of the elements are kept, so that
        // the two can be compared below.
        clip.onCanvas = Move(clip.world, toCanvas);
    }
    // Counts the batches filled in this pass. Those behind it are leftovers that AddToBatch may
    // take over.
    std::size_t batchCount = 0;
    for (Element& element : _elements) {
        const int clip = element.surroundings.clip;
        if (element.surroundings.alpha > 0 && element.bounds.width > 0 &&
            (clip < 0 || Overlap(element.bounds, _clips[std::size_t(clip)].onCanvas))) {
            AddToBatch(element, batchCount);
        }
    }
    _batches.resize(batchCount);
    for (Batch& batch : _batches) {
        // A batch whose elements all look as they did when its mesh was written keeps that mesh
        // untouched.
        if (!std::ranges::equal(batch.elements, batch.elementsInMesh, &Element::LooksLike)) {
            FillBatch(batch);
        }
    }
}

// An element may be drawn together with earlier ones as long as nothing in between lies below it.
void Canvas::AddToBatch(Element& element, std::size_t& batchCount) {
    Batch wanted;
    wanted.texture = element.graphic->GetMainTexture();
    wanted.material = element.graphic->GetMaterial();
    wanted.clip = element.surroundings.clip;
    // Goes from the topmost batch down. With a batch of pictures below one of letters, a new
    // picture passes the letters and joins the pictures if it touches no letter; if it does touch
    // one, it starts a third batch on top.
    for (std::size_t i = batchCount; i > 0; --i) {
        Batch& batch = _batches[i - 1];
        // Asked before the overlap, because lying on elements of its own batch does no harm: it is
        // appended, and so drawn after them.
        if (batch.Takes(wanted)) {
            batch.elements.push_back(element);
            batch.bounds = GetUnion(batch.bounds, element.bounds);
            return;
        }
        if (batch.Overlaps(element.bounds)) {
            break;
        }
    }
    Batch& next = batchCount < _batches.size() ? _batches[batchCount] : _batches.emplace_back();
    ++batchCount;
    // The mesh and the list of what is in it have to move together, as BuildBatches judges by that
    // list whether the mesh still holds.
    wanted.mesh = std::move(next.mesh);
    wanted.elementsInMesh = std::move(next.elementsInMesh);
    // Taken over only for its memory; the assignment below replaces the contents.
    wanted.elements = std::move(next.elements);
    wanted.elements.assign(1, element);
    wanted.bounds = element.bounds;
    next = std::move(wanted);
}

void Canvas::FillBatch(Batch& batch) const {
    if (!RefillBatch(batch)) {
        const Affine toCanvas = GetTransform().GetWorld().GetInverse();
        batch.mesh.Clear();
        auto& vertices = batch.mesh.ChangeVertices();
        auto& indices = batch.mesh.ChangeIndices();
        std::size_t vertexCount = 0, indexCount = 0;
        for (const Element& element : batch.elements) {
            vertexCount += element.vertexCount;
            indexCount += element.indexCount;
        }
        vertices.reserve(vertexCount);
        indices.reserve(indexCount);
        for (const Element& element : batch.elements) {
            const auto first = std::uint32_t(vertices.size());
            // Write fills room that exists already, so the vertices are added before it is called.
            vertices.resize(first + element.vertexCount);
            element.Write(toCanvas, std::span(vertices).subspan(first));
            for (const std::uint32_t index : element.graphic->UpdateMesh().GetIndices()) {
                // Each graphic counts its vertices from 0. Behind 4 earlier vertices, its triangle
                // 0, 1, 2 becomes 4, 5, 6.
                indices.push_back(first + index);
            }
        }
    }
    // Has to come last, since RefillBatch compares the new elements with what this list held
    // before.
    batch.elementsInMesh = batch.elements;
}

// Writes only what has changed, unless something needs more or other room than before.
bool Canvas::RefillBatch(Batch& batch) const {
    const auto& before = batch.elementsInMesh;
    const auto needsSameRoom = [](const Element& now, const Element& old) {
        return now.graphic == old.graphic && now.vertexCount == old.vertexCount && now.indexCount == old.indexCount;
    };
    // The same graphics in the same order with the same counts mean that each one's vertices and
    // indices start where they did before.
    if (!std::ranges::equal(batch.elements, before, needsSameRoom)) {
        return false;
    }
    const Affine toCanvas = GetTransform().GetWorld().GetInverse();
    std::size_t vertex = 0, index = 0;
    for (std::size_t i = 0; i < before.size(); ++i) {
        const Element& element = batch.elements[i];
        if (!element.LooksLike(before[i])) {
            const auto isSame = [&](std::uint32_t inMesh, std::uint32_t own) { return inMesh == vertex + own; };
            // Equal counts do not prove equal triangles. Each index in the mesh must be the
            // graphic's own index plus the vertices before it; otherwise FillBatch starts over,
            // which also discards what was written here already.
            if (!std::ranges::equal(std::span(batch.mesh.GetIndices()).subspan(index, element.indexCount),
                                    element.graphic->UpdateMesh().GetIndices(), isSame)) {
                return false;
            }
            element.Write(toCanvas, std::span(batch.mesh.ChangeVertices()).subspan(vertex, element.vertexCount));
        }
        // Advances past unchanged elements too, or the next one would be written into the wrong
        // place.
        vertex += element.vertexCount;
        index += element.indexCount;
    }
    return true;
}

void Canvas::Element::Write(const Affine& toCanvas, std::span<Vertex> vertices) const {
    // Vertices are stored in the space of the canvas, and Draw adds its place in the world.
    const Affine place = toCanvas * GetPlace();
    std::ranges::copy(graphic->UpdateMesh().GetVertices(), vertices.begin());
    for (Vertex& vertex : vertices) {
        vertex.position = place.Apply(vertex.position);
        // The half rounds to the nearest step, as the conversion alone would cut off: 255 at an
        // alpha of 0.5 gives 128.
        vertex.color.a = std::uint8_t(float(vertex.color.a) * surroundings.alpha + 0.5f);
    }
}

void Canvas::DrawOneByOne(RenderQueue& queue) {
    if (_elementsChanged) {
        UpdateMeshes(); // for a picture that is taken between two frames
    }
    const auto* raycaster = GetRoot().GetObject().GetComponent<CanvasRaycaster>();
    // Without a raycaster on the root canvas there is no camera to measure with, and all text
    // counts as legible.
    const Camera* camera = raycaster ? raycaster->GetWorldCamera() : nullptr;
    for (const Element& element : _elements) {
        Graphic& graphic = *element.graphic;
        const auto& [alpha, catchesTouches, clip] = element.surroundings;
        if (alpha <= 0 || graphic.GetMeshBounds().width <= 0) {
            continue;
        }
        const Affine place = element.GetPlace();
        // Tested in the world, unlike the bounds stored for batches, which are in the space of the
        // canvas.
        if (!queue.IsSeen(Move(graphic.GetMeshBounds(), place))) {
            continue;
        }
        const float legibility = GetLegibility(graphic, place, camera);
        if (legibility <= 0) {
            continue;
        }
        const DrawItem item{.mesh = &graphic.UpdateMesh(),
                            .texture = graphic.GetMainTexture().get(),
                            .material = graphic.GetMaterial().get(),
                            .place = place,
                            .clip = clip < 0 ? std::nullopt : std::optional(_clips[std::size_t(clip)].world)};
        item.clip ? queue.Add(item) : queue.AddWithOthers(item, alpha * legibility);
    }
}

void Canvas::Draw(RenderQueue& queue) {
    if (_isRestless && IsDrawing()) {
        DrawOneByOne(queue);
    }
    for (const Batch& batch : _batches) {
        // All batches share the place of the canvas because their vertices are relative to it,
        // while the clip is already in the world. Their order in the list is the order from bottom
        // to top.
        queue.Add({.mesh = &batch.mesh,
                   .texture = batch.texture.get(),
                   .material = batch.material.get(),
                   .place = GetTransform().GetWorld(),
                   .clip = batch.clip < 0 ? std::nullopt : std::optional(_clips[std::size_t(batch.clip)].world)});
    }
}

} // namespace engine
