/*
 * Turns bytes into Base64 text and back, and into digests written in hexadecimal. Encoding reads
 * the alphabet directly, while decoding goes through a reverse table built from it. The two digest
 * functions differ only in the algorithm they hand to a common helper.
 */
#include "Engine/Base/Encoding.h"

#include "Engine/Base/Error.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <array>
#include <cstdint>

namespace engine {
namespace {

constexpr std::string_view Base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr auto ValueOfBase64Digit = [] {
    std::array<std::int8_t, 256> values{};
    // -1 marks bytes outside the alphabet. "=" is among them, so the decoder has to test for it
    // apart.
    values.fill(-1);
    for (std::size_t i = 0; i < Base64Digits.size(); ++i) {
        values[static_cast<unsigned char>(Base64Digits[i])] = std::int8_t(i);
    }
    return values;
}();

} // namespace

std::string ToBase64(std::string_view bytes) {
    const auto byteAt = [bytes](std::size_t i) -> std::uint32_t {
        return i < bytes.size() ? static_cast<unsigned char>(bytes[i]) : 0;
    };
    // Each started group of three bytes takes four digits: 4 bytes give (4 + 2) / 3 * 4 = 8.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    char* digit = text.data();
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const std::uint32_t group = byteAt(i) << 16 | byteAt(i + 1) << 8 | byteAt(i + 2);
        for (int shift = 18; shift >= 0; shift -= 6) {
            *digit++ = Base64Digits[group >> shift & 63];
        }
    }
    // For 4 bytes, i takes the values 4 and 5 and overwrites the last two digits, which came from
    // bytes past the end read as zero.
    for (std::size_t i = bytes.size(); i % 3 != 0; ++i) {
        text[text.size() - 3 + i % 3] = '=';
    }
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    std::string bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t group = 0;
    int digits = 0, padding = 0;
    for (const char letter : text) {
        if (letter == ' ' || letter == '\n' || letter == '\r' || letter == '\t') {
            continue;
        }
        const auto value = ValueOfBase64Digit[static_cast<unsigned char>(letter)];
        // Padding may only take the third or fourth place of a group, and no digit may follow it.
        if (letter == '=' ? digits % 4 < 2 : value < 0 || padding > 0) {
            return std::nullopt;
        }
        padding += letter == '=';
        group = group << 6 | std::uint32_t(letter == '=' ? 0 : value);
        if (++digits % 4 == 0) {
            // Earlier groups linger in the high bits, which the cast to char cuts off. One "="
            // leaves two bytes, two leave one.
            for (int i = 0; i < 3 - padding; ++i) {
                bytes += char(group >> (16 - 8 * i));
            }
        }
    }
    return digits % 4 == 0 && padding <= 2 ? std::optional(std::move(bytes)) : std::nullopt;
}

static std::string Digest(std::string_view bytes, const EVP_MD* kind) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest{};
    unsigned length = 0;
    if (EVP_Digest(bytes.data(), bytes.size(), digest.data(), &length, kind, nullptr) != 1) {
        throw Error("Failed to compute a digest.");
    }
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += fmt::format("{:02X}", digest[i]);
    }
    return text;
}

std::string Sha256(std::string_view bytes) {
    return Digest(bytes, EVP_sha256());
}

std::string Sha1(std::string_view bytes) {
    return Digest(bytes, EVP_sha1());
}

} // namespace engine
