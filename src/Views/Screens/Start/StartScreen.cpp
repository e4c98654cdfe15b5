/*
 * Shows the game version and asks for the welcome music at the start; both buttons play a click
 * and set an animator trigger.
 */
#include "Views/Screens/Start/StartScreen.h"

#include "Foundation/Utilities/VTLGameVersion.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void StartScreen::OnStart() {
    _version->SetText(ToText(VTLGameVersion::Current));
    AudioManager::RequestPlayMusic(MusicScene::Welcome);
}

void StartScreen::Go(std::string_view trigger) {
    AudioManager::PlayClip(Clip::ButtonClick);
    _animator->SetTrigger(trigger);
}

} // namespace vtl
