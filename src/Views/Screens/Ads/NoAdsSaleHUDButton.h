#pragma once

#include "Views/World/HUD/LiveOpsEventButton.h"

namespace vtl {

// Is there while the pass is on sale and the player hasn't got it.
class NoAdsSaleHUDButton : public LiveOpsEventButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
    void UpdateState();
};

} // namespace vtl
