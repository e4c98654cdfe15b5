#pragma once

#include "Engine/Interface/Selectable.h"

#include <string>

namespace engine {

class UIText;

// One line of text that the player can write. Needs an object `text` below it; a `placeholder` shows while it is empty,
// and a `caret` where the next letter goes. With `wraps` it is broken into lines, which have to fit. With
// `isSecret` it shows dots.
class InputField : public Selectable, public IPointerClickHandler {
public:
    void VisitFields(FieldBinder& binder) override;

    const std::string& GetText() const { return _value; }
    void SetText(std::string_view text);
    int GetCharacterLimit() const { return _characterLimit; } // in UTF-16 units; 0: none
    Event<const std::string&> ValueChangedEvent;

    void OnPointerClick(PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;

protected:
    void OnEnabled() override;
    void OnUpdate() override;

private:
    void Insert(std::string_view text);
    void Erase(std::size_t begin, std::size_t end);
    void HandleKeys();
    std::size_t GetNeighbour(int direction) const; // the place of the caret one letter on
    std::string GetShownUpTo(std::size_t position) const;
    float GetWidthUpTo(std::size_t position) const;
    void Show();
    void ShowCaretInLine();
    void ShowCaretAmongLines();

    Ref<UIText> _text;
    OptionalRef<SceneObject> _placeholder;
    OptionalRef<RectTransform> _caret;
    std::string _value;
    int _characterLimit = 0;
    bool _wraps = false;
    bool _isSecret = false;
    std::size_t _position = 0; // of the caret, in bytes
    bool _isWriting = false;
};

} // namespace engine
