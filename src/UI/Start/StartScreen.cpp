#include "UI/Start/StartScreen.h"

#include "Foundation/Utilities/VTLGameVersion.h"

namespace vtl {

void StartScreen::OnCreated() {
    _version->SetText(ToText(VTLGameVersion::Current));
}

} // namespace vtl
