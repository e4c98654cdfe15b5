/*
 * Gives a button its look, its sinking under the finger, its shaking on refusal and its limit of
 * one click in a frame. VisitFields binds what the template says, then OnCreated turns the style
 * types into styles and applies them. From then on DoStateTransition redraws only the body, or the
 * whole look when the button has become usable or unusable. The setters store into one of two
 * ButtonSettings and apply at once whichever of the two is in force.
 */
#include "Views/UI/Buttons/VTLButton.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Buttons/ButtonStyleSettings.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Text/VTLText.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace vtl {
namespace {

// How far the pictures of pressed buttons lie below the others.
constexpr float PressDepth = 5;

} // namespace

// The base class makes no transitions of its own, since ShowBody picks the picture for each state.
VTLButton::VTLButton() {
    SetTransition(engine::SelectableTransition::None);
}

void VTLButton::VisitFields(engine::FieldBinder& binder) {
    Button::VisitFields(binder);
    // Has to come before the fields are bound, so that an image named in the template replaces
    // this one.
    _buttonImage = GetObject().GetComponent<engine::UIImage>();
    std::shared_ptr<const engine::Sprite> icon;
    binder.Bind("style, material, uninteractableStyle, uninteractableMaterial", _interactableSettings.styleType,
                _interactableSettings.material, _uninteractableSettings.styleType, _uninteractableSettings.material);
    BIND_FIELDS(binder, _buttonImage, _highlight, _face, _texts, _icons, _key, icon);
    // Waits until _icons is bound. A template without an icon skips the call, because SetIcon with
    // null would hide the icon's object.
    if (icon) {
        SetIcon(std::move(icon));
    }
}

void VTLButton::OnCreated() {
    _wasInteractable = IsInteractableItself();
    for (ButtonSettings* settings : {&_interactableSettings, &_uninteractableSettings}) {
        // A style that code has set before the button was created wins over the template's type.
        if (!settings->style) {
            settings->style = ButtonStyleAssetCollection::GetStyle(settings->styleType);
        }
    }
    if (!_key.empty()) {
        SetText(Localization::Key(_key));
    }
    ApplySettings();
}

void VTLButton::SetText(LocalizedString text) {
    // Forgets the template's key, so that OnCreated doesn't replace a text that was set earlier.
    // The next line throws if the template has bound no texts.
    _key.clear();
    VTLText& label = *_texts.at(0);
    label.GetObject().SetActive(!Localization::IsNullOrEmpty(text));
    label.SetLocalizedString(std::move(text));
}

void VTLButton::SetIcon(std::shared_ptr<const engine::Sprite> sprite) {
    engine::UIImage& icon = *_icons.at(0);
    icon.GetObject().SetActive(sprite != nullptr);
    icon.SetSprite(std::move(sprite));
}

void VTLButton::SetInteractableStyle(ButtonStyleType type) {
    SetInteractableStyle(ButtonStyleAssetCollection::GetStyle(type));
}

void VTLButton::SetInteractableStyle(std::shared_ptr<const ButtonStyleSettings> style) {
    ChangeStyle(_interactableSettings, std::move(style));
}

void VTLButton::SetInteractableStyle(MaterialType type) {
    ChangeMaterial(_interactableSettings, type);
}

void VTLButton::SetUninteractableStyle(ButtonStyleType type) {
    SetUninteractableStyle(ButtonStyleAssetCollection::GetStyle(type));
}

void VTLButton::SetUninteractableStyle(std::shared_ptr<const ButtonStyleSettings> style) {
    ChangeStyle(_uninteractableSettings, std::move(style));
}

void VTLButton::SetUninteractableStyle(MaterialType type) {
    ChangeMaterial(_uninteractableSettings, type);
}

void VTLButton::SetStyle(ButtonStyleType type) {
    SetInteractableStyle(type);
    SetUninteractableStyle(type);
}

void VTLButton::ChangeStyle(ButtonSettings& settings, std::shared_ptr<const ButtonStyleSettings> style) {
    // Null leaves the old style in place, so a style can be replaced but not taken away.
    if (style) {
        settings.style = std::move(style);
        ApplySettings();
    }
}

void VTLButton::ChangeMaterial(ButtonSettings& settings, MaterialType type) {
    if (type != MaterialType::None) {
        settings.material = type;
        ApplySettings();
    }
}

const VTLButton::ButtonSettings& VTLButton::GetButtonSettings() const {
    return IsInteractable() ? _interactableSettings : _uninteractableSettings;
}

