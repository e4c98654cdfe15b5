/*
 * Holds what asset collections share whatever their types: the naming of content files, access to
 * the settings and the messages about missing or duplicate keys.
 */
#include "Foundation/Assets/AssetCollection.h"

#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"

namespace vtl {

std::string ToContentName(std::string_view member) {
    const auto isLower = [&](std::size_t i) { return i < member.size() && member[i] >= 'a' && member[i] <= 'z'; };
    std::string name;
    for (std::size_t i = 0; i < member.size(); ++i) {
        const bool isCapital = member[i] >= 'A' && member[i] <= 'Z';
        // A hyphen goes before a capital that follows or precedes a small letter, so a run of
        // capitals stays together: "XMLFile" becomes "xml-file". After an underscore none is
        // added, since that turns into a hyphen itself.
        if (isCapital && i > 0 && member[i - 1] != '_' && (isLower(i - 1) || isLower(i + 1))) {
            name += '-';
        }
        name += member[i] == '_' ? '-' : member[i];
    }
    return engine::ToLowerAscii(name);
}

// The model reads some collections too, and runs where nothing is shown.
engine::SettingsLibrary& BaseAssetCollection::GetSettingsLibrary() {
    auto& application = engine::Application::Get();
    auto* library = application.FindService<engine::SettingsLibrary>();
    // Added on first need, so the order in which services are set up doesn't matter here.
    return library ? *library
                   : application.AddService(
                         std::make_unique<engine::SettingsLibrary>(application.GetContent(), application.GetScenes()));
}

void BaseAssetCollection::WarnOfMissing(const std::string& key, std::string_view collection) {
    engine::Log::Warning("Couldn't find asset '{}' in '{}' Asset Collection", key, collection);
}

void BaseAssetCollection::ReportDuplicate(const std::string& key, std::string_view collection) {
    engine::Log::Error("Duplicate asset '{}' in '{}'", key, collection);
}

} // namespace vtl
