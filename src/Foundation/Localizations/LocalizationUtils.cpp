#include "Foundation/Localizations/LocalizationUtils.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"

namespace vtl {

const LocalizedString& LocalizationCache::Unknown() {
    static const LocalizedString text = Localization::Key("unknown");
    return text;
}

const LocalizedString& LocalizationCache::Jane() {
    static const LocalizedString text = Localization::Key("jane");
    return text;
}

const LocalizedString& LocalizationCache::GameTitle() {
    static const LocalizedString text = Localization::Literal(VTLGameConstants::GameTitle);
    return text;
}

LocalizedString LocalizationUtils::FormatXY(std::int32_t x, std::int32_t y) {
    return FormatXY(Localization::Integer(x), Localization::Integer(y));
}

LocalizedString LocalizationUtils::FormatXY(std::int64_t x, std::int64_t y) {
    return FormatXY(Localization::Integer(x), Localization::Integer(y));
}

LocalizedString LocalizationUtils::FormatXY(LocalizedString x, LocalizedString y) {
    return Localization::Format("{0}/{1}", {std::move(x), std::move(y)});
}

LocalizedString LocalizationUtils::FormatXY(std::int32_t x) {
    return FormatXY(x, 1);
}

} // namespace vtl
