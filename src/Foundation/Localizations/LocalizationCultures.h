#pragma once

#include "Foundation/Localizations/LocalizationCulture.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Content;
struct DeviceFacts;
} // namespace engine

namespace vtl {

// The name of a file that the localisation reads, such as "Localization/German".
std::string GetResourcesPath(std::string_view fileName);

// That of the device's owner, without the country.
std::string GetDeviceLanguage(const engine::DeviceFacts& device);
// What to begin in, preferred first: the owner's language as it is written in their country, then anywhere, then
// English.
std::vector<std::string> GetDefaultLanguages(const engine::DeviceFacts& device);

// The cultures that the player can choose from, and where to begin. Never changes.
class LocalizationCultures {
public:
    LocalizationCultures(const engine::Content& content, const std::vector<std::string>& defaultLanguages);
    LocalizationCultures(const LocalizationCultures&) = delete;
    LocalizationCultures& operator=(const LocalizationCultures&) = delete;

    const std::vector<LocalizationCulture>& GetSupportedCultures() const { return _supportedCultures; }
    const LocalizationCulture& GetFallbackCulture() const { return *_fallbackCulture; } // English
    const LocalizationCulture& GetDefaultCulture() const { return *_defaultCulture; }   // the device's language

    // Null if not supported.
    const LocalizationCulture* FindCulture(std::string_view identifier) const;
    const LocalizationCulture* FindCulture(LanguageType language) const;
    bool ContainsCulture(std::string_view identifier) const { return FindCulture(identifier) != nullptr; }
    // Whether it is one of these very cultures; an equal one made elsewhere isn't.
    bool ContainsCulture(const LocalizationCulture& culture) const;

private:
    std::vector<LocalizationCulture> _supportedCultures;
    const LocalizationCulture* _fallbackCulture;
    const LocalizationCulture* _defaultCulture;
};

} // namespace vtl
