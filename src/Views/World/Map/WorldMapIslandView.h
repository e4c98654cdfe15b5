#pragma once

#include "Definitions/Islands/IslandEnums.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/World/Map/WorldMapObjectView.h"

namespace engine {
class Button;
}

namespace vtl {

class BaseIslandsManager;
class Currency;
class ExpansionBlock;
class GridTileIconManager;
class Island;
class IslandIconView;
class IWorldMapIsland;
class LockIconView;
class OverlayManager;
class PopupManager;
class Tweener;
class VTLText;
class WorldMapCameraOperatorView;

// An island on the world map. Until it is revealed, only a marker with its shape floats in its clouds. See map/island.
class WorldMapIslandView : public WorldMapObjectView, public IInputHandler {
public:
    struct Dependencies {
        PopupManager& popupManager;
        InputDisableRequestHandler& inputDisableRequestHandler;
        WorldMapCameraOperatorView& camera;
        OverlayManager& overlayManager;
        engine::SceneObject& markerTemplate;
        engine::SceneObject& markerParent;
    };

    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(WorldMapObjectView, OnIslandClicked)

    void Initialize(const Dependencies& dependencies);
    // Both have to live until it is deinitialized. An island that is not on that map stays under its clouds.
    void InitializeWorldMapIsland(BaseIslandsManager& islands, IWorldMapIsland* worldMapIsland);
    void DeinitializeWorldMapIsland();

    IslandId GetIslandId() const { return _islandId; }
    IWorldMapIsland* GetWorldMapIsland() const { return _worldMapIsland; } // may be null

    void SetVisible(bool isVisible) override;
    void UpdateVisuals();
    void Celebrate(); // as its clouds part
    // Flies there, and opens the island or tells how to get it.
    void SelectIsland();
    void OnIslandClicked();

    InputHandlerFlags GetFlags() const override { return InputHandlerFlags::WorldMapInput; }
    void EnableInput() override;
    void DisableInput() override;

protected:
    void OnEnabled() override { UpdateInvitation(); }

private:
    void OnLockStateChanged(IslandId, IslandLockState) { UpdateVisuals(); }
    void OnExpansionUnlocked(ExpansionBlock&, const Currency&) { UpdateOwnedShare(); }
    void UpdateProgress();
    void UpdateOwnedShare();
    void UpdateInvitation();

    IslandId _islandId = IslandId::None;
    engine::Ref<IslandIconView> _islandIconView;
    engine::Ref<VTLText> _islandName, _islandUnlockedPctText;
    engine::Ref<engine::Button> _button;
    engine::Ref<LockIconView> _lockIcon;
    engine::Ref<GridTileIconManager> _gridTileIconManager;
    engine::Ref<engine::SceneObject> _islandUnlockedContainer;
    engine::Ref<engine::SceneObject> _invitation; // to an island that is the player's and was never opened
    engine::Ref<Tweener> _celebration;

    engine::Ref<PopupManager> _popupManager;
    engine::Ref<WorldMapCameraOperatorView> _camera;
    engine::Ref<engine::SceneObject> _markerTemplate, _markerParent, _marker;
    engine::Ref<BaseIslandsManager> _islands;
    engine::Ref<Island> _ownIsland; // empty during a visit
    IWorldMapIsland* _worldMapIsland = nullptr;
};

} // namespace vtl
