/*
 * Brings one icon of another game onto the welcome scene and has its view counted once it is in
 * place. Show does nothing if the icons are disabled or the player has a no-ads pass. Otherwise it
 * plays the tween for an icon whose sprite loads, and OnShown follows when the tween ends.
 */
#include "Views/Screens/CrossPromo/WelcomeSceneCrossPromoIconsView.h"

#include "Definitions/Outreach/OutreachProperties.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Services/Ads/Ads.h"
#include "Model/Services/CrossPromo/CrossPromo.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Views/Screens/CrossPromo/CrossPromoAdView.h"
#include "Views/UI/Tweens/Tweener.h"

#include <algorithm>
#include <utility>

namespace vtl {

void WelcomeSceneCrossPromoIconsView::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _showTweener, _icon, _rootCompareRect);
}

void WelcomeSceneCrossPromoIconsView::Show(const Game& game) {
    if (!GetSection<CrossPromoProperties>(game).welcomeSceneIconsEnabled ||
        game.Get<Ads>().GetNoAdsManager().HasNoAdsPass()) {
        return;
    }
    promo::CrossPromoAds icons = game.GetSurroundings().gameServer.GetCrossPromo().GetIcons();
    std::ranges::stable_partition(icons, [](const auto& icon) { return icon->GetAd().game.IsInstalled(); });
    for (const auto& icon : icons) {
        // An icon without a sprite is passed over; if none has one, or the list is empty, the
        // object is not switched on.
        if (auto sprite = icon->TryLoadSprite()) {
            GetObject().SetActive(true);
            _icon->Initialize(icon, std::move(sprite));
            _showTweener->FinishedPlayingEvent.Subscribe(this, &WelcomeSceneCrossPromoIconsView::OnShown);
            _showTweener->PlayFromStart();
            return;
        }
    }
}

void WelcomeSceneCrossPromoIconsView::OnShown(Tweener&) {
    // Waits for the end of the tween because the test depends on where the icon has come to rest.
    _icon->AddViewWhenFullyVisible(engine::RectTransform::GetOrAdd(*_rootCompareRect));
}

} // namespace vtl
