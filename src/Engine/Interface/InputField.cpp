/*
 * Lets the player edit a UTF-8 string and mirrors it in a UIText. While the field is selected,
 * OnUpdate inserts the typed text and then handles the editing keys. Both change the value and the
 * caret's byte position together, and end in Show, which brings text, placeholder and caret up to
 * date. The position has to stay on the first byte of a letter or at the end of the value, while
 * the character limit counts UTF-16 units.
 */
#include "Engine/Interface/InputField.h"

#include "Engine/Base/Text.h"
#include "Engine/Interface/EventSystem.h"
#include "Engine/Interface/TextLayout.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/Application.h"

#include <algorithm>

namespace engine {
namespace {

// Bytes of the form 10xxxxxx continue a UTF-8 letter; all others begin one.
bool IsInsideLetter(char byte) {
    return (byte & 0xC0) == 0x80;
}

// What was copied elsewhere may have several.
std::string ToOneLine(std::string text) {
    // Line breaks, tabs and other control characters become blanks. Where char is signed, the
    // bytes of letters beyond ASCII are negative, and the test for zero spares them.
    std::ranges::replace_if(text, [](char byte) { return byte >= 0 && byte < ' '; }, ' ');
    return text;
}

} // namespace

void InputField::VisitFields(FieldBinder& binder) {
    Selectable::VisitFields(binder);
    // The names stand in the same order as the members behind them, so both lists have to change
    // together.
    binder.Bind("text, placeholder, caret, value, characterLimit, wraps, isSecret, changed", _text, _placeholder,
                _caret, _value, _characterLimit, _wraps, _isSecret, ValueChangedEvent);
}

void InputField::OnEnabled() {
    Selectable::OnEnabled();
    // What the player writes is shown as it is, even if it looks like a tag.
    _text->SetHasTags(false);
    _text->SetWraps(_wraps);
    Show();
}

// Replaces the value and puts the caret at its end. Unlike typing, this doesn't raise
// ValueChangedEvent.
void InputField::SetText(std::string_view text) {
    _value = _characterLimit > 0 ? PrefixInUtf16(text, std::size_t(_characterLimit)) : text;
    _position = _value.size();
    Show();
}

void InputField::OnPointerClick(PointerEvent&) {
    if (IsInteractable()) {
        Select();
    }
}

void InputField::OnSelect() {
    _isWriting = true;
    _position = _value.size();
    Application::Get().GetService<Input>().SetKeyboardWanted(true);
    Show();
}

void InputField::OnDeselect() {
    _isWriting = false;
    Application::Get().GetService<Input>().SetKeyboardWanted(false);
    Show();
}

void InputField::OnUpdate() {
    const EventSystem* system = EventSystem::GetCurrent();
    if (_isWriting && system && system->GetSelectedObject() == &GetObject()) {
        // Typed text goes in before the keys are handled, so a Backspace in the same frame removes
        // its last letter.
        Insert(ToOneLine(Application::Get().GetService<Input>().GetTypedText()));
        HandleKeys();
    }
}

void InputField::Insert(std::string_view text) {
    if (_characterLimit > 0) {
        const std::size_t used = LengthInUtf16(_value);
        // Cuts the text to the room left: with a limit of 10 and 8 units used, 2 more go in. The
        // minimum keeps the unsigned difference from wrapping around if the value is already
        // longer than the limit.
        text = PrefixInUtf16(text, std::size_t(_characterLimit) - std::min(used, std::size_t(_characterLimit)));
    }
    if (!text.empty()) {
        _value.insert(_position, text);
        _position += text.size();
        Show();
        RaiseGuarded("InputField", ValueChangedEvent, _value);
    }
}

// Takes bytes from begin up to, but not including, end. At either end of the value GetNeighbour
// returns the caret's own place, so the range is empty and no event is raised.
void InputField::Erase(std::size_t begin, std::size_t end) {
    if (begin < end) {
        _value.erase(begin, end - begin);
        _position = begin;
        Show();
        RaiseGuarded("InputField", ValueChangedEvent, _value);
    }
}

// Steps over single bytes until one begins a letter. In "aé", which has three bytes, going left
// from 3 passes 2, inside the é, and stops at 1.
std::size_t InputField::GetNeighbour(int direction) const {
    std::size_t place = _position;
    do {
        if (place == (direction < 0 ? 0 : _value.size())) {
            return place;
        }
        place = direction < 0 ? place - 1 : place + 1;
    } while (place < _value.size() && IsInsideLetter(_value[place]));
    return place;
}

void InputField::HandleKeys() {
    const auto& input = Application::Get().GetService<Input>();
    const auto moveTo = [this](std::size_t position) {
        _position = position;
        Show();
    };
    if (input.WentDown(Key::Backspace)) {
        Erase(GetNeighbour(-1), _position);
    }
    if (input.WentDown(Key::Delete)) {
        Erase(_position, GetNeighbour(1));
    }
    if (input.WentDown(Key::Left)) {
        moveTo(GetNeighbour(-1));
    }
    if (input.WentDown(Key::Right)) {
        moveTo(GetNeighbour(1));
    }
    if (input.WentDown(Key::Home)) {
        moveTo(0);
    }
    if (input.WentDown(Key::End)) {
        moveTo(_value.size());
    }
    if (input.WentDown(Key::Enter)) {
        if (EventSystem* system = EventSystem::GetCurrent()) {
            // Enter ends the writing by giving up the selection; it adds no line break.
            system->SetSelectedObject(nullptr);
        }
    }
}

std::string InputField::GetShownUpTo(std::size_t position) const {
    if (!_isSecret) {
        return _value.substr(0, position);
    }
    std::string dots;
    for (const char byte : std::string_view(_value).substr(0, position)) {
        // One dot for each letter, not for each byte, so the caret can be measured against the
        // dots.
        dots += IsInsideLetter(byte) ? "" : "•";
    }
    return dots;
}

// Measured with a letter behind it, since blanks at the end of a line don't count.
float InputField::GetWidthUpTo(std::size_t position) const {
    const std::string end = "|";
    return _text->MeasureText(GetShownUpTo(position) + end).x - _text->MeasureText(end).x;
}

void InputField::Show() {
    _text->SetText(GetShownUpTo(_value.size()));
    if (_placeholder) {
        _placeholder->SetActive(_value.empty() && !_isWriting);
    }
    if (_caret) {
        _caret->GetObject().SetActive(_isWriting);
    }
    if (!_wraps) {
        // Needed without a caret too, since it also moves the text itself.
        ShowCaretInLine();
    } else if (_caret && _isWriting) {
        ShowCaretAmongLines();
    }
}

// The caret hangs from the upper left corner of the text.
void InputField::ShowCaretAmongLines() {
    const float size = _text->GetFontSize();
    // Lays out only the text before the caret, with a bar at its end. The bar's pen is where the
    // caret belongs, also behind a blank or in an empty text.
    const TextLayout layout = LayOutText(Application::Get().GetService<FontLibrary>(),
                                         ParseRichText(_value.substr(0, _position) + "|", size, false),
                                         _text->GetFont(), _text->GetRectTransform().GetSize().x);
    if (!layout.letters.empty()) {
        // The last line holds the caret, so with three lines it goes down by two line heights.
        const auto linesAbove = float(layout.lines.size() - 1);
        _caret->SetAnchoredPosition({layout.letters.back().pen.x, -linesAbove * size * TextLayout::LineHeight});
    }
}

// A text longer than its window is moved so that the caret stays in sight.
void InputField::ShowCaretInLine() {
    RectTransform& text = _text->GetRectTransform();
    const float caret = GetWidthUpTo(_position);
    const float window = text.GetParent() ? text.GetParent()->GetSize().x : 0;
    // Keeps 4 units free behind the caret: in a window of 200, a caret at 230 moves the text by
    // -34 and stands at 196 itself. When nobody is writing, the text goes back to its beginning.
    const float shift = _isWriting && window > 0 ? std::min(0.0f, window - caret - 4) : 0;
    text.SetAnchoredPosition({shift, text.GetAnchoredPosition().y});
    if (_caret) {
        _caret->SetAnchoredPosition({caret + shift, _caret->GetAnchoredPosition().y});
    }
}

} // namespace engine
