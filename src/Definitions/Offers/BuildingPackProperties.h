/*
 * Describes which building packs there are, how they are grouped and how they are sold. A pack
 * names its group by enum value, and the group holds the banner type, so both are joined by that
 * value and not by a pointer. The manager owns groups and packs as plain values that its
 * constructor fills from nested sections. The enum names matter as well as their numbers, since
 * section keys are parsed into them and titles are made from them.
 */
#pragma once

#include "Engine/Base/Enum.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"

#include <string>
#include <vector>

namespace vtl {

class PropertyDictionary;

// The numbers stand in save files.
ENUM(BuildingPackType, FrostyVillagePack, FrostyFairPack, FrostyDecorationsPack, PirateParkPack, PirateShipwreckPack,
     PirateDecorationsPack, AmericanFootballPack, StreetVendorPack, EasterEggPack, SummerHolidayPack,
     MiniGolfFossilFairwayPack, MiniGolfFennowDrivePack, MiniGolfFennowDecorationsPack, CircusSpectaclePack,
     CircusFestivityPack, CircusDecorationsPack, StreetPerformersPack, WonderfulWeddingPack, WeddingDecorationsPack,
     FoliagePack, FarmDecorationsPack, FarmFencePack, FarmLifePack, CreepyCemeteryPack, CreepyDecorationsPack,
     BlockPartyPack, ChinaTownPack, VillageLifePack, WinterWonderlandPack, WinterDecorationsPack, CollegeCampusPack,
     CampusDecorationsPack, TamberlyPack, TamberlyDecorationsPack, FireworksFestivalPack, SweetheartSquarePack,
     WinterGamesPack, WildWildWestPack, BunnyBlossomPack, MaharajasTreasurePack, MaharajasDecorationsPack,
     PastelPromenadePack, SoccerCupPack, ToyLifePack)

ENUM(BuildingPackGroupType, Winter, Pirate, MiniGolf, Circus, Wedding, AmericanFootball, StreetVendor, StreetPerformers,
     Easter, Summer, Foliage, Farm, Spooky, BlockParty, ChinaTown, VillageLife, WinterWonderland, Campus, Tamberly,
     FireworksFestival, Valentines, WinterGames, WildWildWest, BunnyBlossom, MaharajasTreasure, PastelPromenade,
     SoccerCup, ToyLife)

// Each has a sale popup and a HUD button of its own.
ENUM(BuildingPackProductType, RegularPack, MicroPack)

LocalizedString GetTitle(BuildingPackType type); // "Farm Life Pack"
LocalizedString GetTitle(BuildingPackGroupType type);

// What packs of one group have in common. Nothing here checks that a group named by a pack has a
// section of its own.
struct BuildingPackGroupProperties {
    explicit BuildingPackGroupProperties(const PropertyDictionary& section);

    // Comes from the key of the section and not from a property in it, so the key must be a member
    // name such as MiniGolf.
    BuildingPackGroupType buildingPackGroupType;
    IapBannerType iapBannerType;
};

struct BuildingPackProperties {
    explicit BuildingPackProperties(const PropertyDictionary& section);

    // Parsed from the section's key, in the same way as the type of a group.
    BuildingPackType buildingPackType;
    BuildingPackGroupType group;
    bool enabled; // otherwise it is sold during its sales only
    BuildingPackProductType productType;
    // Read as a product reference, so that the validation of the balance knows what the text has
    // to name.
    std::string gameProductName;
    int sortOrder;
    bool isNew;
};

struct BuildingPackManagerProperties {
    explicit BuildingPackManagerProperties(const PropertyDictionary& section);

    double autoSalePopupCooldownHours;
    // In the order in which they were read; unlike the packs they are not sorted.
    std::vector<BuildingPackGroupProperties> groups;
    std::vector<BuildingPackProperties> packs; // by their sort order
};

} // namespace vtl
