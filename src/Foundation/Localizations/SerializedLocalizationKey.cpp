/*
 * Turns a key and parameters read from a template into a localized text, building each parameter
 * by its type and keeping the finished result for later calls.
 */
#include "Foundation/Localizations/SerializedLocalizationKey.h"

#include "Foundation/Localizations/Localization.h"

#include <algorithm>

namespace vtl {

LocalizedString SerializedLocalizationKeyParameter::Translate() const {
    switch (_parameterType) {
    case SerializedLocalizationKeyParameterType::Literal:
        return Localization::Literal(_literal);
    case SerializedLocalizationKeyParameterType::Key:
        return Localization::Key(_parameterLocalizationKey);
    case SerializedLocalizationKeyParameterType::Hours:
        return Localization::Format(Localization::Key("hour_symbol"), {Localization::Integer(_hours)});
    }
    // Reached only when the stored type is none of the members above.
    return Localization::LiteralEmpty();
}

const LocalizedString& SerializedLocalizationKey::Translate() const {
    // Built on the first call and then reused, so the returned reference stays the same object and
    // later changes to the key or parameters would not show.
    if (!_localizedString) {
        std::vector<LocalizedString> parameters;
        std::ranges::transform(_parameters, std::back_inserter(parameters),
                               &SerializedLocalizationKeyParameter::Translate);
        const auto key = Localization::Key(_serializedLocalizationKey);
        // Without parameters the key's text is used directly and does not pass through Format.
        _localizedString = parameters.empty() ? key : Localization::Format(key, std::move(parameters));
    }
    return _localizedString;
}

} // namespace vtl
