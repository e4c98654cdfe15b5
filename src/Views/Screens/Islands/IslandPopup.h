#pragma once

#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Views/Screens/Islands/IslandPopupElements.h"
#include "Views/UI/Popups/Popup.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

class BaseIslandsManager;
class EventPopupHeader;
class Island;
class IslandIconView;
class LiveOpsEventQueryManager;
class LockIconView;
class PopupHeader;
class PurchaseButton;
class TooltipDescriptionButton;
class UpspeedableProcessView;

// Tells of an island, and offers what can be done with it. It is sold only at the portal that leads there, once the
// land below that is the player's; from anywhere else the popup shows the way to that portal.
class IslandPopup : public PopupFor<IslandPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(PopupFor, OnOpenIslandClicked)

    std::string GetAnalyticsScreenName() const override { return "island_popup"; }

protected:
    void OnInitialized() override;
    void OnPopupOpen(IslandPopupRequest& request) override;
    void OnPopupOpened() override;
    void OnPopupClosed() override;

private:
    enum class ContentType { Unavailable, BuildingLocked, Locked, Unlock, Unlocking, Unlocked };

    BaseIslandsManager& GetIslands() const;
    std::shared_ptr<PortalBuilding> FindOwnPortal(const BaseIsland& island) const;
    ContentType ChooseContent(const BaseIsland* island) const;
    void ShowContent(const BaseIsland* island);
    void ShowSurfaceTypes(const BaseIsland& island);
    void ShowPrices(LiveOpsEventQueryManager& events);
    LocalizedString DescribeTheWay() const;

    void Unlock(const Currency& price, bool instant);
    void OnOpenIslandClicked();
    void OnShowMeClicked();

    engine::Ref<PopupHeader> _header;
    engine::Ref<EventPopupHeader> _eventHeader;
    engine::Ref<IslandIconView> _islandIconView;
    engine::Ref<LockIconView> _lock;
    engine::Ref<IslandPopupSurfaceTypeElement> _surfaceTemplate;
    engine::Ref<TooltipDescriptionButton> _lockedTooltip;
    engine::Ref<PurchaseButton> _instantButton, _timedButton;
    engine::Ref<UpspeedableProcessView> _processView;
    engine::Ref<engine::SceneObject> _surfaces, _promise, _unlockRoot, _unlockingRoot, _unlockedRoot, _unavailableRoot;
    engine::Ref<engine::SceneObject> _celebration; // of an island that is the player's and was never opened

    std::optional<SceneObjectPool<IslandPopupSurfaceTypeElement>> _surfacePool;
    ContentType _content = ContentType::Unavailable;
    engine::Ref<Island> _ownIsland; // empty if it is a visited one, or none
    std::shared_ptr<PortalBuilding> _portal;
};

} // namespace vtl
