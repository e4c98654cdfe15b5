/*
 * Destroys an icon once it is out of sight, and passes taps on its button to the callback its
 * owner gave last.
 */
#include "Views/World/Overlays/GridTileIcon.h"

#include "Engine/Scene/SceneObject.h"

#include <utility>

namespace vtl {

void GridTileIcon::Remove() {
    _isRemoved = true;
    // A visible icon hides first, and OnHidden destroys it afterwards; one that is hidden already
    // goes at once.
    IsVisible() ? RemoveIcon() : OnIconRemoved();
}

void GridTileIcon::OnIconRemoved() {
    GetObject().Destroy();
}

void GridTileIcon::OnHidden() {
    if (_isRemoved) {
        OnIconRemoved();
    }
}

void ButtonGridTileIcon::OnCreated() {
    GridTileIcon::OnCreated();
    _button->ClickedEvent.Subscribe(this, &ButtonGridTileIcon::OnClicked);
}

void ButtonGridTileIcon::Initialize(engine::Callback<> onClicked) {
    _onClicked = std::move(onClicked);
    // OnClicked calls without a check, so an empty callback turns the button off.
    _button->SetInteractable(bool(_onClicked));
}

void ButtonGridTileIcon::OnClicked() {
    const auto onClicked = _onClicked; // the owner may answer with another one
    onClicked();
}

} // namespace vtl
