#pragma once

#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"
#include "Views/World/Overlays/GridTileIcon.h"

#include <vector>

namespace vtl {

class OverlayLink;

// Keeps the icons over an island from lying on one another. Where there is room for one, the most important shows;
// among equals the one that came first. A kind may also want its neighbourhood for itself, so that one icon speaks for
// all. The others wait, and show as soon as there is room.
class IconCrowd {
public:
    // An icon that its owner wants to show. Again at any time: what it stands on may have moved or grown.
    void Enter(GridTileIcon& icon, GridTileIconType type, const OverlayLink& link);
    void Leave(const GridTileIcon& icon);
    void OnLinkGone() { _hasLostIcons = true; }

    // Lets those that wait have the places that became free. Costs nothing while none did.
    void Update();

    bool IsFree(const engine::Rect& area) const; // of icons that show

private:
    struct Member {
        // These are only compared.
        const GridTileIcon* identity;
        const OverlayLink* object;
        engine::Ref<GridTileIcon> icon;
        GridTileIconType type;
        int priority;
        engine::Rect room;
        engine::Vector2 reach;

        bool Disturbs(const Member& other) const;
    };
    using Members = std::vector<Member>;

    static void Remove(Members& members, const GridTileIcon& icon, Members* removed = nullptr);
    void Place(Member member);

    Members _shown, _waiting;
    Members _left;       // since the last update
    Members _candidates; // only kept for their memory
    bool _hasLostIcons = false;
};

} // namespace vtl
