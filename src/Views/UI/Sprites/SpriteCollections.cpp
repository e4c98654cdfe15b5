/*
 * Turns what the model names into sprites. A SpriteName is a variant, and the visitor sends each
 * alternative to a sprite collection, to a road's settings or to the sprite library by folder and
 * member. Characters and app icons have fallbacks of their own, so a missing portrait or an
 * unknown icon name still leads to a picture being asked for.
 */
#include "Views/UI/Sprites/SpriteCollections.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Frames/KindStyles.h"

#include <fmt/format.h>

#include <variant>

namespace vtl {
namespace {

// std::visit needs an overload for each alternative of SpriteName, so a new one that none accepts
// doesn't compile.
struct SpriteFinder {
    using Picture = std::shared_ptr<const engine::Sprite>;

    Picture operator()(std::monostate) const { return nullptr; }
    Picture operator()(UISpriteType type) const { return UISpriteAssetCollection::GetAsset(type); }
    Picture operator()(AppIconSprite) const {
        return AppIconAssetCollection::GetAppIconSprite(NativeBindings::GetAppIconName());
    }
    Picture operator()(const CurrencySprite& sprite) const {
        return CurrencySpriteAssetCollection::GetCurrencySprite(ToCurrencyType(sprite.currency), sprite.type);
    }
    Picture operator()(const BuildingPropertySprite& sprite) const {
        return GetSprite("property", engine::ToText(sprite.property));
    }
    Picture operator()(IslandId island) const { return GetSprite("island", engine::ToText(island)); }
    Picture operator()(RoadType road) const {
        const auto settings = RoadSettingsAssetCollection::GetAsset(road);
        return settings ? settings->iconSprite : nullptr;
    }
};

} // namespace

std::shared_ptr<const engine::Sprite> GetSprite(const SpriteName& name) {
    return std::visit(SpriteFinder(), name);
}

std::shared_ptr<const engine::Sprite> GetSprite(std::string_view folder, std::string_view member) {
    auto& library = engine::Application::Get().GetService<engine::SpriteLibrary>();
    // Only the member is converted: "property" stays as it is, and the content name of the member
    // follows the slash.
    return library.Get(std::string(folder) + "/" + ToContentName(member));
}

std::vector<CharacterSpriteAssetCollection::Entry> CharacterSpriteAssetCollection::GetEntries() {
    const auto& library = engine::Application::Get().GetService<engine::SpriteLibrary>();
    std::vector<Entry> entries;
    for (const CharacterType type : engine::EnumValues<CharacterType>()) {
        auto picture = library.Find(fmt::format("{}/{}", File, ToContentName(type)));
        // Each character gets an entry, its own picture or else Jane's, so a lookup by type
        // needn't know which portraits exist.
        entries.push_back({type, picture ? std::move(picture) : GetSprite(File, "Jane")});
    }
    return entries;
}

AppIconAssetCollection::Asset AppIconAssetCollection::GetAppIconSprite(std::string_view iconName) {
    const auto type = engine::TryParseEnum<AppIconType>(iconName);
    // A parsed value must also be a defined member: "VariantB" gives that icon, while "Other"
    // fails to parse and gives Default.
    return GetAsset(type && engine::IsDefined(*type) ? *type : AppIconType::Default);
}

} // namespace vtl
