#pragma once

#include "Foundation/Localizations/LocalizedString.h"

namespace vtl {

// Base of the kinds of texts: two are equal if they are of one kind and operator== says so.
template <class Kind>
class LocalizedStringBase : public ILocalizedString {
public:
    bool Equals(const ILocalizedString& other) const final {
        const auto* same = dynamic_cast<const Kind*>(&other);
        return same && static_cast<const Kind&>(*this) == *same;
    }

    // Only the kind's own fields are compared.
    bool operator==(const LocalizedStringBase&) const { return true; }
};

} // namespace vtl
