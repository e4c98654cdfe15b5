/*
 * Defines the kinds of texts made of words, and the functions that create them. A text is a tree:
 * formats, joins, styles and changes of case hold other texts, while literals and keys are the
 * leaves. Translate walks down the tree with one culture and builds the string on the way back.
 * Keys ask the LocalizationInstance for their words at that moment, so a stored tree follows a
 * change of language. Missing parts are mostly noticed only during that walk, as an error.
 */
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationInstance.h"
#include "Foundation/Localizations/LocalizedStringBase.h"
#include "Foundation/Localizations/TextTags.h"

#include "Engine/Base/Text.h"

#include <fmt/format.h>

#include <cmath>
#include <optional>

// Texts that are made of words: literals, keys, and what is composed of them.
namespace vtl {

namespace {

std::vector<std::string> TranslateAll(const std::vector<LocalizedString>& texts, const LocalizationCulture& culture) {
    std::vector<std::string> results;
    results.reserve(texts.size());
    for (const auto& text : texts) {
        // An empty LocalizedString among them throws, so one missing part fails the whole text.
        results.push_back(text.Translate(culture));
    }
    return results;
}

std::string DescribeAll(const std::vector<LocalizedString>& texts) {
    std::string result;
    for (const auto& text : texts) {
        // Compares addresses, not contents, so that only the first element goes without a
        // separator, even if later ones are equal to it.
        result += (&text == &texts.front() ? "" : ";") + ToText(text);
    }
    return result;
}

// The same in every language. Tags in it are passed on as they are, unlike in VerbatimString.
class RawLiteralString final : public LocalizedStringBase<RawLiteralString> {
public:
    explicit RawLiteralString(std::string text) : _string(std::move(text)) {}

    std::string Translate(const LocalizationCulture&) const override { return _string; }
    std::string ToText() const override { return "[RawLiteralString: Literal=" + _string + "]"; }
    bool operator==(const RawLiteralString&) const = default;

private:
    std::string _string;
};

// Among letters that are read from the right it keeps its own order and digits.
class VerbatimString final : public LocalizedStringBase<VerbatimString> {
public:
    explicit VerbatimString(std::string_view text) {
        // NextCodePoint moves i on, which is why the loop has no step of its own. Cleaning happens
        // here once, so comparison and log see the cleaned text: "a<b" is kept as "a<<b", which
        // keeps the '<' from starting a tag.
        for (std::size_t i = 0; i < text.size();) {
            const char32_t letter = engine::NextCodePoint(text, i);
            if (!IsDirectionMark(letter)) { // it could turn the words around it
                _string += letter == U'<' ? "<<" : engine::ToUtf8(letter);
            }
        }
    }

    std::string Translate(const LocalizationCulture& culture) const override {
        // An empty text stays empty instead of becoming a bare pair of marks.
        const bool isAmongOthers = !_string.empty() && culture.GetInfo().IsRightToLeft();
        return isAmongOthers ? engine::ToUtf8(VerbatimBegin) + _string + engine::ToUtf8(VerbatimEnd) : _string;
    }
    std::string ToText() const override { return "[VerbatimString: " + _string + "]"; }
    bool operator==(const VerbatimString&) const = default;

private:
    static bool IsDirectionMark(char32_t letter) {
        // In Unicode the first range holds the embeddings and overrides with their end mark, the
        // second the isolates with theirs.
        return (letter >= U'\u202A' && letter <= U'\u202E') || (letter >= U'\u2066' && letter <= U'\u2069');
    }

    std::string _string;
};

// The culture is ignored, since words come from the current language. A count of 0 is still a
// count and takes the plural lookup; only an absent one means a plain key.
class RawKeyString final : public LocalizedStringBase<RawKeyString> {
public:
    RawKeyString(std::string key, std::optional<std::int64_t> count) : _key(std::move(key)), _count(count) {}

