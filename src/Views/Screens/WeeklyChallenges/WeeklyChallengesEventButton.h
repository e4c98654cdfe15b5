/*
 * Draws the tracked weekly event on a HUD button and opens the event's popup on a click.
 * InitializeEvent takes pictures, prize and badge from the event, and then follows its need for
 * attention.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Features/WeeklyChallenges/WeeklyChallengesEventManager.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/HUD/GameplayEventButton.h"

namespace vtl {

// Shows the week's prize between the two pictures of the event.
class WeeklyChallengesEventButton : public GameplayEventButton<WeeklyChallengesEventManager> {
public:
    FIELDS(HUDButton, _buildingImage, _front)

    void OnClicked() override {
        // Without a tracked event there is nothing to open, and the click does nothing.
        if (WeeklyChallengesEvent* event = GetTrackedEvent()) {
            event->OpenEventPopup();
        }
    }

private:
    void InitializeEvent(WeeklyChallengesEvent& event) override {
        ShowEvent(event.GetLiveOpsEvent(), event.GetAssets()->hudButton);
        _front->SetSprite(event.GetAssets()->hudButtonFront);
        _buildingImage->Initialize(*event.GetShownReward());
        // The present state is drawn here; the subscription below takes care of changes.
        ShowBadge(event.RequiresAttention());
        _whileShown.Add(event.RequiresAttentionChangedEvent, [this](bool isNeeded) { ShowBadge(isNeeded); });
    }

    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<engine::UIImage> _front;
};

} // namespace vtl
