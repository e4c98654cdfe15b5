/*
 * Shows the picture of an island and the state of its main portals. IslandIconView looks up the
 * portal buildings in the model and hands them in order to its portal views. Each of these listens
 * to the islands manager and to its own portal, and works out its whole look anew on either event.
 * Both Initialize methods begin with Deinitialize, so they can be called again for another island.
 */
#include "Views/World/Map/IslandIconView.h"

#include "Definitions/Buildings/SpecialTiles.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/World/Islands/BaseIslandsManager.h"
#include "Model/World/Tiles/PortalBuilding.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/Renderers/UIObjectRendererGroup.h"

#include <algorithm>

namespace vtl {

void IslandIconPortalBuildingView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _image, _rendererGroup, _tweener);
}

void IslandIconPortalBuildingView::Initialize(BaseIslandsManager& islands, PortalBuilding& portal) {
    // Drops the subscriptions to the former models; without this, a second call would leave the
    // view listening to them.
    Deinitialize();
    _islands = &islands;
    _portal = &portal;
    islands.IslandUnlockedEvent.Subscribe(this, &IslandIconPortalBuildingView::OnIslandUnlocked);
    portal.ExpansionUnlockedEvent.Subscribe(this, &IslandIconPortalBuildingView::UpdateVisuals);
    _image->SetSprite(
        GetSprite("island-portal", engine::ToText(portal.GetPortalBuildingProperties().portalBuildingType)));
    GetObject().SetActive(true);
    UpdateVisuals();
}

void IslandIconPortalBuildingView::Deinitialize() {
    // Taking the reference out first makes a second call harmless: it finds null and only hides
    // the object again.
    if (const auto islands = std::exchange(_islands, nullptr)) {
        islands->IslandUnlockedEvent.Unsubscribe(this, &IslandIconPortalBuildingView::OnIslandUnlocked);
    }
    if (const auto portal = std::exchange(_portal, nullptr)) {
        portal->ExpansionUnlockedEvent.Unsubscribe(this, &IslandIconPortalBuildingView::UpdateVisuals);
    }
    GetObject().SetActive(false);
}

void IslandIconPortalBuildingView::UpdateVisuals() {
    // Two conditions from two sources, hence the two subscriptions: the portal's own expansion and
    // the island it leads to must both be unlocked.
    const bool isOpen = _portal->IsOnUnlockedExpansion() && _islands->IsUnlocked(_portal->GetUnlocksIslandId());
    _rendererGroup->SetMaterial(isOpen ? MaterialType::UI_Transparent : MaterialType::UI_TransparentGreyscale);
    _rendererGroup->SetPaused(!isOpen);
    _tweener->PlayOrStop(isOpen);
}

void IslandIconView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _image, _portalViews);
}

void IslandIconView::Initialize(BaseIslandsManager& islands, IslandId island) {
    // Hides all portal views, so those that get no portal below stay hidden, also when there is no
    // model.
    Deinitialize();
    const BaseIsland* model = islands.GetBaseIsland(island);
    _image->SetSprite(island == IslandId::None ? GetSprite("world-map", "Compass") : GetSprite(island));
    if (!model) {
        return;
    }
    const auto portals =
        model->GetGridObjectCollection().FindSpecialBuildings<PortalBuilding>(&PortalBuilding::IsMainBuilding);
    // With 4 portals and 3 views the last portal is left out; with 2 portals the third view stays
    // hidden.
    for (std::size_t i = 0; i < std::min(portals.size(), _portalViews.size()); ++i) {
        _portalViews[i]->Initialize(islands, *portals[i]);
    }
}

void IslandIconView::Deinitialize() {
    for (const auto& view : _portalViews) {
        view->Deinitialize();
    }
}

} // namespace vtl
