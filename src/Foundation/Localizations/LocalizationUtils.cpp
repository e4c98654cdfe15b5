/*
 * Builds a few texts that are shared or often needed, and inspects the placeholders of translated
 * patterns. The shared texts are made at their first use and kept. The checks run in a chain:
 * validation translates a text, counts its placeholders through their ids and compares the count
 * with the expected one.
 */
#include "Foundation/Localizations/LocalizationUtils.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/VTLGameConstants.h"

#include <fmt/format.h>

#include <charconv>
#include <set>

namespace vtl {

const LocalizedString& LocalizationCache::Unknown() {
    // Holds the key and not its words, so this one object stays right after a change of language.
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
    // The pattern is a literal, so the slash is the same in every language.
    return Localization::Format("{0}/{1}", {std::move(x), std::move(y)});
}

LocalizedString LocalizationUtils::FormatXY(std::int32_t x) {
    return FormatXY(x, 1);
}

namespace LocalizationUtilities {

std::vector<int> GetPlaceholderIds(std::string_view text) {
    std::set<int> ids;
    // For "{{0}} {2:N0} {0}" the doubled brace is skipped, then 2 and 0 are found, and the set
    // returns 0, 2.
    for (auto open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
        const auto rest = text.substr(open + 1);
        int id = 0;
        if (rest.starts_with('{')) {
            // Steps onto the second brace, so that the next search starts behind the pair.
            ++open;
        } else if (std::from_chars(rest.data(), rest.data() + rest.size(), id).ec == std::errc() && id >= 0 &&
                   rest.find('}') != rest.npos) {
            ids.insert(id);
        }
    }
    return {ids.begin(), ids.end()};
}

int CountPlaceholders(std::string_view text) {
    const auto ids = GetPlaceholderIds(text);
    // Gaps count too: "{0} {2}" gives 3, because an argument list must reach index 2.
    return ids.empty() ? 0 : ids.back() + 1;
}

bool TryValidateFormatPlaceholders(const LocalizedString& text, int expectedAmount, std::string& error) {
    const auto translated = Localization::Translate(text);
    const int amount = CountPlaceholders(translated);
    if (amount != expectedAmount) {
        error = fmt::format("The expected amount of placeholder does not match the actual amount: {} != {}\n{}", amount,
                            expectedAmount, translated);
    }
    return amount == expectedAmount;
}

} // namespace LocalizationUtilities
} // namespace vtl