    std::string Translate(const LocalizationCulture&) const override {
        const auto& texts = Localization::GetInstance();
        return _count ? texts.TranslatePluralKey(_key, *_count) : texts.TranslateKey(_key);
    }
    std::string ToText() const override {
        return _count ? fmt::format("[KeyString={},Count={}]", _key, *_count) : fmt::format("[KeyString={}]", _key);
    }
    bool operator==(const RawKeyString&) const = default;

private:
    std::string _key;
    std::optional<std::int64_t> _count;
};

// A name inside a sentence: in the form that its language has for it, or else without its capital.
std::string Inflect(const std::string& name, std::string_view form, const LocalizationCulture& culture) {
    return ChangeOutsideTags(name, [&](std::string_view text) {
        // The translated name itself is part of the key: "Gold Keys" in "{0:many}" looks for "Gold
        // Keys:many". A form that is found is used as it stands, capitals included.
        if (const auto* inflected = Localization::GetInstance().FindForm(text, form)) {
            return *inflected;
        }
        // Stays 0 where nouns keep their capital, so nothing is lowered below and the name passes
        // unchanged.
        std::size_t end = 0;
        if (!text.empty() && !culture.HasFlag(CultureFlags::CapitalNouns)) {
            // Moves end behind the first letter, which may take several bytes; cutting after one
            // byte could split it.
            engine::NextCodePoint(text, end);
            // "IJsland" has end at 2 here and becomes "ijsland" instead of "iJsland".
            end += text.starts_with("IJ") ? 1 : 0; // which is one letter in Dutch
        }
        return culture.GetInfo().ToLower(text.substr(0, end)) + std::string(text.substr(end));
    });
}

// A pattern with numbered places and the texts for them. The pattern is a text too, so it can be a
// key whose translation orders the places differently.
class FormatString final : public LocalizedStringBase<FormatString> {
public:
    FormatString(LocalizedString format, std::vector<LocalizedString> arguments)
        : _format(std::move(format)),
          _args(std::move(arguments)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        const auto format = _format.Translate(culture);
        // All arguments are translated first, even those that the pattern doesn't use, so a
        // missing one throws in any case.
        if (auto filled = Fill(format, TranslateAll(_args, culture), culture)) {
            return *std::move(filled);
        }
        // The error carries the translated pattern, the description of its source and the
        // language, since a bad pattern may exist in one language only.
        throw TranslationError(fmt::format("Failed to put {} values into '{}' ({}, {}).", _args.size(), format,
                                           vtl::ToText(_format), Localization::GetCurrentCulture().GetIdentifier()),
                               format);
    }
    std::string ToText() const override {
        return fmt::format("[FormatString: Format={}, Args={}]", vtl::ToText(_format), DescribeAll(_args));
    }
    bool operator==(const FormatString&) const = default;

private:
    // Nothing if a placeholder has no argument or a brace no partner.
    static std::optional<std::string> Fill(std::string_view format, const std::vector<std::string>& arguments,
                                           const LocalizationCulture& culture) {
        std::string result;
        // With the argument "5", "{{{0}}}" gives "{5}": the first two braces make one, "{0}" is
        // replaced, and the last two make one again. Arguments go straight into the result and
        // aren't scanned, so braces inside them stay.
        for (std::size_t i = 0; i < format.size(); ++i) {
            const char letter = format[i];
            if (letter != '{' && letter != '}') {
                result += letter;
            } else if (format.substr(i + 1).starts_with(letter)) {
                result += letter;
                // Skips the second brace of the pair, which would otherwise be read as the start
                // of a placeholder or as a lone brace.
                ++i;
            } else {
                // A lone '}' finds itself here, and the text after it is cut out as a placeholder.
                // That does no harm: it gets no index below and so fails.
                const auto end = format.find('}', i);
                const auto placeholder = format.substr(i + 1, end - i - 1);
                const auto index = letter == '{' ? ReadIndex(placeholder) : std::nullopt;
                // The test for npos must come before i is set to end, since i would otherwise wrap
                // round to the start.
                if (end == std::string_view::npos || !index || *index >= arguments.size()) {
                    return std::nullopt;
                }
                const auto form = GetForm(placeholder);
                result += form.empty() ? arguments[*index] : Inflect(arguments[*index], form, culture);
                // Continues behind the closing brace.
                i = end;
            }
        }
        return result;
    }

    // "many" of "{0:many}". Patterns for numbers, such as "{0:N0}", change nothing: the arguments are texts.
    static std::string_view GetForm(std::string_view placeholder) {
        const auto colon = placeholder.find(':');
        // A small letter after the colon marks a form: "{0:many}" gives "many", while "{0:N0}" and
        // "{0:}" give none. Without a colon, colon + 1 wraps to 0 and this looks at the first
        // character; the test for npos below then rejects the result.
        const bool hasForm =
            colon + 1 < placeholder.size() && placeholder[colon + 1] >= 'a' && placeholder[colon + 1] <= 'z';
        return colon != std::string_view::npos && hasForm ? placeholder.substr(colon + 1) : std::string_view();
    }

