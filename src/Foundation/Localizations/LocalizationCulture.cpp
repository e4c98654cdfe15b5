/*
 * Builds the description of one language, checks that its identifier names a LanguageType and
 * makes the formatting information on demand.
 */
#include "Foundation/Localizations/LocalizationCulture.h"

#include "Engine/Base/Error.h"

#include <fmt/format.h>

namespace vtl {

namespace {

// The match is exact, so "english" is refused where "English" is accepted.
LanguageType ParseLanguage(const std::string& identifier) {
    const auto value = engine::EnumTableOf<LanguageType>().FindValue(identifier, engine::LetterCase::Exact);
    if (!value) {
        throw engine::Error(fmt::format("Failed to read the culture '{}': no such language.", identifier));
    }
    return LanguageType(*value);
}

} // namespace

// The language is read from the member _identifier, as the parameter has been moved from by then.
LocalizationCulture::LocalizationCulture(std::string identifier, std::string nativeName, std::vector<std::string> names,
                                         std::string isoCode, CultureFlags flags)
    : _identifier(std::move(identifier)),
      _nativeName(std::move(nativeName)),
      _names(std::move(names)),
      _isoCode(std::move(isoCode)),
      _flags(flags),
      _languageType(ParseLanguage(_identifier)) {}

const engine::CultureInfo& LocalizationCulture::GetInfo() const {
    // Made on the first call and kept in a mutable member, so a const culture changes here.
    // Without names, the information is made for an empty name.
    if (!_info) {
        _info.emplace(_names.empty() ? std::string() : _names.front());
    }
    return *_info;
}

std::string ToText(const LocalizationCulture& culture) {
    return fmt::format("[Culture: Name=\"{}\", Identifier=\"{}\"]", culture.GetInfo().GetName(),
                       culture.GetIdentifier());
}

} // namespace vtl
