/*
 * Turns pointer events and animator calls into requests to the AudioManager, where a press decides
 * whether the click that follows it is heard.
 */
#include "Views/UI/Audio/AudioTriggers.h"

#include "Engine/Interface/Selectable.h"
#include "Foundation/Utilities/Extensions.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

Clip ClickAudio::ToClip(ClickClip clip) {
    switch (clip) {
    case ClickClip::None:
        return Clip::None;
    case ClickClip::Button:
        return Clip::ButtonClick;
    case ClickClip::Toggle:
        return Clip::ToggleClick;
    case ClickClip::Frame:
        return Clip::FrameClick;
    }
    return GetFallbackValue(clip, Clip::None);
}

void ClickAudio::OnPointerDown(engine::PointerEvent&) {
    const auto* selectable = GetObject().GetComponent<engine::Selectable>();
    // An object without a Selectable counts as usable. The answer is kept from the press, since
    // the object may have been switched on or off by the time the click arrives.
    _shouldPlayAudio = !selectable || selectable->IsInteractable();
}

void ClickAudio::OnPointerClick(engine::PointerEvent&) {
    // A clip of None keeps the component silent without asking the AudioManager.
    if (const Clip clip = ToClip(_clip); _shouldPlayAudio && clip != Clip::None) {
        AudioManager::PlayClip(clip);
    }
}

void AnimationSfxTrigger::TriggerSfx(Clip clip) {
    if (_active) {
        AudioManager::PlayClip(clip, false, _volumeScale, _delay);
    }
}

void AnimationSfxTrigger::TriggerSfxWithoutMusic(Clip clip) {
    if (_active) {
        AudioManager::PlayClipWithLowerMusicVolume(clip, false, _volumeScale, _musicVolumeScale);
    }
}

} // namespace vtl
