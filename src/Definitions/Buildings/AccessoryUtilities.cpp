/*
 * Answers how many looks a building has, and picks one, by finding its template name in a table
 * asset.
 */
#include "Definitions/Buildings/AccessoryUtilities.h"

#include "Definitions/Buildings/GridTileProperties.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Assets/AssetCollection.h"

namespace vtl::AccessoryUtilities {
namespace {

// How many each template has. The build makes both from the same table.
struct BuildingLooks : AssetCollection<BuildingLooks, std::string, int> {
    static constexpr auto File = "buildings/looks";
};

} // namespace

int GetAccessoryGroupCount(const GridTileProperties& properties) {
    // A template that isn't in the table counts as having no looks, so it needs no entry.
    return BuildingLooks::ContainsAsset(properties.templateName) ? BuildingLooks::GetAsset(properties.templateName) : 0;
}

int GetRandomAccessoryIndex(const GridTileProperties& properties) {
    const int count = GetAccessoryGroupCount(properties);
    // Without looks no random number is drawn.
    return count == 0 ? -1 : engine::Application::Get().GetRandom().Range(0, count);
}

int GetDefaultAccessoryIndex(const GridTileProperties& properties) {
    // Only a sole look is a default: a count of 1 gives 0, while 0 or 3 gives -1.
    return GetAccessoryGroupCount(properties) == 1 ? 0 : -1;
}

} // namespace vtl::AccessoryUtilities
