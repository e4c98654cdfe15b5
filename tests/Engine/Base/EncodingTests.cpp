/*
 * Checks Base64 in both directions, including bytes that aren't text, and one known SHA-256 digest
 * in capital hex digits.
 */
#include "Engine/Base/Encoding.h"

#include <gtest/gtest.h>

using engine::FromBase64;
using engine::ToBase64;

namespace {

TEST(Encoding, WritesAndReadsBase64) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFF\xFE\xFD\xFC", "//79/A=="}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    EXPECT_EQ(FromBase64("Zm9v\r\nZg=="), "foof");
    // Padding must complete the last group of four and nothing may follow it; the URL variant's
    // minus is refused.
    for (const char* broken : {"Z", "Zg=", "Z===", "Zg==Zg==", "Zg==Zm9v", "Zm9v====", "Zm-v", "="}) {
        EXPECT_EQ(FromBase64(broken), std::nullopt) << broken;
    }
}

TEST(Encoding, ComputesDigests) {
    EXPECT_EQ(engine::Sha256("abc"), "BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD");
}

} // namespace
