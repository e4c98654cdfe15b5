#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Platform/CultureInfo.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

// One bit per language. The names are those of the translation files.
ENUM(LanguageType, English = 1 << 0, German = 1 << 1, French = 1 << 2, Russian = 1 << 3, Italian = 1 << 4,
     Portugese = 1 << 5, Spanish = 1 << 6, Turkish = 1 << 7, Dutch = 1 << 8, Norwegian = 1 << 9, Swedish = 1 << 10,
     Danish = 1 << 11, Japanese = 1 << 12, Chinese_Simplified = 1 << 13, Chinese_Traditional = 1 << 14, Thai = 1 << 15,
     Korean = 1 << 16, Arabic = 1 << 17, Farsi = 1 << 18, Filipino = 1 << 19, Indonesian = 1 << 20, Malay = 1 << 21,
     Polish = 1 << 22, Vietnamese = 1 << 23, Hindi = 1 << 24)
ENUM_FLAGS(LanguageType)

// What finished texts of a culture need: Arabic letters and digits, marks for reading from the right; and whether
// nouns keep their capitals.
ENUM(CultureFlags, None = 0, ArabicFixer = 1, RtlFix = 2, CapitalNouns = 4, All = -1)
ENUM_FLAGS(CultureFlags)

// A language that the player can choose.
class LocalizationCulture {
public:
    // `names` are locales such as "en" or "pt-BR", the preferred one first. The identifier names a LanguageType.
    LocalizationCulture(std::string identifier, std::string nativeName, std::vector<std::string> names,
                        std::string isoCode, CultureFlags flags = CultureFlags::None);

    const std::string& GetIdentifier() const { return _identifier; }
    LanguageType GetLanguageType() const { return _languageType; }
    const std::string& GetNativeName() const { return _nativeName; } // in the language itself
    const std::vector<std::string>& GetNames() const { return _names; }
    const std::string& GetISOCode() const { return _isoCode; }
    bool HasFlag(CultureFlags flags) const { return (_flags & flags) == flags; }

    // How the culture writes numbers, dates and capitals.
    const engine::CultureInfo& GetInfo() const;

private:
    std::string _identifier;
    std::string _nativeName;
    std::vector<std::string> _names;
    std::string _isoCode;
    CultureFlags _flags;
    LanguageType _languageType;
    mutable std::optional<engine::CultureInfo> _info;
};

std::string ToText(const LocalizationCulture& culture);

} // namespace vtl
