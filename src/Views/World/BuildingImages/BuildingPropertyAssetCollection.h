#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Localizations/RemoteLocalizationAsset.h"
#include "Foundation/Utilities/GameContext.h"

#include <map>
#include <utility>

namespace vtl {

// Icon and name of something that buildings give or need.
struct BuildingPropertyAssetSettings {
    std::shared_ptr<const engine::Sprite> defaultIcon;
    std::string localizationKey;
    RemoteLocalizationAsset remoteName = {}; // of an event, in place of that

    RECORD_FIELDS(defaultIcon, localizationKey)

    LocalizedString GetLocalizedName() const;
};

// An event may bring its own for the time it runs: on Mars, people are astronauts.
class BuildingPropertyAssetCollection
    : public AssetCollection<BuildingPropertyAssetCollection, BuildingProperty, BuildingPropertyAssetSettings> {
public:
    static constexpr auto File = "world/building-properties";

    // Those of the context, unless it has none or they lack their icon.
    static Asset GetAsset(BuildingProperty property, GameContext context);
    static void RegisterContextualData(BuildingProperty property, GameContext context,
                                       Asset settings); // the first stays
    static void DeregisterContextualData(BuildingProperty property, GameContext context);

private:
    struct Overrides : std::map<std::pair<GameContext, BuildingProperty>, Asset> {};

    static Overrides& GetOverrides();
};

} // namespace vtl
