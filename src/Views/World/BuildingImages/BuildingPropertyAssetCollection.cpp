/*
 * Looks up the icon and name of a building property, trying an override for the game context
 * before the shared asset. The overrides live in an application service, keyed by context and
 * property, so what one caller registers holds for all until it is deregistered.
 */
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

LocalizedString BuildingPropertyAssetSettings::GetLocalizedName() const {
    return remoteName.HasText() ? remoteName.GetLocalization() : Localization::Key(localizationKey);
}

BuildingPropertyAssetCollection::Overrides& BuildingPropertyAssetCollection::GetOverrides() {
    return engine::Application::Get().GetOrAddService<Overrides>();
}

BuildingPropertyAssetCollection::Asset BuildingPropertyAssetCollection::GetAsset(BuildingProperty property,
                                                                                 GameContext context) {
    const auto found = GetOverrides().find({context, property});
    // An entry counts only with settings and an icon; otherwise the shared asset is returned
    // whole, its name included.
    const bool isOverridden = found != GetOverrides().end() && found->second && found->second->defaultIcon;
    return isOverridden ? found->second : AssetCollection::GetAsset(property);
}

void BuildingPropertyAssetCollection::RegisterContextualData(BuildingProperty property, GameContext context,
                                                             Asset settings) {
    // try_emplace leaves an existing entry alone and reports false, so replacing one takes a
    // DeregisterContextualData first.
    if (!GetOverrides().try_emplace({context, property}, std::move(settings)).second) {
        engine::Log::Warning(
            "[BuildingPropertyAssetCollection] a contextual data for '{}' - '{}' is already registered. "
            "(ignoring new value)",
            engine::ToText(context), engine::ToText(property));
    }
}

void BuildingPropertyAssetCollection::DeregisterContextualData(BuildingProperty property, GameContext context) {
    // Erasing an absent key does nothing.
    GetOverrides().erase({context, property});
}

} // namespace vtl
