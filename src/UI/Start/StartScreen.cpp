/*
 * Shows the running version and starts the music; Go answers with a click and an animator trigger.
 */
#include "UI/Start/StartScreen.h"

#include "Foundation/Utilities/VTLGameVersion.h"

namespace vtl {

void StartScreen::OnStart() {
    _version->SetText(ToText(VTLGameVersion::Current));
    _music->Play();
}

void StartScreen::Go(std::string_view trigger) {
    _music->PlayOneShot("button-click");
    _animator->SetTrigger(trigger);
}

} // namespace vtl
