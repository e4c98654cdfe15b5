/*
 * Connects the links, the icon crowd and the input switches of the overlay layer. CreateIcon gives
 * a link its parent with the first icon. Moved links are collected during the frame, and
 * OnLateUpdate brings their parents and icons up to date before the crowd hands out free places.
 */
#include "Views/World/Overlays/OverlayManager.h"

#include "Engine/Interface/Raycaster.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Overlays/OverlayLink.h"

#include <utility>

namespace vtl {

void OverlayInputHandler::SetTappable(bool tappable) {
    GetObject().GetComponent<engine::Raycaster>()->SetEnabled(tappable);
}

void OverlayVisibilityHandler::SetVisible(bool visible) {
    // Listeners hear of real changes only; a repeated call with the same value raises nothing.
    if (std::exchange(_isVisible, visible) != visible) {
        VisibilityChangedEvent.Raise(visible);
    }
}

void OverlayManager::Initialize(InputDisableRequestHandler& inputDisableRequestHandler) {
    inputDisableRequestHandler.RegisterInputHandler(*_inputHandler);
    inputDisableRequestHandler.RegisterInputHandler(*_visibilityHandler);
    // Two conditions decide, so the event's own value is ignored and both are read afresh.
    const auto updatePlings = [this](bool) {
        _plings->SetActive(_visibilityHandler->IsVisible() && !IsometricGridView::AreTilesHidden());
    };
    _visibilityHandler->VisibilityChangedEvent.Subscribe(this, updatePlings);
    IsometricGridView::TilesHiddenChangedEvent().Subscribe(this, updatePlings);
}

GridTileIcon& OverlayManager::CreateIcon(OverlayLink& link, GridTileIconType type) {
    // Later icons of the link share this parent, which the link destroys along with itself.
    if (!link.GetOverlayParent()) {
        engine::SceneObject& parent = GetObject().AddChild("Overlay(" + link.GetObject().GetName() + ")");
        link.Initialize(*this, engine::RectTransform::GetOrAdd(parent));
    }
    return engine::Application::Get().GetService<engine::TemplateLibrary>().Instantiate<GridTileIcon>(
        "overlays/" + ToContentName(type), link.GetOverlayParent()->GetObject());
}

void OverlayManager::OnLinkMoved(OverlayLink& link) {
    // A link that moves twice is listed twice, which merely repeats its update.
    _movedLinks.emplace_back(&link);
}

void OverlayManager::OnLateUpdate() {
    for (const auto& link : _movedLinks) {
        // The link may have been destroyed since it moved.
        if (link) {
            link->UpdateOverlayPosition();
            if (auto* icons = link->GetObject().GetComponent<GridTileIconManager>()) {
                icons->UpdateVisibility();
            }
        }
    }
    _movedLinks.clear();
    // Comes last, so that places given up during the loop are filled in the same frame.
    _iconCrowd.Update();
}

} // namespace vtl
