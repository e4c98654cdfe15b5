/*
 * Handles UTF-8 texts as bytes where that is enough and as code points where it isn't. Decode
 * reads one code point and moves the position on; NextCodePoint puts the replacement character in
 * place of what is broken. Converting to UTF-16, measuring and cutting all step through
 * NextCodePoint, so they agree on broken texts too. IsValidUtf8 asks Decode itself, since a
 * replacement would hide the failure.
 */
#include "Engine/Base/Text.h"

#include <algorithm>

namespace engine {
namespace {

constexpr char32_t Replacement = 0xFFFD;
constexpr std::string_view WideSpaces[] = {"\u0085", "\u00a0", "\u1680", "\u2000", "\u2001", "\u2002", "\u2003",
                                           "\u2004", "\u2005", "\u2006", "\u2007", "\u2008", "\u2009", "\u200a",
                                           "\u2028", "\u2029", "\u202f", "\u205f", "\u3000"};

// The bytes of the white space that a text begins or ends with; 0 if there is none.
std::size_t MeasureSpace(std::string_view text, bool atEnd) {
    // An empty text yields 0, which is no white space, so the loops in Trim come to an end.
    const auto byte = text.empty() ? 0 : static_cast<unsigned char>(atEnd ? text.back() : text.front());
    if (byte < 0x80) {
        return byte == ' ' || (byte >= '\t' && byte <= '\r') ? 1 : 0;
    }
    // From 0x80 on, a byte is only part of a character, so whole sequences are compared.
    const auto found = std::ranges::find_if(
        WideSpaces, [&](auto space) { return atEnd ? text.ends_with(space) : text.starts_with(space); });
    return found == std::end(WideSpaces) ? 0 : found->size();
}

// Bytes of longer UTF-8 sequences lie outside A to Z and pass unchanged.
char LowerAscii(char letter) {
    return letter >= 'A' && letter <= 'Z' ? char(letter + 32) : letter;
}
char UpperAscii(char letter) {
    return letter >= 'a' && letter <= 'z' ? char(letter - 32) : letter;
}

// How long the sequence is that begins with this byte; 0 for a byte that can't begin one.
int SequenceLength(unsigned char first) {
    if (first < 0x80) {
        return 1;
    }
    // 0xC0 and 0xC1 could only begin needlessly long forms of ASCII, and 0x80 to 0xBF only
    // continue a sequence.
    if (first >= 0xC2 && first <= 0xDF) {
        return 2;
    }
    if ((first & 0xF0) == 0xE0) {
        return 3;
    }
    return first >= 0xF0 && first <= 0xF4 ? 4 : 0;
}

bool IsSurrogate(char32_t letter) {
    return letter >= 0xD800 && letter <= 0xDFFF;
}

// Decodes one code point; false when the bytes are broken, with `position` moved past what can't be read.
bool Decode(std::string_view text, std::size_t& position, char32_t& letter) {
    // The smallest code point that needs each length. Longer spellings of smaller ones are
    // refused: E0 80 80 decodes to 0, below 0x800.
    static constexpr char32_t Smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    const auto first = static_cast<unsigned char>(text[position++]);
    const int length = SequenceLength(first);
    // Keeps the payload bits of the first byte: 0x7F >> 2 leaves five for two bytes, 0x7F >> 4
    // three for four.
    letter = length == 1 ? first : first & (0x7F >> length);
    for (int i = 1; i < length; ++i) {
        // A byte that doesn't continue the sequence is not consumed: after E2 41, the next call
        // starts at 41 and reads "A".
        if (position == text.size() || (static_cast<unsigned char>(text[position]) & 0xC0) != 0x80) {
            return false;
        }
        letter = letter << 6 | (static_cast<unsigned char>(text[position++]) & 0x3F);
    }
    return length > 0 && letter >= Smallest[length] && letter <= 0x10FFFF && !IsSurrogate(letter);
}

} // namespace

std::string ToLowerAscii(std::string_view text) {
    std::string result(text);
    std::ranges::transform(result, result.begin(), LowerAscii);
    return result;
}

std::string ToUpperAscii(std::string_view text) {
    std::string result(text);
    std::ranges::transform(result, result.begin(), UpperAscii);
    return result;
}

bool EqualsIgnoringCaseAscii(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, LowerAscii, LowerAscii);
}

