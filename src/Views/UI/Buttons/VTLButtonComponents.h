#pragma once

#include "Views/UI/Buttons/VTLButton.h"

#include <memory>

namespace vtl {

// Changes with whether a button can be used: the one that `vtlButton` names, or else the nearest one above.
class VTLButtonComponent : public engine::Component {
public:
    FIELDS(engine::Component, _vtlButton)

    void UpdateComponent();

protected:
    void OnStart() override;
    virtual void OnInteractableChanged(bool isInteractable) = 0;

private:
    VTLButton& GetButton();

    engine::OptionalRef<VTLButton> _vtlButton;
};

class VTLButtonColor final : public VTLButtonComponent {
public:
    FIELDS(VTLButtonComponent, _image, _interactableColor, _nonInteractableColor)

private:
    void OnInteractableChanged(bool isInteractable) override;

    engine::Ref<engine::Graphic> _image;
    engine::Color _interactableColor, _nonInteractableColor;
};

class VTLButtonImage final : public VTLButtonComponent {
public:
    FIELDS(VTLButtonComponent, _image, _enabledImage, _disabledImage)

private:
    void OnInteractableChanged(bool isInteractable) override;

    engine::Ref<engine::UIImage> _image;
    std::shared_ptr<const engine::Sprite> _enabledImage, _disabledImage;
};

// Shows and hides its own object, which has to begin active.
class VTLButtonObject final : public VTLButtonComponent {
public:
    FIELDS(VTLButtonComponent, _showWhenInteractable)

private:
    void OnInteractableChanged(bool isInteractable) override;

    bool _showWhenInteractable = true;
};

// A picture for on and one for off.
class ToggleSpriteSwapper : public engine::Component {
public:
    FIELDS(engine::Component, _image, _onSprite, _offSprite)

    void SetActive(bool isOn) { _image->SetSprite(isOn ? _onSprite : _offSprite); }

private:
    engine::Ref<engine::UIImage> _image;
    std::shared_ptr<const engine::Sprite> _onSprite, _offSprite;
};

// For a choice that can't be chosen again: on while its button can't be used.
class VTLButtonToggle final : public VTLButtonComponent {
public:
    FIELDS(VTLButtonComponent, _toggle)

private:
    void OnInteractableChanged(bool isInteractable) override { _toggle->SetActive(!isInteractable); }

    engine::Ref<ToggleSpriteSwapper> _toggle;
};

// A button that shows that it waits for something.
class SpinnerButton : public engine::Component {
public:
    FIELDS(engine::Component, _spinnerRoot, _contentRoot)

    void Toggle(bool showSpinner, bool showContent);

private:
    engine::Ref<engine::SceneObject> _spinnerRoot, _contentRoot;
};

// A bell that tells whether the player wants to be notified.
class NotifyToggle : public engine::Component {
public:
    FIELDS(engine::Component, _button)

    void Toggle(bool active);

private:
    engine::Ref<VTLButton> _button;
};

} // namespace vtl
