#pragma once

#include "Foundation/Grid/GridArea.h"
#include "Model/Tutorials/EventIslands/EventIslandTour.h"

#include <optional>
#include <vector>

namespace vtl {

class ExpansionManager;

// The way over an event's island, from the first land to the grand prize.
struct ExpansionTutorialData {
    // Nothing unless there is a last chest, and a smaller one before it.
    static std::optional<ExpansionTutorialData> TryCollectExpansionData(const ExpansionManager& land);

    GridArea lastExpansionBlock;
    std::vector<GridArea> earlyRewardExpansionChests;
    GridArea lastRewardExpansionChest;
};

ENUM(ClassicProfitTutorialState, None, WelcomeText, ShowExpansions, SoundEasyText = 4, TemporaryIslandText,
     StartFromScratchText, XpLevelText, SupplyBuildings, WarehouseText, InvestText, AvailableRewards, FinalReward,
     UnlockBeforeEndText, MoveToStartExpansion, GoodLuckText)

// Shows the player around the island of a plain event, and where its buildings wait.
class EventIslandEventClassicProfitTutorial : public EventIslandTour<ClassicProfitTutorialState> {
public:
    explicit EventIslandEventClassicProfitTutorial(const TutorialSetup& setup)
        : EventIslandTour(setup, GameContext::EventIslandEvent) {}

    const ExpansionTutorialData& GetExpansionData() const { return _expansionData.value(); } // while it runs

    void TextDismissed() override;

protected:
    bool HasMetHardStartRequirements() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    std::optional<ExpansionTutorialData> _expansionData;
};

} // namespace vtl
