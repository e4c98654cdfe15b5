/*
 * Brings text into one spelling with the help of ICU: digits of other scripts become ASCII digits,
 * and letters followed by separate accents become single code points where Unicode has them (NFC).
 */
#include "Engine/Base/Letters.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>

#include <cstdint>

namespace engine {

std::string WithAsciiDigits(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size();) {
        const char32_t letter = NextCodePoint(text, i);
        const int digit = u_charDigitValue(UChar32(letter));
        // A negative value means no digit: U+0663 becomes "3", while "a" is written back as UTF-8.
        result += digit < 0 ? ToUtf8(letter) : std::to_string(digit);
    }
    return result;
}

std::string ComposeLetters(std::string_view text) {
    UErrorCode error = U_ZERO_ERROR;
    const icu::Normalizer2* composer = icu::Normalizer2::getNFCInstance(error);
    std::string result;
    if (U_SUCCESS(error)) {
        const auto letters = icu::UnicodeString::fromUTF8({text.data(), std::int32_t(text.size())});
        composer->normalize(letters, error).toUTF8String(result);
    }
    // One check covers both ICU calls, as they report through the same variable.
    if (U_FAILURE(error)) {
        throw Error(std::string("Failed to compose letters: ") + u_errorName(error) + ".");
    }
    return result;
}

} // namespace engine
