#pragma once

#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace vtl {

class VTLText;
struct ButtonStyleSettings;
struct MaterialAssetSettings;

// The button of every screen. It has one look while it can be used and another while it can't, and lets one click
// through in a frame.
//
//     <use template="ui/button"><VTLButton style="RectangleLarge_Blue" key="ok" clicked="OnVisitClicked"/></use>
class VTLButton : public engine::Button {
public:
    VTLButton();
    void VisitFields(engine::FieldBinder& binder) override;

    // Of its first text and its first icon. Whichever has nothing to show leaves its room to the other.
    void SetText(LocalizedString text);
    void SetIcon(std::shared_ptr<const engine::Sprite> sprite);

    // None and null change nothing.
    void SetInteractableStyle(ButtonStyleType type);
    void SetInteractableStyle(std::shared_ptr<const ButtonStyleSettings> style);
    void SetInteractableStyle(MaterialType type);
    void SetUninteractableStyle(ButtonStyleType type);
    void SetUninteractableStyle(std::shared_ptr<const ButtonStyleSettings> style);
    void SetUninteractableStyle(MaterialType type);
    // The same look whether it can be used or not.
    void SetStyle(ButtonStyleType type);

    engine::Event<bool> InteractableChangedEvent; // also through canvas groups

    void OnPointerClick(engine::PointerEvent& event) override;
    void OnSubmit() override;
    void ShowRefusal() override;

protected:
    void OnCreated() override;
    void OnDisabled() override;
    void DoStateTransition(engine::SelectionState state, bool instant) override;

private:
    struct ButtonSettings {
        ButtonStyleType styleType = ButtonStyleType::None; // what the template says
        MaterialType material = MaterialType::None;
        std::shared_ptr<const ButtonStyleSettings> style;
    };

    const ButtonSettings& GetButtonSettings() const;
    void ChangeStyle(ButtonSettings& settings, std::shared_ptr<const ButtonStyleSettings> style);
    void ChangeMaterial(ButtonSettings& settings, MaterialType type);
    void ApplySettings();
    void ApplyMaterial(const MaterialAssetSettings& material);
    void ShowBody();
    bool TakeClick();
    engine::Routine Shake();
    void StopShaking();

    ButtonSettings _interactableSettings, _uninteractableSettings;
    engine::OptionalRef<engine::UIImage> _buttonImage; // by default the one beside it
    engine::OptionalRef<engine::UIImage> _highlight;
    engine::OptionalRef<engine::RectTransform> _face; // sinks in with the pressed picture
    std::vector<engine::Ref<VTLText>> _texts;
    std::vector<engine::Ref<engine::UIImage>> _icons;
    std::string _key;

    std::optional<bool> _wasInteractable;
    bool _isSunk = false;
    int _lastFrameClicked = 0;
    engine::Routine _shaking;
    std::optional<engine::Vector3> _restingDegrees; // while it shakes
};

} // namespace vtl
