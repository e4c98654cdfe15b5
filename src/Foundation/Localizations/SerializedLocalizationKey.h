#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Scene/Fields.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <string>
#include <vector>

namespace vtl {

ENUM(SerializedLocalizationKeyParameterType, Literal, Key, Hours)

// What a template puts into a text: a literal, another text, or a number of hours.
class SerializedLocalizationKeyParameter {
public:
    RECORD_FIELDS(_parameterType, _parameterLocalizationKey, _literal, _hours)

    LocalizedString Translate() const;

private:
    SerializedLocalizationKeyParameterType _parameterType = SerializedLocalizationKeyParameterType::Literal;
    std::string _parameterLocalizationKey;
    std::string _literal;
    int _hours = 0;
};

// A text that a template names, perhaps with something put into it:
//
//     <name serializedLocalizationKey="currency_crane_hours">
//         <parameters><hours parameterType="Hours" hours="12"/></parameters>
//     </name>
class SerializedLocalizationKey {
public:
    SerializedLocalizationKey() = default;
    SerializedLocalizationKey(std::string key) : _serializedLocalizationKey(std::move(key)) {}
    RECORD_FIELDS(_serializedLocalizationKey, _parameters)

    const LocalizedString& Translate() const; // made once

private:
    std::string _serializedLocalizationKey;
    std::vector<SerializedLocalizationKeyParameter> _parameters;
    mutable LocalizedString _localizedString;
};

} // namespace vtl
