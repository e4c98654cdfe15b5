/*
 * Describes the picture of a popup as plain data, without loading anything. A SpriteName tells
 * which image is meant, and an icon object adds how it is to be shown. The static functions of the
 * base class create the two kinds of icon, which users then tell apart by their dynamic type.
 */
#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Definitions/Islands/IslandEnums.h"
#include "Definitions/Roads/RoadType.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/Currency.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Foundation/Utilities/GameContext.h"

#include <memory>
#include <string>
#include <utility>
#include <variant>

namespace vtl {

// Only references to these two are used here, so their definitions are not needed.
class Reward;
struct GridTileProperties;

// Pictures are named by what they show; views find them in the game's collections.
struct AppIconSprite {
    // There is nothing to compare, so two of these are always equal. The operator is still needed,
    // because SpriteName can be compared only if each alternative can.
    bool operator==(const AppIconSprite&) const = default;
};
struct CurrencySprite {
    std::string currency;
    // Differs from IIconSettings::Currency, whose default is Special. A CurrencySprite written by
    // hand thus names another picture than the factory does for the same currency.
    CurrencySpriteType type = CurrencySpriteType::Default;
    bool operator==(const CurrencySprite&) const = default;
};
struct BuildingPropertySprite {
    BuildingProperty property;
    GameContext context;
    bool operator==(const BuildingPropertySprite&) const = default;
};
using SpriteName = std::variant<std::monostate, UISpriteType, AppIconSprite, CurrencySprite, BuildingPropertySprite,
                                IslandId, RoadType>;

// What a popup shows as its picture: an image or a building.
class IIconSettings {
public:
    // The only virtual member. It lets a shared base pointer destroy the right kind and makes
    // dynamic_cast possible.
    virtual ~IIconSettings() = default;

    using Icon = std::shared_ptr<IIconSettings>;
    static Icon Sprite(UISpriteType type);
    static Icon AppIcon();
    static Icon Currency(const CurrencyName& currency, CurrencySpriteType type = CurrencySpriteType::Special);
    // The vtl:: is needed because the functions called Currency hide the class of that name in
    // here.
    static Icon Currency(const vtl::Currency& currency, CurrencySpriteType type = CurrencySpriteType::Special);
    static Icon BuildingProperty(vtl::BuildingProperty property, GameContext context);
    // A chest has no sprite of its own; it is shown as the currency that its type maps to.
    static Icon TreasureChest(TreasureChestType type) { return Currency(ToCurrencyType(type)); }
    static Icon Island(IslandId island);
    static Icon Building(const GridTileProperties& properties, int accessoryIndex = 0, int level = 0,
                         SpriteName smallIcon = {});
    // Its first building, else its first road, else its first currency. Null for an empty reward.
    static Icon Reward(const vtl::Reward& reward);
};

struct ImageIconSettings final : IIconSettings {
    explicit ImageIconSettings(SpriteName large, bool hasBackground = true)
        : largeIcon(std::move(large)),
          showBackground(hasBackground) {}

    SpriteName largeIcon;
    // Starts as std::monostate, the first alternative of SpriteName, which stands for no picture.
    SpriteName smallIcon;
    bool showBackground;
};

struct BuildingIconSettings final : IIconSettings {
    explicit BuildingIconSettings(const GridTileProperties& kind) : properties(kind) {}

    // A reference, not a copy: the properties have to outlive the icon, even though the icon
    // itself is shared. It also means that an icon cannot be assigned to another.
    const GridTileProperties& properties;
    int accessoryIndex = 0;
    int level = 0;
    SpriteName smallIcon;
};

} // namespace vtl