    static std::optional<std::size_t> ReadIndex(std::string_view placeholder) {
        // Drops the form or number pattern; without a colon the whole placeholder remains.
        placeholder = placeholder.substr(0, placeholder.find(':'));
        std::size_t index = 0;
        for (const char digit : placeholder) {
            // The limit is tested before the next digit is added, so index never exceeds 1000 * 10
            // + 9 and can't overflow, however long the row of digits is.
            if (digit < '0' || digit > '9' || index > 1000) {
                return std::nullopt;
            }
            index = index * 10 + std::size_t(digit - '0');
        }
        // "{}" and "{:many}" have no number and are refused; 0 isn't assumed.
        return placeholder.empty() ? std::nullopt : std::optional(index);
    }

    LocalizedString _format;
    std::vector<LocalizedString> _args;
};

class LocalizedConcat final : public LocalizedStringBase<LocalizedConcat> {
public:
    explicit LocalizedConcat(std::vector<LocalizedString> arguments) : _args(std::move(arguments)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        return engine::Join(TranslateAll(_args, culture), "");
    }
    std::string ToText() const override { return "[LocalizedConcat: Args=" + DescribeAll(_args) + "]"; }
    bool operator==(const LocalizedConcat&) const = default;

private:
    std::vector<LocalizedString> _args;
};

class LocalizedJoin final : public LocalizedStringBase<LocalizedJoin> {
public:
    // A missing separator means none, so it is replaced here and Translate needn't test for it.
    // Missing parts aren't replaced and still throw on translation.
    LocalizedJoin(LocalizedString separator, std::vector<LocalizedString> arguments)
        : _separator(separator ? separator : Localization::LiteralEmpty()),
          _args(std::move(arguments)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        // The separator is translated as well, so it can be a key that differs by language.
        return engine::Join(TranslateAll(_args, culture), _separator.Translate(culture));
    }
    std::string ToText() const override {
        return fmt::format("[LocalizedJoin: Seperator={}, Args={}]", vtl::ToText(_separator), DescribeAll(_args));
    }
    bool operator==(const LocalizedJoin&) const = default;

private:
    LocalizedString _separator;
    std::vector<LocalizedString> _args;
};

class RawUppercasedString final : public LocalizedStringBase<RawUppercasedString> {
public:
    explicit RawUppercasedString(LocalizedString original) : _original(std::move(original)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        // Works on the translated words, with the culture's own rules for capitals. Tags are left
        // alone, so "<b>gold</b>" becomes "<b>GOLD</b>".
        return ChangeOutsideTags(_original.Translate(culture),
                                 [&](std::string_view text) { return culture.GetInfo().ToUpper(text); });
    }
    std::string ToText() const override {
        return fmt::format("[RawUppercasedString: LocalizedString={}]", vtl::ToText(_original));
    }
    bool operator==(const RawUppercasedString&) const = default;

private:
    LocalizedString _original;
};

class RawLowercasedString final : public LocalizedStringBase<RawLowercasedString> {
public:
    RawLowercasedString(LocalizedString original, bool isNoun) : _original(std::move(original)), _isNoun(isNoun) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        auto original = _original.Translate(culture);
        // Where nouns are written with a capital, lowering one would misspell it, so it is
        // returned as translated. Texts not marked as nouns are lowered there too.
        if (_isNoun && culture.HasFlag(CultureFlags::CapitalNouns)) {
            return original;
        }
        return ChangeOutsideTags(original, [&](std::string_view text) { return culture.GetInfo().ToLower(text); });
    }
    std::string ToText() const override {
        return fmt::format("[RawLowercasedString: LocalizedString={}]", vtl::ToText(_original));
    }
    bool operator==(const RawLowercasedString& other) const { return _original == other._original; }

private:
    LocalizedString _original;
    bool _isNoun;
};

// Has two tags because the opening one may carry a value that the closing one must not repeat:
// "<size=24>" ends with "</size>".
class StylizedString final : public LocalizedStringBase<StylizedString> {
public:
    StylizedString(LocalizedString original, std::string openTag, std::string closeTag)
        : _originalString(std::move(original)),
          _openTag(std::move(openTag)),
          _closeTag(std::move(closeTag)) {}

