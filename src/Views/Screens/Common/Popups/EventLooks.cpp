/*
 * Passes the looks of an event on to the static collections that the views read from, and keeps
 * nothing itself. Missing values don't mean the same everywhere: an empty character picture
 * changes nothing, while an empty template name or a missing default icon takes the earlier
 * registration away.
 */
#include "Views/Screens/Common/Popups/EventLooks.h"

#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"
#include "Views/World/Overworld/CinematicEffect.h"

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

void EventLooks::SetLoadingScreen(GameContext context, const std::string& templateName) {
    // Deregistering comes first in either case, so an empty name serves to remove the loading
    // screen of this context.
    CinematicEffect::DeregisterLoadingScreen(context);
    if (!templateName.empty()) {
        CinematicEffect::RegisterLoadingScreen(context, templateName);
    }
}

void EventLooks::SetBuildingProperty(BuildingProperty property, GameContext context,
                                     const RemoteBuildingPropertyAssetSettings& assets) {
    // The former override goes first, so that the settings copied below aren't those of an earlier
    // event.
    BuildingPropertyAssetCollection::DeregisterContextualData(property, context);
    if (assets.defaultIcon) {
        // Works on a copy: the registered settings stay as they are, and whatever the event
        // doesn't replace is carried over. An asset has to exist for the property, as the result
        // is dereferenced unchecked.
        auto settings = *BuildingPropertyAssetCollection::GetAsset(property, context);
        settings.defaultIcon = assets.defaultIcon;
        settings.remoteName = assets.name;
        BuildingPropertyAssetCollection::RegisterContextualData(
            property, context, std::make_shared<const BuildingPropertyAssetSettings>(std::move(settings)));
    }
}

} // namespace vtl
