/*
 * Keeps renderers in a sorted list of turns and hands them to a render queue. Adding, moving,
 * changing and removing at most mark a place as waiting; the sorting is put off until Draw, so
 * several changes to one place cost one sort. An entry keeps its index while it is in use, and its
 * renderer remembers that index in _place.
 */
#include "Engine/Graphics/DrawList.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/RenderQueue.h"
#include "Engine/Graphics/SpriteRenderer.h"

#include <algorithm>
#include <bit>
#include <utility>

namespace engine {
namespace {

// Floats in the order of their values.
std::uint32_t ToSortable(float value) {
    // Negative floats grow in their bits as they fall in value, so they are inverted; the others
    // get the top bit and land above them. -2 gives 0x3FFFFFFF, -1 gives 0x407FFFFF, 1 gives
    // 0xBF800000.
    const auto bits = std::bit_cast<std::uint32_t>(value);
    return bits & 0x80000000 ? ~bits : bits | 0x80000000;
}

std::uint32_t GetNearness(const Renderer& renderer) {
    return ~ToSortable(renderer.GetObject().GetTransform().GetWorld().origin.z);
}

LayerMask GetLayerMask(const Renderer& renderer) {
    return ToMask(renderer.GetLayer());
}

// By layer, then by order, then from far to near.
std::uint64_t GetDrawOrder(const Renderer& renderer) {
    constexpr int Middle = 1 << 23;
    const auto layer = std::uint64_t(renderer.GetSortingLayer());
    // Orders are held to 24 bits and shifted to be unsigned: -1 becomes 0x7FFFFF, 0 becomes
    // 0x800000. The layer takes the 8 bits above them.
    const auto order = std::uint64_t(std::clamp(renderer.GetSortingOrder(), -Middle, Middle - 1) + Middle);
    return layer << 56 | order << 32 | GetNearness(renderer);
}

} // namespace

void DrawList::Add(Renderer& renderer) {
    if (_free.empty()) {
        _free.push_back(_entries.size());
        _entries.emplace_back();
    }
    renderer._place = _free.back();
    _free.pop_back();

    auto* sprite = dynamic_cast<SpriteRenderer*>(&renderer);
    Entry& entry = _entries[renderer._place];
    entry.renderer = &renderer;
    entry.isSprite = sprite != nullptr;
    entry.rank.arrival = ++_arrivals;
    // Called directly, as a computed order that equals the entry's default of 0 would not count as
    // a change.
    AwaitSorting(renderer._place);
    sprite ? OnChanged(*sprite) : _others.push_back(renderer._place);
}

void DrawList::Remove(Renderer& renderer) {
    Entry& entry = _entries[renderer._place];
    if (!entry.isSprite) {
        std::erase(_others, renderer._place);
    }
    // The flag survives, because the place may already stand in _unsorted and must not get in
    // twice. Sort then drops the old turn, even if the place was given out again meanwhile.
    entry = {.awaitsSorting = entry.awaitsSorting};
    AwaitSorting(renderer._place);
    _free.push_back(renderer._place);
}

void DrawList::OnMoved(SpriteRenderer& sprite) {
    if (!sprite.WritePlace(_entries[sprite._place].quad.data())) {
        UpdateOrder(sprite._place);
    }
}

void DrawList::OnChanged(SpriteRenderer& sprite) {
    Entry& entry = _entries[sprite._place];
    sprite.WriteQuad(entry.quad.data());
    entry.texture = sprite.GetSprite() ? sprite.GetSprite()->texture.get() : nullptr;
    entry.material = sprite.GetMaterial().get();
    entry.layer = sprite.GetSprite() ? GetLayerMask(sprite) : 0;
    UpdateOrder(sprite._place);
}

void DrawList::UpdateOrder(std::size_t place) {
    Entry& entry = _entries[place];
    const auto order = GetDrawOrder(*entry.renderer);
    if (std::exchange(entry.rank.order, order) != order) {
        AwaitSorting(place);
    }
}

void DrawList::AwaitSorting(std::size_t place) {
    if (!std::exchange(_entries[place].awaitsSorting, true)) {
        _unsorted.push_back(place);
    }
}

// Few change their turn in a frame: only they are sorted, and merged with the rest.
void DrawList::Sort() {
    // Must run before the loop clears the flags. The turns that stay are still in order: of ranks
    // 1, 3, 5, with 3 changed to 6, it leaves 1, 5, and the merge gives 1, 5, 6.
    std::erase_if(_turns, [this](const Turn& turn) { return _entries[turn.place].awaitsSorting; });
    _newTurns.clear();
    for (const std::size_t place : _unsorted) {
        Entry& entry = _entries[place];
        entry.awaitsSorting = false;
        if (entry.renderer) {
            _newTurns.push_back({entry.rank, place});
        }
    }
    _unsorted.clear();
    std::ranges::sort(_newTurns, {}, &Turn::rank);
    _mergedTurns.resize(_turns.size() + _newTurns.size());
    std::ranges::merge(_turns, _newTurns, _mergedTurns.begin(), {}, &Turn::rank, &Turn::rank);
    _turns.swap(_mergedTurns);
}

void DrawList::Draw(RenderQueue& queue, LayerMask layers) {
    // Nobody tells when the others change, but they are few.
    for (const std::size_t place : _others) {
        _entries[place].layer = GetLayerMask(*_entries[place].renderer);
        UpdateOrder(place);
    }
    if (!_unsorted.empty()) {
        Sort();
    }
    for (const Turn& turn : _turns) {
        const Entry& entry = _entries[turn.place];
        if (!(entry.layer & layers)) {
            continue;
        }
        if (entry.isSprite) {
            queue.AddQuad(entry.quad, entry.texture, entry.material);
        } else {
            Guard("Renderer::Draw", [&] { entry.renderer->Draw(queue); });
        }
    }
}

} // namespace engine
