#pragma once

#include "Engine/Interface/PointerEvents.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Audio/Clip.h"

namespace vtl {

ENUM(ClickClip, None, Button, Toggle, Frame)

// Lets the button, toggle or frame of its object be heard, if it could be used when it was pressed.
class ClickAudio : public engine::Component, public engine::IPointerDownHandler, public engine::IPointerClickHandler {
public:
    FIELDS(engine::Component, _clip)

    static Clip ToClip(ClickClip clip);

    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;

private:
    ClickClip _clip = ClickClip::Button;
    bool _shouldPlayAudio = false;
};

// For the events of an animator: call="TriggerSfx(ChestCoins)".
class AnimationSfxTrigger : public engine::Component {
public:
    FIELDS(engine::Component, _delay, _volumeScale, _musicVolumeScale, _active)
    METHODS(engine::Component, SetActive, TriggerSfx, TriggerSfxWithoutMusic)

    void SetActive(bool active) { _active = active; }
    void TriggerSfx(Clip clip);
    void TriggerSfxWithoutMusic(Clip clip);

private:
    float _delay = 0;
    float _volumeScale = 1;
    float _musicVolumeScale = 0.2f;
    bool _active = true;
};

} // namespace vtl
