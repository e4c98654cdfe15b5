#pragma once

#include "Foundation/Localizations/LoadedLocalizations.h"
#include "Foundation/Localizations/LocalizationCultures.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace vtl {

// The current language and its texts: the state behind Localization. A service of the application.
class LocalizationInstance {
public:
    // Begins with the first of the languages that has a culture.
    LocalizationInstance(const engine::Content& content, const std::vector<std::string>& defaultLanguages);

    const LocalizationCultures& GetCultures() const { return _cultures; }
    const LocalizationCulture& GetCurrentCulture() const { return *_currentCulture; }

    // Reads the culture's file. If that fails, the error reaches the caller and the old culture stays.
    void SetCulture(const LocalizationCulture& culture);
    void SetCulture(LanguageType language); // an unsupported one is logged and changes nothing

    bool ContainsKey(std::string_view key) const;

    // The text in the current language, else in English, else the key itself.
    std::string TranslateKey(std::string_view key) const;
    // The same for the form that fits a count: the keys "days$1" or "days$n" before "days".
    std::string TranslatePluralKey(std::string_view key, std::int64_t count) const;
    // The form that the current language has for a name: that of the key "Gold Keys:many". Null for none.
    const std::string* FindForm(std::string_view name, std::string_view form) const;

private:
    const LoadedLocalizations& Load(const LocalizationCulture& culture);

    const engine::Content& _content;
    LocalizationCultures _cultures;
    std::map<const LocalizationCulture*, LoadedLocalizations> _loaded; // each file is read once
    const LocalizationCulture* _currentCulture;
    const LoadedLocalizations& _fallbackLocalizations;
    const LoadedLocalizations* _localizations;
};

} // namespace vtl
