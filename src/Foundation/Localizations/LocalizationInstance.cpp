/*
 * Holds the texts of the current language beside those of English and looks keys up in that order.
 * Load fills a cache that owns the texts read so far, and both text members refer to entries in
 * it. SetCulture exchanges the current one; the lookups change no state and only log what they
 * miss.
 */
#include "Foundation/Localizations/LocalizationInstance.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Log.h"

namespace vtl {

namespace {

const std::string* FindPlural(const LoadedLocalizations& texts, const std::string& key, std::int64_t count) {
    // For "days" and 2 the order is "days$2", "days$n", "days", so a text for the exact number
    // wins.
    for (const auto& candidate : {fmt::format("{}${}", key, count), key + "$n", key}) {
        if (const auto* text = texts.Find(candidate)) {
            return text;
        }
    }
    return nullptr;
}

} // namespace

// Members are initialised in the order of their declaration. Load uses _content, _cultures and
// _loaded, so these must stay declared before the two text members. If the default culture is
// English, both refer to the same entry.
LocalizationInstance::LocalizationInstance(const engine::Content& content,
                                           const std::vector<std::string>& defaultLanguages)
    : _content(content),
      _cultures(content, defaultLanguages),
      _currentCulture(&_cultures.GetDefaultCulture()),
      _fallbackLocalizations(Load(_cultures.GetFallbackCulture())),
      _localizations(&Load(*_currentCulture)) {}

const LoadedLocalizations& LocalizationInstance::Load(const LocalizationCulture& culture) {
    // The key is the culture's address. Entries of a std::map don't move, so references from
    // earlier calls stay valid when more are added.
    return _loaded.try_emplace(&culture, _content, culture).first->second;
}

void LocalizationInstance::SetCulture(const LocalizationCulture& culture) {
    if (&culture == _currentCulture) {
        return;
    }
    if (!_cultures.ContainsCulture(culture)) {
        throw engine::Error("[Localizations] The specified Culture is not in the list of available cultures");
    }
    // Comes before the assignment below because it can throw, and both members must change
    // together.
    _localizations = &Load(culture);
    _currentCulture = &culture;
}

void LocalizationInstance::SetCulture(LanguageType language) {
    if (const auto* culture = _cultures.FindCulture(language)) {
        SetCulture(*culture);
    } else {
        engine::Log::Error("[Localizations] Culture is not supported: {}", engine::ToText(language));
    }
}

bool LocalizationInstance::ContainsKey(std::string_view key) const {
    return _localizations->Find(key) || _fallbackLocalizations.Find(key);
}

std::string LocalizationInstance::TranslateKey(std::string_view key) const {
    if (const auto* text = _localizations->Find(key)) {
        return *text;
    }
    if (const auto* text = _fallbackLocalizations.Find(key)) {
        engine::Log::Warning("[Localizations] No translation found for '{}'; falling back to English", key);
        return *text;
    }
    engine::Log::Error("[Localizations] Not even English has a translation for {}", key);
    return std::string(key);
}

std::string LocalizationInstance::TranslatePluralKey(std::string_view view, std::int64_t count) const {
    std::string key(view);
    // All three keys are tried here before English: a plain "days" in this language beats an
    // English "days$1".
    if (const auto* text = FindPlural(*_localizations, key, count)) {
        return *text;
    }
    if (const auto* text = FindPlural(_fallbackLocalizations, key, count)) {
        engine::Log::Warning("[Localizations] No plural translation found for '{}'; falling back to English", key);
        return *text;
    }
    engine::Log::Error("[Localizations] Not even English has a plural translation for {}", key);
    return key;
}

const std::string* LocalizationInstance::FindForm(std::string_view name, std::string_view form) const {
    // Without English to fall back on: its form wouldn't fit a sentence in another language.
    return _localizations->Find(fmt::format("{}:{}", name, form));
}

} // namespace vtl
