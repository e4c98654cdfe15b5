#include "Views/Screens/Common/Popups/EventLooks.h"

#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"
#include "Views/UI/Sprites/SpriteCollections.h"

namespace vtl {

void EventLooks::SetCurrency(CurrencyType type, const RemoteCurrencyAssets& assets) {
    CurrencySpriteAssetCollection::ApplyRemoteAssets(type, std::make_shared<RemoteCurrencyAssets>(assets));
}

void EventLooks::SetCharacter(CharacterType type, Picture picture) {
    if (picture) {
        CharacterSpriteAssetCollection::UpdateAsset(type, std::move(picture));
    }
}

void EventLooks::SetFeature(GameplayFeatureType type, Picture icon, Picture smallIcon, LocalizedString name) {
    GameplayFeatureAssetCollection::OverrideData(type, {std::move(icon), std::move(smallIcon), std::move(name)});
}

} // namespace vtl
