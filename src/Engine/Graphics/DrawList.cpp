#include "Engine/Graphics/DrawList.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/RenderQueue.h"
#include "Engine/Graphics/SpriteRenderer.h"

#include <algorithm>
#include <bit>

namespace engine {
namespace {

// Floats in the order of their values.
std::uint32_t ToSortable(float value) {
    const auto bits = std::bit_cast<std::uint32_t>(value);
    return bits & 0x80000000 ? ~bits : bits | 0x80000000;
}

std::uint32_t GetNearness(const Renderer& renderer) {
    return ~ToSortable(renderer.GetObject().GetTransform().GetWorld().origin.z);
}

LayerMask GetLayerMask(const Renderer& renderer) {
    return ToMask(renderer.GetObject().GetLayer());
}

// By layer, then by order, then from far to near.
std::uint64_t GetDrawOrder(const Renderer& renderer) {
    constexpr int Middle = 1 << 23;
    const auto layer = std::uint64_t(renderer.GetSortingLayer());
    const auto order = std::uint64_t(std::clamp(renderer.GetSortingOrder(), -Middle, Middle - 1) + Middle);
    return layer << 56 | order << 32 | GetNearness(renderer);
}

} // namespace

bool DrawList::Entry::IsDrawnWith(const Entry& other) const {
    return sprite && other.sprite && texture == other.texture && material == other.material && layer == other.layer;
}

DrawList::Entry DrawList::Describe(Renderer& renderer, SpriteRenderer* sprite) {
    return {.order = GetDrawOrder(renderer),
            .renderer = &renderer,
            .sprite = sprite,
            .texture = sprite && sprite->GetSprite() ? sprite->GetSprite()->texture.get() : nullptr,
            .material = renderer.GetMaterial().get(),
            .layer = GetLayerMask(renderer)};
}

void DrawList::Add(Renderer& renderer) {
    renderer._place = _entries.size();
    _entries.push_back({.renderer = &renderer, .sprite = dynamic_cast<SpriteRenderer*>(&renderer)});
    _isInOrder = false;
}

void DrawList::Remove(Renderer& renderer) {
    _entries[renderer._place] = {};
    _isInOrder = false;
}

Vertex* DrawList::GetQuad(const Renderer& sprite) {
    return _quads.ChangeVertices().data() + sprite._place * 4;
}

void DrawList::OnMoved(SpriteRenderer& sprite) {
    if (_isInOrder) {
        _isInOrder = sprite.WritePlace(GetQuad(sprite));
    }
}

// Another place in the order, or a sprite that can't be drawn with its neighbours any more, changes the whole list.
void DrawList::OnChanged(SpriteRenderer& sprite) {
    if (_isInOrder) {
        const Entry& entry = _entries[sprite._place];
        const Entry now = Describe(sprite, &sprite);
        _isInOrder = now.order == entry.order && now.IsDrawnWith(entry);
        sprite.WriteQuad(GetQuad(sprite));
    }
}

// Nobody tells when the others change their place in the order, but they are few.
void DrawList::CheckOrder() {
    for (const Run& run : _runs) {
        const Entry& entry = _entries[run.begin];
        if (_isInOrder && !entry.sprite) {
            _isInOrder = entry.order == GetDrawOrder(*entry.renderer);
        }
    }
}

void DrawList::Rebuild() {
    std::erase_if(_entries, [](const Entry& entry) { return !entry.renderer; });
    for (Entry& entry : _entries) {
        entry = Describe(*entry.renderer, entry.sprite);
    }
    if (!std::ranges::is_sorted(_entries, {}, &Entry::order)) {
        std::ranges::stable_sort(_entries, {}, &Entry::order);
    }
    _runs.clear();
    _quads.ResizeToQuads(_entries.size());
    Vertex* vertices = _quads.ChangeVertices().data();
    for (std::uint32_t i = 0; i < _entries.size(); ++i) {
        Entry& entry = _entries[i];
        entry.renderer->_place = i;
        if (entry.sprite) {
            entry.sprite->WriteQuad(vertices + i * std::size_t(4));
        }
        if (i == 0 || !entry.IsDrawnWith(_entries[i - 1])) {
            _runs.push_back({i, i});
        }
        _runs.back().end = i + 1;
    }
    _isInOrder = true;
}

void DrawList::Draw(RenderQueue& queue, LayerMask layers) {
    CheckOrder();
    if (!_isInOrder) {
        Rebuild();
    }
    for (std::size_t i = 0; i < _runs.size(); ++i) {
        const Run run = _runs[i];
        const Entry entry = _entries[run.begin];
        if (!entry.renderer || !(GetLayerMask(*entry.renderer) & layers)) {
            continue;
        }
        if (entry.sprite) {
            queue.Add({.mesh = &_quads,
                       .firstIndex = run.begin * 6,
                       .indexCount = (run.end - run.begin) * 6,
                       .texture = entry.texture,
                       .material = entry.material});
        } else {
            Guard("Renderer::Draw", [&] { entry.renderer->Draw(queue); });
        }
    }
}

} // namespace engine
