#pragma once

#include <concepts>
#include <cstddef>
#include <memory>
#include <string>

namespace vtl {

class LocalizationCulture;

// A kind of text for the player; see LocalizedString.
class ILocalizedString {
public:
    virtual ~ILocalizedString() = default;

    // The words come from the current language; numbers, dates and capitals follow the culture.
    virtual std::string Translate(const LocalizationCulture& formattingCulture) const = 0;
    virtual bool Equals(const ILocalizedString& other) const = 0;
    virtual std::string ToText() const = 0; // for logs
};

// A text for the player that is put into words when it is shown, so that it follows a change of language. Made by
// the functions of Localization, never changed, cheap to copy. Equal if kind and content are equal.
class LocalizedString {
public:
    LocalizedString() = default; // no text at all
    LocalizedString(std::nullptr_t) {}
    template <std::derived_from<ILocalizedString> T>
    LocalizedString(std::shared_ptr<T> text) : _text(std::move(text)) {}

    explicit operator bool() const { return _text != nullptr; }
    bool IsSameObject(const LocalizedString& other) const { return _text == other._text; }

    // One part of a larger text; a finished one comes from Localization::Translate. An error if there is no text.
    std::string Translate(const LocalizationCulture& formattingCulture) const;

    friend bool operator==(const LocalizedString& a, const LocalizedString& b) {
        return a._text == b._text || (a._text && b._text && a._text->Equals(*b._text));
    }
    friend std::string ToText(const LocalizedString& text);

private:
    std::shared_ptr<const ILocalizedString> _text;
};

std::string ToText(const LocalizedString& text); // for logs

} // namespace vtl
