/*
 * Declares the HUD buttons for daily and ongoing quests. Both leave the level requirement to their
 * base class and add only their own marks, which UpdateVisuals sets from the manager's present
 * state.
 */
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Views/World/HUD/UnlockableFeatureXPLevelRequirementButton.h"

#include <vector>

namespace vtl {

class DailyQuestsManager;
class OngoingQuestsManager;

// Shows the day's stars, and how long there is for the rest.
class HUDDailyQuestsButton : public UnlockableFeatureXPLevelRequirementButton {
public:
    FIELDS(UnlockableFeatureXPLevelRequirementButton, _stars, _countdown)

    void OnClicked() override;

private:
    DailyQuestsManager& GetManager() const;
    void OnInitialized() override;
    void UpdateVisuals() override;

    // Shown from the front, one for each completed quest.
    std::vector<engine::Ref<engine::SceneObject>> _stars;
    // Hidden while locked, once all quests are completed, or without an end time.
    engine::Ref<engine::SceneObject> _countdown;
};

// Shines while a reward waits.
class HUDOngoingQuestsButton : public UnlockableFeatureXPLevelRequirementButton {
public:
    FIELDS(UnlockableFeatureXPLevelRequirementButton, _achieved)

    void OnClicked() override;

private:
    OngoingQuestsManager& GetManager() const;
    void OnInitialized() override;
    void UpdateVisuals() override;

    // Goes on and off together with the badge.
    engine::Ref<engine::SceneObject> _achieved;
};

} // namespace vtl