    std::string Translate(const LocalizationCulture& culture) const override {
        return fmt::format("<{}>{}</{}>", _openTag, _originalString.Translate(culture), _closeTag);
    }
    std::string ToText() const override {
        return fmt::format("[StylizedString: LocalizedString={}, OpenTag={}, CloseTag={}]",
                           vtl::ToText(_originalString), _openTag, _closeTag);
    }
    bool operator==(const StylizedString&) const = default;

private:
    LocalizedString _originalString;
    std::string _openTag;
    std::string _closeTag;
};

int ToByte(float share) {
    // The clamp keeps the result within 0 to 255, so that it fits two hexadecimal digits. 0.5
    // gives 127.5, which is rounded to 128, or 80 in the tag.
    return int(std::lround(std::clamp(share, 0.0f, 1.0f) * 255));
}

} // namespace

std::string LocalizedString::Translate(const LocalizationCulture& formattingCulture) const {
    // Parents translate their parts through this function, so an empty part at any depth ends here
    // and not in a null pointer.
    if (!_text) {
        throw engine::Error("Failed to translate a text: a part of it is missing.");
    }
    return _text->Translate(formattingCulture);
}

std::string ToText(const LocalizedString& text) {
    // Unlike Translate this accepts an empty text, so that an incomplete one can still be
    // described in a log or an error.
    return text ? text._text->ToText() : "null";
}

namespace Localization {

LocalizedString Literal(std::string text) {
    return std::make_shared<RawLiteralString>(std::move(text));
}

LocalizedString Verbatim(std::string text) {
    // The constructor makes its own cleaned copy, so there is nothing to gain from a move.
    return std::make_shared<VerbatimString>(text);
}

LocalizedString Placeholder(std::string text) {
    // Of the same kind as a literal, so it equals a Literal with the same content.
    return Literal(std::move(text));
}

const LocalizedString& LiteralEmpty() {
    // Made at the first call and shared from then on; the reference stays valid until the program
    // ends.
    static const LocalizedString text = Literal("");
    return text;
}

const LocalizedString& LiteralSpace() {
    static const LocalizedString text = Literal(" ");
    return text;
}

const LocalizedString& LiteralNewLine() {
    static const LocalizedString text = Literal("\n");
    return text;
}

LocalizedString Key(std::string key) {
    return std::make_shared<RawKeyString>(std::move(key), std::nullopt);
}

LocalizedString PluralKey(std::string key, std::int64_t count) {
    // The count only selects the form. To show the number as well, the text must be put into a
    // Format with the number as an argument.
    return std::make_shared<RawKeyString>(std::move(key), count);
}

LocalizedString Format(LocalizedString format, std::vector<LocalizedString> arguments) {
    // The pattern is checked at once, where the caller is still known. Arguments aren't checked
    // until translation.
    if (!format) {
        throw engine::Error("Failed to make a text: the argument 'format' is missing.");
    }
    return std::make_shared<FormatString>(std::move(format), std::move(arguments));
}

LocalizedString Format(std::string format, std::vector<LocalizedString> arguments) {
    // The pattern becomes a literal and so is the same in every language; only its arguments can
    // vary.
    return Format(Literal(std::move(format)), std::move(arguments));
}

LocalizedString Concat(std::vector<LocalizedString> parts) {
    return std::make_shared<LocalizedConcat>(std::move(parts));
}

LocalizedString Join(LocalizedString separator, std::vector<LocalizedString> parts) {
    return std::make_shared<LocalizedJoin>(std::move(separator), std::move(parts));
}

LocalizedString Bold(LocalizedString text) {
    return std::make_shared<StylizedString>(std::move(text), "b", "b");
}

LocalizedString Italic(LocalizedString text) {
    return std::make_shared<StylizedString>(std::move(text), "i", "i");
}

LocalizedString Colored(LocalizedString text, engine::Color color) {
    // Red 1, green 0.5 and blue 0 give "<color=#FF8000>". Only these three channels are written.
    return std::make_shared<StylizedString>(
        std::move(text), fmt::format("color=#{:02X}{:02X}{:02X}", ToByte(color.r), ToByte(color.g), ToByte(color.b)),
        "color");
}

LocalizedString FontSize(LocalizedString text, int size) {
    return std::make_shared<StylizedString>(std::move(text), fmt::format("size={}", size), "size");
}

LocalizedString ToUpper(LocalizedString text) {
    // Only wraps the text: the letters change at translation, when the language and its rules are
    // known.
    return std::make_shared<RawUppercasedString>(std::move(text));
}

LocalizedString ToLower(LocalizedString text, bool isNoun) {
    return std::make_shared<RawLowercasedString>(std::move(text), isNoun);
}

} // namespace Localization
} // namespace vtl
