/*
 * Pins down that WithAsciiDigits turns digits of other scripts into ASCII and ComposeLetters joins
 * letters with their combining marks.
 */
#include "Engine/Base/Letters.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(LettersTest, DigitsOfEveryScriptAreUnderstood) {
    EXPECT_EQ(WithAsciiDigits("TK٥WYT ۷ ８ ९ é½"), "TK5WYT 7 8 9 é½");
}

TEST(LettersTest, ALetterWithItsAccentIsOneLetter) {
    EXPECT_EQ(ComposeLetters("cafe\u0301 Vie\u0323\u0302t"), "caf\u00E9 Vi\u1EC7t");
    EXPECT_EQ(ComposeLetters("abc\xFF"), "abc\uFFFD");
}

} // namespace
} // namespace engine
