#pragma once

#include "Foundation/Styles/StyleTypes.h"
#include "Views/World/HUD/HUDButton.h"

#include <memory>

namespace engine {
struct Sprite;
}

namespace vtl {

class LiveOpsEvent;

// The button of a live event or a sale. Its template begins with hud/event-button.
class LiveOpsEventButton : public HUDButton {
protected:
    // Without an event the button goes. Without a picture it keeps the one it has.
    void ShowEvent(const std::shared_ptr<LiveOpsEvent>& event, std::shared_ptr<const engine::Sprite> buttonSprite = {},
                   bool showTimer = true);
    void SetButtonSprite(std::shared_ptr<const engine::Sprite> sprite);
    void SetMaterial(MaterialType type);
};

} // namespace vtl
