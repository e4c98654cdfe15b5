#pragma once

#include "Engine/Scene/Component.h"
#include "Views/World/Overlays/GridTileIcon.h"

#include <algorithm>
#include <vector>

namespace vtl {

class OverlayManager;

// Decides which icons show over the object of the OverlayLink beside it: of those with priority only the highest, and
// all others. It has at most one of each type.
class GridTileIconManager : public engine::Component {
public:
    void Initialize(OverlayManager& overlayManager);

    // The one that is there, or else a new one. An error if its template is of another class.
    template <class T = GridTileIcon>
    T& SetIcon(GridTileIconType type, bool withPriority = true) {
        return dynamic_cast<T&>(GetOrAddIcon(type, withPriority));
    }
    // Sets or removes it. Null if it isn't wanted.
    template <class T = GridTileIcon>
    T* ToggleIcon(GridTileIconType type, bool isWanted, bool withPriority = true) {
        if (!isWanted) {
            RemoveIcon(type);
        }
        return isWanted ? &SetIcon<T>(type, withPriority) : nullptr;
    }
    void ToggleButtonIcon(GridTileIconType type, bool isWanted, engine::Callback<> onClicked); // that is only a picture
    void RemoveIcon(GridTileIconType type);                                                    // if there is one

    // Null if there is none.
    template <class T = GridTileIcon>
    T* FindIcon(GridTileIconType type) const {
        const auto found = std::ranges::find(_icons, type, &Entry::type);
        return found == _icons.end() ? nullptr : dynamic_cast<T*>(found->icon.Get());
    }

    void UpdateVisibility();
    bool CanShowIcon(const GridTileIcon& icon) const;
    bool IsFreeOfIcons(const engine::Rect& area) const; // anybody's

protected:
    void OnEnabled() override { UpdateVisibility(); }

private:
    struct Entry {
        GridTileIconType type;
        engine::Ref<GridTileIcon> icon;
        bool hasPriority;
    };

    GridTileIcon& GetOrAddIcon(GridTileIconType type, bool withPriority);
    void OnSwitched(bool) { UpdateVisibility(); }

    engine::Ref<OverlayManager> _overlayManager;
    std::vector<Entry> _icons; // the highest priority first
};

} // namespace vtl
