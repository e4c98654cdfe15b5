/*
 * Settles which icons are seen where their rooms or neighbourhoods collide. Enter works out an
 * icon's place and hands it to Place, which shows it, makes it wait, or lets it push out weaker
 * ones. Places given up are noted in _left, and Update retries the waiting icons that they had
 * disturbed.
 */
#include "Views/World/Overlays/IconCrowd.h"

#include "Engine/Base/Rects.h"
#include "Views/World/Overlays/OverlayLink.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <iterator>
#include <utility>

namespace vtl {

// The reach is this member's own, so the test isn't symmetric. With a reach of 3 by 2, an icon of
// the same type at a distance of 2.9 by 1.9 is disturbed, one at 3 by 0 isn't unless the rooms
// overlap.
bool IconCrowd::Member::Disturbs(const Member& other) const {
    if (object == other.object) {
        return false; // its manager has chosen
    }
    const engine::Vector2 distance = room.GetCenter() - other.room.GetCenter();
    return engine::Overlap(room, other.room) ||
           (type == other.type && std::abs(distance.x) < reach.x && std::abs(distance.y) < reach.y);
}

void IconCrowd::Enter(GridTileIcon& icon, GridTileIconType type, const OverlayLink& link) {
    const engine::Rect& own = icon.GetRoom();
    if (own == engine::Rect()) {
        icon.Show();
        return;
    }
    const engine::Rect object = link.GetBounds();
    // The icon's room counts from the middle of the object's top: centre x 10, top 5 and own {-1,
    // 0.5, 2, 2} give {9, 5.5, 2, 2}.
    const engine::Rect room{object.GetCenter().x + own.x, object.GetTop() + own.y, own.width, own.height};
    const auto known = std::ranges::find(_shown, &icon, &Member::identity);
    // An unmoved icon keeps its place. Removing it first would put it in _left and make Update
    // retry its neighbours for nothing.
    if (known != _shown.end() && known->room == room) {
        icon.Show();
        return;
    }
    Remove(_shown, icon, &_left);
    Remove(_waiting, icon);
    Place({&icon, &link, &icon, type, icon.GetPriority(), room, icon.GetReach()});
}

void IconCrowd::Leave(const GridTileIcon& icon) {
    Remove(_shown, icon, &_left);
    Remove(_waiting, icon);
}

void IconCrowd::Remove(Members& members, const GridTileIcon& icon, Members* removed) {
    if (const auto found = std::ranges::find(members, &icon, &Member::identity); found != members.end()) {
        if (removed) {
            removed->push_back(*found);
        }
        members.erase(found);
    }
}

void IconCrowd::Place(Member member) {
    const auto disturbs = [&member](const Member& other) { return other.Disturbs(member); };
    // Equals block too: against a shown 2, a newcomer of 2 waits and one of 3 goes on to push it
    // out.
    if (std::ranges::any_of(
            _shown, [&](const Member& other) { return other.priority >= member.priority && disturbs(other); })) {
        member.icon->Hide();
        _waiting.push_back(std::move(member));
        return;
    }
    // The range returned holds those that disturb, by now of lower priority without exception.
    // Each is copied to _left before it is moved to _waiting.
    const auto [first, last] = std::ranges::partition(_shown, std::not_fn(disturbs));
    for (auto other = first; other != last; ++other) {
        _left.push_back(*other);
        if (other->icon) {
            other->icon->Hide();
            _waiting.push_back(std::move(*other));
        }
    }
    _shown.erase(first, last);
    member.icon->Show();
    _shown.push_back(std::move(member));
}

void IconCrowd::Update() {
    if (std::exchange(_hasLostIcons, false)) {
        std::erase_if(_waiting, [](const Member& member) { return !member.icon; });
        std::ranges::copy_if(_shown, std::back_inserter(_left), [](const Member& member) { return !member.icon; });
        std::erase_if(_shown, [](const Member& member) { return !member.icon; });
    }
    if (_left.empty()) {
        return;
    }
    const auto mayHaveRoom = [this](const Member& member) {
        return std::ranges::any_of(_left, [&member](const Member& other) { return other.Disturbs(member); });
    };
    // Candidates leave _waiting before the loop because Place appends to it. _left is emptied
    // first for the same reason: what Place pushes out now is for the next update.
    std::ranges::copy_if(_waiting, std::back_inserter(_candidates), mayHaveRoom);
    std::erase_if(_waiting, mayHaveRoom);
    _left.clear();
    for (const Member& member : _candidates) {
        if (member.icon) {
            Place(member);
        }
    }
    _candidates.clear();
}

bool IconCrowd::IsFree(const engine::Rect& area) const {
    return std::ranges::none_of(_shown, [&area](const Member& member) { return engine::Overlap(member.room, area); });
}

} // namespace vtl