// Returns a part of the caller's text without copying, so the result lives no longer than that
// text.
std::string_view Trim(std::string_view text) {
    while (const auto length = MeasureSpace(text, false)) {
        text.remove_prefix(length);
    }
    while (const auto length = MeasureSpace(text, true)) {
        text.remove_suffix(length);
    }
    return text;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (std::size_t start = 0;;) {
        const auto end = text.find(separator, start);
        // Without another separator, `end` is npos and the huge count is cut to the rest. "a,,b"
        // gives three parts and an empty text gives one empty part.
        parts.push_back(text.substr(start, end - start));
        if (end == std::string_view::npos) {
            return parts;
        }
        start = end + 1;
    }
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string result;
    for (std::size_t i = 0; i < parts.size(); ++i) {
        if (i > 0) {
            result += separator;
        }
        result += parts[i];
    }
    return result;
}

std::string ReplaceAll(std::string text, std::string_view from, std::string_view to) {
    // The search goes on behind the inserted text, so replacing "a" by "aa" doesn't find its own
    // result again.
    for (auto at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

// The position must lie inside the text. It moves by at least one byte even on failure, which lets
// the loops of the callers end.
char32_t NextCodePoint(std::string_view text, std::size_t& position) {
    char32_t letter = 0;
    return Decode(text, position, letter) ? letter : Replacement;
}

bool IsValidUtf8(std::string_view text) {
    char32_t letter = 0;
    for (std::size_t position = 0; position < text.size();) {
        if (!Decode(text, position, letter)) {
            return false;
        }
    }
    return true;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string result;
    // Enough for any text: one to three bytes make one unit, and four make two.
    result.reserve(text.size());
    for (std::size_t position = 0; position < text.size();) {
        const char32_t letter = NextCodePoint(text, position);
        if (letter < 0x10000) {
            result += char16_t(letter);
        } else {
            // 0xD7C0 is 0xD800 less the 0x40 that 0x10000 leaves after the shift. 0x1F600 gives
            // 0xD7C0 + 0x7D = 0xD83D, then 0xDC00 | 0x200 = 0xDE00.
            result += char16_t(0xD7C0 + (letter >> 10));
            result += char16_t(0xDC00 | (letter & 0x3FF));
        }
    }
    return result;
}

// Six bits go into each byte after the first: 0x20AC becomes E2 82 AC. Surrogates aren't checked
// here; the overload for UTF-16 replaces them beforehand.
std::string ToUtf8(char32_t letter) {
    if (letter < 0x80) {
        return {char(letter)};
    }
    if (letter < 0x800) {
        return {char(0xC0 | letter >> 6), char(0x80 | (letter & 0x3F))};
    }
    if (letter < 0x10000) {
        return {char(0xE0 | letter >> 12), char(0x80 | (letter >> 6 & 0x3F)), char(0x80 | (letter & 0x3F))};
    }
    return {char(0xF0 | letter >> 18), char(0x80 | (letter >> 12 & 0x3F)), char(0x80 | (letter >> 6 & 0x3F)),
            char(0x80 | (letter & 0x3F))};
}

std::string ToUtf8(std::u16string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        char32_t letter = text[i];
        // Only a high surrogate directly followed by a low one forms a pair, and `++i` then skips
        // the second unit. One that stands alone is replaced below.
        if (letter >= 0xD800 && letter < 0xDC00 && i + 1 < text.size() && (text[i + 1] & 0xFC00) == 0xDC00) {
            letter = 0x10000 + ((letter & 0x3FF) << 10 | (text[++i] & 0x3FF));
        }
        result += ToUtf8(IsSurrogate(letter) ? Replacement : letter);
    }
    return result;
}

std::size_t LengthInUtf16(std::string_view text) {
    std::size_t length = 0;
    for (std::size_t position = 0; position < text.size();) {
        length += NextCodePoint(text, position) < 0x10000 ? 1 : 2;
    }
    return length;
}

std::string_view PrefixInUtf16(std::string_view text, std::size_t units) {
    std::size_t position = 0;
    for (std::size_t length = 0; position < text.size();) {
        std::size_t next = position;
        length += NextCodePoint(text, next) < 0x10000 ? 1 : 2;
        // The position moves on only once the whole code point fits, so a surrogate pair is never
        // split: with one unit allowed, a text that begins with 0x1F600 gives an empty prefix.
        if (length > units) {
            break;
        }
        position = next;
    }
    return text.substr(0, position);
}

} // namespace engine
