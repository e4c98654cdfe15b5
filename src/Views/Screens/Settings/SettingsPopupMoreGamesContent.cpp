/*
 * Fills a recycling list with the banners whose sprite could be loaded. OnEnabled reads the
 * service that Initialize stores, so Initialize has to run first. Each enabling builds the list
 * anew, and each late update lets the present views check whether they are fully visible.
 * Disabling releases the views while the list still holds them, and then clears the list.
 */
#include "Views/Screens/Settings/SettingsPopupMoreGamesContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Services/CrossPromo/CrossPromo.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Views/Screens/CrossPromo/CrossPromoAdView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace {

struct MoreGamesItemElement {
    // Its own, unless that is too wide for the list.
    engine::Vector2 GetSize() const {
        constexpr float MaxWidth = 780;
        // Keeps the proportions: a sprite of 1040 by 400 is scaled by 780 / 1040 = 0.75 to 780 by
        // 300, while one 600 wide keeps its size, as the factor is capped at 1.
        return sprite->rect.GetSize() * std::min(MaxWidth / sprite->rect.width, 1.0f);
    }

    std::shared_ptr<promo::CrossPromoAd> crossPromoAd;
    std::shared_ptr<const engine::Sprite> sprite;
};

} // namespace

void SettingsPopupMoreGamesContent::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _list, _emptyText);
}

LocalizedString SettingsPopupMoreGamesContent::GetLocalizedTitle() const {
    return Localization::Key("more_games");
}

void SettingsPopupMoreGamesContent::Initialize(Game& game, const PopupViewModel&) {
    _crossPromo = &game.GetSurroundings().gameServer.GetCrossPromo();
}

void SettingsPopupMoreGamesContent::OnEnabled() {
    std::vector<MoreGamesItemElement> banners;
    for (const auto& banner : _crossPromo->GetBanners()) {
        // A banner without a loadable sprite is left out; GetSize reads the sprite unchecked, so
        // no null may enter the list.
        if (auto sprite = banner->TryLoadSprite()) {
            banners.push_back({banner, std::move(sprite)});
        }
    }
    // Has to be asked before the vector is moved into the list.
    _emptyText->SetActive(banners.empty());
    _list->Initialize<CrossPromoAdView>(std::move(banners), [](CrossPromoAdView& view, const auto& banner) {
        view.Initialize(banner.crossPromoAd, banner.sprite);
    });
}

void SettingsPopupMoreGamesContent::OnDisabled() {
    if (_list) {
        std::vector<CrossPromoAdView*> views;
        _list->GetObject().CollectComponents(views);
        std::ranges::for_each(views, &CrossPromoAdView::Release);
        _list->Deinitialize();
    }
}

void SettingsPopupMoreGamesContent::OnLateUpdate() {
    for (int index = 0; index < _list->GetCount(); ++index) {
        // A recycling list has views only for some of its elements, so a missing one is skipped.
        if (const auto* view = _list->TryGetElementView<CrossPromoAdView>(index)) {
            view->AddViewWhenFullyVisible(_list->GetViewport());
        }
    }
}

} // namespace vtl
