/*
 * Decides which languages the player can choose and which one the game starts with. The
 * constructor reads all cultures from CulturesInfo, drops those that CultureSettings doesn't list,
 * and then compares the rest with the preferred languages it was given. Bad or missing data ends
 * in an exception, so a finished object has at least English. The fallback and default cultures
 * are pointers into the list, which must therefore not change after they are set.
 */
#include "Foundation/Localizations/LocalizationCultures.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Json.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Text.h"
#include "Engine/Base/ValueNode.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/Device.h"
#include "Foundation/Collections/Queries.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace vtl {

namespace {

// The member whatever the case of its name; null if it is missing.
engine::Value FindMember(const engine::Value& record, std::string_view name) {
    if (const engine::ValueNode* const node = record.GetNode()) {
        for (const auto& entry : *node) {
            if (engine::EqualsIgnoringCaseAscii(entry.key->text, name)) {
                return entry.value;
            }
        }
    }
    return {};
}

std::string GetText(const engine::Value& record, std::string_view name) {
    const auto text = FindMember(record, name).TryGet<std::string>();
    // A missing member and one that is no text both end in the error; an empty text passes.
    return text ? *text : throw engine::Error(fmt::format("Failed to read CulturesInfo: a culture has no '{}'.", name));
}

std::vector<std::string> GetNames(const engine::Value& record) {
    const engine::Value names = FindMember(record, "Names");
    if (!names.GetItems()) {
        throw engine::Error("Failed to read CulturesInfo: a culture has no 'Names'.");
    }
    std::vector<std::string> result;
    for (const auto& name : *names.GetItems()) {
        // An entry that is no text becomes an empty name instead of being left out, so the others
        // keep their places and the first stays the preferred one. An empty name never matches a
        // wanted language.
        result.push_back(name.TryGet<std::string>().value_or(""));
    }
    return result;
}

// Accepts names or a number: 6 stands for RtlFix and CapitalNouns together. A missing member means
// no flags, and a number isn't checked for unknown bits.
CultureFlags ReadFlags(const engine::Value& record) {
    const engine::Value member = FindMember(record, "CultureFlags");
    const auto text = member.TryGet<std::string>();
    if (!text) {
        return CultureFlags(member.TryGet<std::int64_t>().value_or(0));
    }
    if (const auto flags = engine::TryParseEnum<CultureFlags>(*text)) {
        return *flags;
    }
    throw engine::Error(fmt::format("Failed to read CulturesInfo: '{}' are no CultureFlags.", *text));
}

std::vector<LocalizationCulture> LoadAvailableCultures(const engine::Content& content) {
    const auto path = GetResourcesPath("CulturesInfo");
    // A missing file and an empty one lead to the same error.
    const auto text = content.Exists(path) ? content.Read(path) : std::string();
    if (text.empty()) {
        throw engine::Error("Failed to load CulturesInfo asset");
    }
    const engine::Value records = engine::ParseJson(text);
    if (!records.GetItems()) {
        throw engine::Error("Failed to read CulturesInfo: it is no list of cultures.");
    }
    std::vector<LocalizationCulture> cultures;
    for (const auto& record : *records.GetItems()) {
        // One bad record stops the whole loading, even if its language would be dropped
        // afterwards, because the supported languages are applied later.
        cultures.emplace_back(GetText(record, "Identifier"), GetText(record, "NativeName"), GetNames(record),
                              GetText(record, "ISOCode"), ReadFlags(record));
    }
    return cultures;
}

// The setting is a list of languages.
LanguageType LoadSupportedLanguages(const engine::Content& content) {
    const auto path = GetResourcesPath("CultureSettings");
    if (!content.Exists(path)) {
        throw engine::Error("Failed to load CultureSettings asset. Make sure this file has been added to the resources "
                            "folder.");
    }
    const auto languages = engine::TryParseEnum<LanguageType>(engine::Trim(content.Read(path)));
    if (!languages) {
        throw engine::Error("Failed to load CultureSettings asset: it names an unknown language.");
    }
    return *languages;
}

struct LocaleParts {
    std::string_view language;
    std::string_view country; // may be empty
};

// Cuts at the first "-", or at the first "_" if there is no "-": "pt-BR" gives "pt" and "BR",
// "zh-Hant-TW" gives "zh" and "Hant-TW". Both parts are views into the argument, which has to
// outlive them.
LocaleParts SplitLocale(std::string_view locale) {
    auto separator = locale.find('-');
    if (separator == std::string_view::npos) {
        separator = locale.find('_');
    }
    if (separator == std::string_view::npos) {
        return {locale, {}};
    }
    return {locale.substr(0, separator), locale.substr(separator + 1)};
}

// A perfect match for a later language beats a partial one for an earlier language. With "pt-PT"
// and "de" wanted and "pt-BR" and "de" offered, the first is only partial and German is returned.
// The list must not be empty, since its first culture is the last resort, and the result refers
// into it.
const LocalizationCulture& GetSystemDefaultCulture(const std::vector<LocalizationCulture>& cultures,
                                                   const std::vector<std::string>& languages) {
    const LocalizationCulture* partialMatch = nullptr;
    for (const auto& wanted : languages) {
        const auto [language, country] = SplitLocale(wanted);
        for (const auto& culture : cultures) {
            for (const auto& name : culture.GetNames()) {
                const auto offered = SplitLocale(name);
                if (language.empty() || offered.language != language) {
                    continue;
                }
                // A wanted language without a country fits every country, so "pt" takes "pt-BR" at
                // once. The reverse is only partial: "pt-BR" wanted and "pt" offered.
                if (country.empty() || country == offered.country) {
                    engine::Log::Info("[Localizations] Found perfect lang-locale match: {}", wanted);
                    return culture;
                }
                // Keeps the first partial match, which belongs to the most preferred language that
                // has one.
                partialMatch = partialMatch ? partialMatch : &culture;
            }
        }
    }
    if (partialMatch) {
        engine::Log::Info("[Localizations] Found partial lang-locale match: {} (user's preferred languages: {})",
                          ToText(*partialMatch), fmt::join(languages, ", "));
        return *partialMatch;
    }
    engine::Log::Info("[Localizations] No lang-locale match; falling back to {}. (user's preferred languages: {})",
                      ToText(cultures.front()), fmt::join(languages, ", "));
    return cultures.front();
}

} // namespace

