/*
 * Turns the sections for building packs and their groups into typed structs and makes titles for
 * both. A manager section is read with what is nested in it: groups first, then packs, which are
 * put in order at the end. The key of a group or pack section is itself parsed as an enum member,
 * so that key is what identifies it. Titles are made from the same member names, which ties the
 * enums to the text keys.
 */
#include "Definitions/Offers/BuildingPackProperties.h"

#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/Localization.h"
#include "Storage/Properties/PropertyDictionary.h"

#include <algorithm>

namespace vtl {
namespace {

// "FarmLife" with the prefix "building_pack_" is the text building_pack_farm_life.
LocalizedString GetPackText(const std::string& prefix, std::string_view member) {
    // Text keys use underscores, so dashes from ToContentName are replaced before the prefix goes
    // in front.
    auto name = ToContentName(member);
    std::ranges::replace(name, '-', '_');
    return Localization::Key(prefix + name);
}

} // namespace

LocalizedString GetTitle(BuildingPackType type) {
    // For FarmLifePack rfind gives 8, which leaves FarmLife for the inner text, and x_buildingpack
    // is the pattern around it. A name without "Pack" would stay whole, because substr then gets
    // npos.
    const std::string member = engine::ToText(type);
    return Localization::Format(Localization::Key("x_buildingpack"),
                                {GetPackText("building_pack_", member.substr(0, member.rfind("Pack")))});
}

LocalizedString GetTitle(BuildingPackGroupType type) {
    return GetPackText("building_pack_group_", engine::ToText(type));
}

BuildingPackGroupProperties::BuildingPackGroupProperties(const PropertyDictionary& section)
    : buildingPackGroupType(PropertiesParser::Parse<BuildingPackGroupType>(section.GetBaseKey())),
      iapBannerType(section.GetProperty<IapBannerType>("iapBannerType")) {}

BuildingPackProperties::BuildingPackProperties(const PropertyDictionary& section)
    : buildingPackType(PropertiesParser::Parse<BuildingPackType>(section.GetBaseKey())),
      group(section.GetProperty<BuildingPackGroupType>("group")),
      enabled(section.GetProperty<bool>("enabled")),
      productType(section.GetProperty<BuildingPackProductType>("productType")),
      gameProductName(section.GetProperty<std::string>("gameProductName", {BalanceValidation::ProductReference})),
      sortOrder(section.GetProperty<int>("sortOrder")),
      isNew(section.GetProperty<bool>("isNew")) {}

BuildingPackManagerProperties::BuildingPackManagerProperties(const PropertyDictionary& section)
    : autoSalePopupCooldownHours(section.GetProperty<double>("autoSalePopupCooldownHours")) {
    for (const PropertyDictionary* group : section.GetAllNestedWithType("buildingPackGroup")) {
        groups.emplace_back(*group);
    }
    for (const PropertyDictionary* pack : section.GetAllNestedWithType("buildingPack")) {
        packs.emplace_back(*pack);
    }
    // Stable, so packs with equal numbers keep the order in which they were read.
    std::ranges::stable_sort(packs, {}, &BuildingPackProperties::sortOrder);
}

} // namespace vtl
