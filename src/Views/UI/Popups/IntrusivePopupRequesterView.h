#pragma once

#include "Engine/Scene/Component.h"

#include <functional>
#include <memory>
#include <vector>

namespace vtl {

class IIntrusivePopupRequester;
class PopupManager;
class PopupRequest;

// Lets the first feature that wants to open its unasked popup, whenever neither a popup, be it one that still waits,
// nor the world map is in the way.
class IntrusivePopupRequesterView : public engine::Component {
public:
    // Whoever says whether the map is in the way also calls TryRequestPopup when that changes.
    void Initialize(PopupManager& popupManager, std::function<bool()> isWorldMapInTheWay,
                    std::vector<IIntrusivePopupRequester*> requesters);
    void TryRequestPopup();

private:
    void OnPopupClosed(const std::shared_ptr<PopupRequest>&, bool) { TryRequestPopup(); }

    engine::Ref<PopupManager> _popupManager;
    std::function<bool()> _isWorldMapInTheWay;
    std::vector<IIntrusivePopupRequester*> _intrusivePopupRequesters;
};

} // namespace vtl
