#pragma once

#include "Engine/Scene/Fields.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <string>
#include <vector>

namespace vtl {

// A text that comes with downloaded content and brings its translations with it:
//
//     <title referenceKey="winter_title">
//         <translations><text text="Winter Fair"/><text text="Winterfest"/></translations>
//     </title>
class RemoteLocalizationAsset {
public:
    // One text per language, in the order of LanguageType; an empty one is missing.
    struct Translation {
        std::string text;
        RECORD_FIELDS(text)
    };

    RemoteLocalizationAsset() = default;
    RemoteLocalizationAsset(std::string referenceKey, std::vector<Translation> translations)
        : _referenceKey(std::move(referenceKey)),
          _translations(std::move(translations)) {}
    RECORD_FIELDS(_referenceKey, _expectedPlaceholders, _translations)

    // The text in the current language, else in English.
    LocalizedString GetLocalization() const;
    bool HasText() const { return !_translations.empty() && !_translations.front().text.empty(); }

private:
    std::string _referenceKey;     // what the texts were made from
    int _expectedPlaceholders = 0; // for those who translate
    std::vector<Translation> _translations;
};

} // namespace vtl
