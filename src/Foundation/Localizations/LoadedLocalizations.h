#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

namespace engine {
class Content;
}

namespace vtl {

class LocalizationCulture;

// The translation file of one culture: lines of the form "key = text". In the text "\n" is a line feed, "\t" a tab
// and "\\" a backslash. Of two lines with one key the first counts.
class LoadedLocalizations {
public:
    // An error if the culture has no file.
    LoadedLocalizations(const engine::Content& content, const LocalizationCulture& culture);

    const std::string& GetIdentifier() const { return _identifier; }
    const std::string* Find(std::string_view key) const; // null if there is no such text
    const auto& GetTranslations() const { return _translations; }

private:
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    using Translations = std::unordered_map<std::string, std::string, Hash, std::equal_to<>>;

    static Translations ParseTranslations(std::string_view text, const std::string& path);

    std::string _identifier;
    Translations _translations;
};

} // namespace vtl