std::string GetResourcesPath(std::string_view fileName) {
    return "Localization/" + std::string(fileName);
}

std::string GetDeviceLanguage(const engine::DeviceFacts& device) {
    const std::string language(device.languages.empty() ? "" : SplitLocale(device.languages.front()).language);
    // Covers both a device that lists no languages and a first entry without a language part.
    return language.empty() ? "en" : language;
}

std::vector<std::string> GetDefaultLanguages(const engine::DeviceFacts& device) {
    const std::string language = GetDeviceLanguage(device);
    if (language == "en") {
        return {"en"};
    }
    // The first entry exists here, because an empty list would have given "en" above. For "de-AT"
    // the result is "de-AT", "de", "en": the bare "de" lets any German culture match perfectly
    // before English gets its turn.
    return {device.languages.front(), language, "en"};
}

LocalizationCultures::LocalizationCultures(const engine::Content& content,
                                           const std::vector<std::string>& defaultLanguages)
    : _supportedCultures(LoadAvailableCultures(content)) {
    const auto supported = LoadSupportedLanguages(content);
    std::erase_if(_supportedCultures, [&](const LocalizationCulture& culture) {
        // Keeps a culture only if its whole bit is among the supported ones. With English (1) and
        // German (2) supported, the mask is 3; French (4) shares no bit with it and goes.
        return (culture.GetLanguageType() & supported) != culture.GetLanguageType();
    });
    // Has to follow the removal, which moves elements within the vector and would leave an earlier
    // pointer at the wrong culture.
    _fallbackCulture = FindCulture(LanguageType::English);
    if (!_fallbackCulture) {
        throw engine::Error("Failed to load the cultures: English is not among the supported ones.");
    }
    // The check for English above also guarantees that the list isn't empty, which
    // GetSystemDefaultCulture relies on.
    _defaultCulture = &GetSystemDefaultCulture(_supportedCultures, defaultLanguages);
}

const LocalizationCulture* LocalizationCultures::FindCulture(std::string_view identifier) const {
    return QuorLinq::FindBy(_supportedCultures, &LocalizationCulture::GetIdentifier, identifier);
}

const LocalizationCulture* LocalizationCultures::FindCulture(LanguageType language) const {
    return QuorLinq::FindBy(_supportedCultures, &LocalizationCulture::GetLanguageType, language);
}

bool LocalizationCultures::ContainsCulture(const LocalizationCulture& culture) const {
    // Compares addresses, so a copy of a supported culture isn't contained even though all its
    // values are equal.
    return std::ranges::any_of(_supportedCultures, [&](const LocalizationCulture& one) { return &one == &culture; });
}

} // namespace vtl
