/*
 * Loads the translation file of one culture when the object is made and answers lookups from
 * memory afterwards. The constructor reads the whole file, and ParseTranslations cuts it into
 * lines, splits each at its first equals character and resolves the escapes of the text. Faulty
 * lines are logged with path and line number and don't stop the loading, while a file that can't
 * be read does.
 */
#include "Foundation/Localizations/LoadedLocalizations.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Platform/Content.h"
#include "Foundation/Localizations/LocalizationCultures.h"

namespace vtl {

namespace {

// Holds the path by reference, so it must not outlive the string it was made from.
struct Place {
    const std::string& path;
    int line;
};

std::string ResolveEscapes(std::string_view value, const Place& place) {
    std::string text;
    text.reserve(value.size());
    for (std::size_t i = 0; i < value.size(); ++i) {
        // A backslash at the very end has no partner and is kept as it stands. The check also
        // keeps the read of the next character below within the value.
        if (value[i] != '\\' || i + 1 == value.size()) {
            text += value[i];
            continue;
        }
        auto next = i + 1;
        switch (value[next]) {
        case '\\':
            text += '\\';
            break;
        case 'n':
            text += '\n';
            break;
        case 't':
            text += '\t';
            break;
        default:
            // Moves past the whole character, which may take several bytes, so that the warning
            // doesn't show half of one.
            engine::NextCodePoint(value, next);
            engine::Log::Warning("[Localizations] Found unknown escape sequence \\{} ({} at line {})",
                                 value.substr(i + 1, next - i - 1), place.path, place.line);
            text += '\\';
            // Skips the step at the end of the loop, so the character after the backslash is
            // copied in the next round: "\q" stays "\q".
            continue;
        }
        ++i;
    }
    return text;
}

// Takes the first line off the text. It may end in "\n", "\r" or both.
std::string_view TakeLine(std::string_view& text) {
    const auto end = text.find_first_of("\r\n");
    const auto line = text.substr(0, end);
    text.remove_prefix(line.size());
    // "\r\n" has to go as one ending, or the line numbers would count it twice. From "a=1\r\nb=2"
    // this leaves "b=2"; after a last line without an ending there is nothing to remove.
    text.remove_prefix(text.starts_with("\r\n") ? 2 : text.empty() ? 0 : 1);
    return line;
}

std::string ReadFileOf(const engine::Content& content, const LocalizationCulture& culture) {
    try {
        return content.Read(GetResourcesPath(culture.GetIdentifier()));
    } catch (...) {
        // Names the culture in the message and passes the caught exception along as the cause.
        throw engine::Error(fmt::format("Failed to load the texts of the culture '{}'.", culture.GetIdentifier()),
                            std::current_exception());
    }
}

} // namespace

// The path is built from _identifier, which works because that member is declared before
// _translations and so is initialized first.
LoadedLocalizations::LoadedLocalizations(const engine::Content& content, const LocalizationCulture& culture)
    : _identifier(culture.GetIdentifier()),
      _translations(ParseTranslations(ReadFileOf(content, culture), GetResourcesPath(_identifier))) {}

// The pointer leads into the map and is valid as long as this object. A key with an empty text
// gives a pointer to an empty string, not null.
const std::string* LoadedLocalizations::Find(std::string_view key) const {
    const auto found = _translations.find(key);
    return found == _translations.end() ? nullptr : &found->second;
}

LoadedLocalizations::Translations LoadedLocalizations::ParseTranslations(std::string_view text,
                                                                         const std::string& path) {
    Translations translations;
    // The number advances in the loop header, so blank and faulty lines count too and the warnings
    // match the file.
    for (Place place{path, 1}; !text.empty(); ++place.line) {
        const auto line = TakeLine(text);
        if (line.empty()) {
            continue;
        }
        const auto equals = line.find('=');
        if (equals == std::string_view::npos) {
            engine::Log::Warning("[Localizations] No equals character found in translation ({} at line {})", path,
                                 place.line);
            continue;
        }
        const auto key = engine::Trim(line.substr(0, equals));
        if (translations.contains(key)) {
            engine::Log::Warning("[Localizations] Duplicate translation found for '{}' ({} at line {})", key, path,
                                 place.line);
            continue;
        }
        // Trimming comes before the escapes are resolved, so a line feed written as "\n" at the
        // end of a text survives. Further equals characters belong to the text: "a = b = c" gives
        // "b = c" for the key "a".
        translations.emplace(key, ResolveEscapes(engine::Trim(line.substr(equals + 1)), place));
    }
    return translations;
}

} // namespace vtl
