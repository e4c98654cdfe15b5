/*
 * Fills the icon above a walker: a tap collects the balloon, and the picture shows what kind it
 * is. Once the balloon expires, the icon is initialized again with an empty action.
 */
#include "Views/World/Traffic/WalkerBalloonView.h"

#include "Engine/Base/Log.h"
#include "Model/World/Balloons/WalkerBalloon.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Sprites/SpriteCollections.h"

namespace vtl {

namespace {

// Five kinds share the exclamation mark; the others show their currency. There is no default case,
// so a kind that isn't listed ends in the log and gives null.
std::shared_ptr<const engine::Sprite> GetBalloonPicture(WalkerBalloonType type) {
    switch (type) {
    case WalkerBalloonType::Upgrade:
    case WalkerBalloonType::Community:
    case WalkerBalloonType::Residential:
    case WalkerBalloonType::Unemployed:
    case WalkerBalloonType::Advisor:
        return UISpriteAssetCollection::GetAsset(UISpriteType::ExclamationMark);
    case WalkerBalloonType::Cash:
        return CurrencySpriteAssetCollection::GetCurrencySprite(CurrencyType::Cash);
    case WalkerBalloonType::XP:
        return CurrencySpriteAssetCollection::GetCurrencySprite(CurrencyType::XP);
    case WalkerBalloonType::SilverKey:
        return CurrencySpriteAssetCollection::GetCurrencySprite(CurrencyType::SilverKey);
    case WalkerBalloonType::Present:
        return CurrencySpriteAssetCollection::GetCurrencySprite(CurrencyType::Present);
    }
    engine::Log::Error("No sprite available for {} '{}'.", "WalkerBalloon", engine::ToText(type));
    return nullptr;
}

} // namespace

void WalkerBalloonView::Initialize(WalkerBalloon& balloon) {
    ButtonGridTileIcon::Initialize({&balloon, &WalkerBalloon::Collect});
    balloon.ExpiredEvent.Subscribe(this, &WalkerBalloonView::OnExpired);
    _currencyAnimationSource->Initialize(balloon);
    _picture->SetSprite(GetBalloonPicture(balloon.GetWalkerBalloonType()));
    // Comes last, when tap, expiry and picture are in place, so that an expiry from here on is
    // heard.
    balloon.Shown();
}

} // namespace vtl