void VTLButton::ApplySettings() {
    const ButtonSettings& settings = GetButtonSettings();
    ShowBody();
    // Only the body falls back to the usual style. Texts keep the style they got last when these
    // settings have none.
    if (settings.style) {
        for (const auto& text : _texts) {
            text->ApplyStyle(settings.style->textStyle);
        }
    }
    if (const auto material = MaterialAssetCollection::GetStyle(settings.material)) {
        ApplyMaterial(*material);
    }
}

void VTLButton::ApplyMaterial(const MaterialAssetSettings& material) {
    if (_buttonImage) {
        // Needs its namespace, because inside the class the plain name finds only the member
        // function.
        vtl::ApplyMaterial(*_buttonImage, material);
    }
    if (_highlight) {
        _highlight->SetMaskable(material.isMaskable);
    }
    for (const auto& text : _texts) {
        text->ApplyMaterial(material);
    }
    for (const auto& icon : _icons) {
        vtl::ApplyMaterial(*icon, material);
    }
}

void VTLButton::ShowBody() {
    // Without a look of its own for being unusable it keeps the usual one.
    const auto& style = GetButtonSettings().style ? GetButtonSettings().style : _interactableSettings.style;
    if (!style) {
        return;
    }
    const bool isSunk = GetState() == engine::SelectionState::Pressed && style->pressedImage;
    for (engine::UIImage* image : {_buttonImage.Get(), _highlight.Get()}) {
        if (image) {
            image->SetSprite(isSunk ? style->pressedImage : style->buttonImage);
        }
    }
    // The face moves by a step, and only when the sinking changes, so redrawing a pressed button
    // doesn't push it deeper. A face at y 12 goes to 7 when pressed, stays there through further
    // calls, and returns to 12 on release.
    if (std::exchange(_isSunk, isSunk) != isSunk && _face) {
        _face->SetAnchoredPosition(_face->GetAnchoredPosition() +
                                   engine::Vector2{0, isSunk ? -PressDepth : PressDepth});
    }
}

void VTLButton::DoStateTransition(engine::SelectionState state, bool instant) {
    Button::DoStateTransition(state, instant);
    const bool isInteractable = IsInteractable();
    // An empty _wasInteractable equals neither true nor false, so a transition that comes before
    // OnCreated applies the whole look. Listeners are told last, when the new look is already on.
    if (std::exchange(_wasInteractable, isInteractable) == isInteractable) {
        ShowBody();
    } else {
        ApplySettings();
        InteractableChangedEvent.Raise(isInteractable);
    }
}

// Pointer and submit share one frame number. A click in frame 120 stores 120 and passes, a submit
// in the same frame finds 120 and is dropped, and one in frame 121 passes again.
bool VTLButton::TakeClick() {
    const int frame = engine::Application::Get().GetTime().frame;
    return std::exchange(_lastFrameClicked, frame) != frame;
}

void VTLButton::OnPointerClick(engine::PointerEvent& event) {
    // The mouse button is checked first, so another button doesn't use up the frame's click.
    if (event.button == engine::MouseButton::Left && TakeClick()) {
        Click();
    }
}

void VTLButton::OnSubmit() {
    if (TakeClick()) {
        Click();
    }
}

void VTLButton::OnDisabled() {
    Button::OnDisabled();
    StopShaking();
}

void VTLButton::ShowRefusal() {
    AudioManager::PlayClip(Clip::ToggleClick);
    // Puts the button upright before the new shake reads its resting angle. Otherwise a refusal in
    // the middle of a shake would take the tilt for the resting angle and keep it.
    StopShaking();
    _shaking = Shake();
    StartRoutine(_shaking);
}

// Its head.
engine::Routine VTLButton::Shake() {
    constexpr float Seconds = 0.4f, Degrees = 5, Turns = 3;
    _restingDegrees = GetTransform().GetLocalDegrees();
    for (float time = 0; time < Seconds; time += engine::Application::Get().GetTime().unscaledDelta) {
        const float share = time / Seconds;
        // Three swings that fade out evenly. After 0.1 s the share is 0.25, the swing is down to
        // 3.75 degrees and the sine is -1, so the tilt is -3.75.
        const float tilt = Degrees * (1 - share) * std::sin(2 * std::numbers::pi_v<float> * Turns * share);
        GetTransform().SetLocalDegrees(*_restingDegrees + engine::Vector3{0, 0, tilt});
        co_yield engine::NextFrame();
    }
    GetTransform().SetLocalDegrees(*std::exchange(_restingDegrees, std::nullopt));
}

void VTLButton::StopShaking() {
    StopRoutine(std::exchange(_shaking, {}));
    // Empty once a shake has run to its end, so an angle that was set since then isn't
    // overwritten.
    if (const auto degrees = std::exchange(_restingDegrees, std::nullopt)) {
        GetTransform().SetLocalDegrees(*degrees);
    }
}

} // namespace vtl
