/*
 * Compares texts by ICU's collation rules for one locale, or by their bytes if ICU has no collator
 * to give.
 */
#include "Engine/Platform/Collator.h"

#include <unicode/coll.h>

namespace engine {

struct Collator::Rules {
    std::unique_ptr<icu::Collator> collator; // without one, texts go by their bytes
};

Collator::Collator(const std::string& locale) : _rules(std::make_unique<Rules>()) {
    UErrorCode status = U_ZERO_ERROR;
    // A tag that can't be read leaves its failure in status, and createInstance then returns null.
    _rules->collator.reset(icu::Collator::createInstance(icu::Locale::forLanguageTag(locale, status), status));
}

Collator::~Collator() = default;

int Collator::Compare(std::string_view a, std::string_view b) const {
    UErrorCode status = U_ZERO_ERROR;
    return _rules->collator ? int(_rules->collator->compareUTF8(a, b, status)) : a.compare(b);
}

} // namespace engine
