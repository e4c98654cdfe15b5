#include "Views/Screens/Start/StartScreen.h"

#include "Foundation/Utilities/VTLGameVersion.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void StartScreen::OnStart() {
    _version->SetText(ToText(VTLGameVersion::Current));
    if (AudioManager::IsMusicEnabled()) {
        _music->Play();
    }
}

void StartScreen::Go(std::string_view trigger) {
    AudioManager::PlayClip("button-click");
    _animator->SetTrigger(trigger);
}

} // namespace vtl
