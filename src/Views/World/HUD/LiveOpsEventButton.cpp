/*
 * Fills an event button from its event: the timer view gets the event, the picture changes only if
 * one is given, and the button is available only while there is an event.
 */
#include "Views/World/HUD/LiveOpsEventButton.h"

#include "Engine/Interface/UIImage.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"

namespace vtl {

void LiveOpsEventButton::ShowEvent(const std::shared_ptr<LiveOpsEvent>& event,
                                   std::shared_ptr<const engine::Sprite> buttonSprite, bool showTimer) {
    Get<LiveOpsEventTimerView>().TryInitialize(event, showTimer);
    if (buttonSprite) {
        SetButtonSprite(std::move(buttonSprite));
    }
    SetAvailable(event != nullptr);
}

void LiveOpsEventButton::SetButtonSprite(std::shared_ptr<const engine::Sprite> sprite) {
    // The picture is found by its path, so a template must keep an object plate/icon with a
    // UIImage.
    engine::Ref<engine::UIImage>(GetObject().Find("plate/icon")->GetComponent<engine::UIImage>())
        ->SetSprite(std::move(sprite));
}

void LiveOpsEventButton::SetMaterial(MaterialType type) {
    Get<MaterialSetter>().SetMaterial(type);
}

} // namespace vtl
