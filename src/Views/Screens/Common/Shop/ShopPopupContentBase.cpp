/*
 * Hands a shop tab its game and views, and keeps its object active while Show and Hide run: on
 * before one, off after the other.
 */
#include "Views/Screens/Common/Shop/ShopPopupContentBase.h"

#include "Engine/Scene/SceneObject.h"

namespace vtl {

void ShopPopupContentBase::Initialize(Game& game, const PopupViewModel& views) {
    _game = &game;
    _views = &views;
    OnInitialized();
}

void ShopPopupContentBase::SetVisible(bool visible) {
    if (visible) {
        GetObject().SetActive(true);
        Show();
    } else {
        Hide();
        GetObject().SetActive(false);
    }
}

} // namespace vtl
