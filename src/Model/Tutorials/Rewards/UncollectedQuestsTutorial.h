#pragma once

#include "Model/Tutorials/Tutorial.h"

namespace vtl {

ENUM(UncollectedQuestsTutorialState, None, OpenQuestsPopup, CollectQuest)

// For a player who left the game without collecting the reward of a quest, and has never collected one.
class UncollectedQuestsTutorial : public StateTutorial<UncollectedQuestsTutorialState> {
public:
    using StateTutorial::StateTutorial;

protected:
    bool HasMetSoftStartRequirements() const override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
};

} // namespace vtl
