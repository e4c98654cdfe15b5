/*
 * Picks the current language's text from a downloaded list and falls back to the first entry, with
 * a logged warning, when that text is absent or empty.
 */
#include "Foundation/Localizations/RemoteLocalizationAsset.h"

#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"

#include <bit>

namespace vtl {

LocalizedString RemoteLocalizationAsset::GetLocalization() const {
    const auto language = Localization::GetCurrentCulture().GetLanguageType();
    // The language is a single bit whose position is the index: 4 has two trailing zeros and picks
    // entry 2. Zero gives 32, which a shorter list sends to the fallback.
    const auto index = std::size_t(std::countr_zero(std::uint32_t(language)));
    if (index < _translations.size() && !_translations[index].text.empty()) {
        return Localization::Literal(_translations[index].text);
    }
    engine::Log::Warning("Missing remote localization '{}' for language '{}'. Fallback to english.", _referenceKey,
                         engine::ToText(language));
    return Localization::Literal(_translations.empty() ? "!!!MISSING!!!" : _translations.front().text);
}

} // namespace vtl
