#pragma once

#include "Views/World/HUD/HUDButton.h"

namespace vtl {

// There while the police wait for an answer, with the time that is left for it.
class HUDCatchingCrooksButtonView : public HUDButton {
public:
    void OnClicked() override;

protected:
    void OnInitialized() override;

private:
    void Refresh();
};

} // namespace vtl
