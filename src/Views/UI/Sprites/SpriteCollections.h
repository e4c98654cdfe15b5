#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/SimplePopupRequests.h"

#include <memory>
#include <string_view>
#include <vector>

namespace vtl {

// The picture of what the model names; null for none.
std::shared_ptr<const engine::Sprite> GetSprite(const SpriteName& name);
// The one in a folder of the art that is named after a member of an enumeration.
std::shared_ptr<const engine::Sprite> GetSprite(std::string_view folder, std::string_view member);

// A picture for each member of an enumeration, from the folder of the art that `File` names.
template <class TSelf, engine::NamedEnum TKey>
struct SpriteAssetCollection : AssetCollection<TSelf, TKey, std::shared_ptr<const engine::Sprite>> {
    static auto GetEntries() {
        std::vector<typename SpriteAssetCollection::Entry> entries;
        for (const TKey key : engine::EnumValues<TKey>()) {
            entries.push_back({key, GetSprite(TSelf::File, engine::ToText(key))});
        }
        return entries;
    }
};

struct UISpriteAssetCollection : SpriteAssetCollection<UISpriteAssetCollection, UISpriteType> {
    static constexpr auto File = "icon";
};

struct CharacterSpriteAssetCollection : SpriteAssetCollection<CharacterSpriteAssetCollection, CharacterType> {
    static constexpr auto File = "character";

    // Jane speaks for the hosts of event islands until these events bring their own.
    static std::vector<Entry> GetEntries();
};

ENUM(AppIconType, Default, VariantA, VariantB, VariantC, VariantD, VariantE, VariantF, VariantG, VariantH)

struct AppIconAssetCollection : SpriteAssetCollection<AppIconAssetCollection, AppIconType> {
    static constexpr auto File = "app-icon";

    // By what the phone calls the game's icon; the default one for a name that is none of ours.
    static Asset GetAppIconSprite(std::string_view iconName);
};

} // namespace vtl
