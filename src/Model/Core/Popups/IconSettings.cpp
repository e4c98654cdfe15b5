/*
 * Creates the icon objects behind the shared base type. A building becomes a BuildingIconSettings,
 * and everything else an ImageIconSettings around a sprite name. Reward picks one item of a reward
 * and goes through the same two types.
 */
#include "Model/Core/Popups/IconSettings.h"

#include "Definitions/Rewards/Reward.h"

namespace vtl {

using Icon = IIconSettings::Icon;

Icon IIconSettings::Sprite(UISpriteType type) {
    return std::make_shared<ImageIconSettings>(type);
}

Icon IIconSettings::AppIcon() {
    // The app icon is the one image made here without a background; the others keep the default of
    // true.
    return std::make_shared<ImageIconSettings>(AppIconSprite(), false);
}

Icon IIconSettings::Currency(const CurrencyName& currency, CurrencySpriteType type) {
    return std::make_shared<ImageIconSettings>(CurrencySprite{currency.GetText(), type});
}

Icon IIconSettings::Currency(const vtl::Currency& currency, CurrencySpriteType type) {
    // Only the name counts; the amount is dropped.
    return Currency(CurrencyName(currency.GetName()), type);
}

Icon IIconSettings::BuildingProperty(vtl::BuildingProperty property, GameContext context) {
    return std::make_shared<ImageIconSettings>(BuildingPropertySprite{property, context});
}

Icon IIconSettings::Island(IslandId island) {
    return std::make_shared<ImageIconSettings>(island);
}

Icon IIconSettings::Building(const GridTileProperties& properties, int accessoryIndex, int level,
                             SpriteName smallIcon) {
    // The constructor takes just the properties, so the other fields are set before the pointer is
    // handed out as the base type.
    auto icon = std::make_shared<BuildingIconSettings>(properties);
    icon->accessoryIndex = accessoryIndex;
    icon->level = level;
    icon->smallIcon = std::move(smallIcon);
    return icon;
}

Icon IIconSettings::Reward(const vtl::Reward& reward) {
    // The order decides: a reward with one road and two currencies shows the road. Each check also
    // guards the access to the first element below it.
    if (reward.HasBuildings()) {
        const auto& building = *reward.GetBuildings().front();
        // The level is not passed on, so the building is shown with level 0.
        return Building(building.buildingProperties, building.accessoryIndex);
    }
    if (reward.HasRoads()) {
        return std::make_shared<ImageIconSettings>(reward.GetRoads().front());
    }
    // The sprite type is left to the default of Currency, which is Special.
    return reward.HasCurrencies() ? Currency(reward.GetCurrencies().GetCurrencyAt(0)) : nullptr;
}

} // namespace vtl
