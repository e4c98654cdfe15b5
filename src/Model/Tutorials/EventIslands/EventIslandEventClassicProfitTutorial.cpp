/*
 * Shows the player around an event's island and leads to its warehouse. The start check collects
 * the areas of the reward chests, and the tutorial does not begin without them. Dismissed texts
 * move it on, but WarehouseText waits for the warehouse popup, and InvestText ends when either the
 * text or the popup is closed.
 */
#include "Model/Tutorials/EventIslands/EventIslandEventClassicProfitTutorial.h"

#include "Definitions/Buildings/ExpansionChestProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Tiles/ExpansionChest.h"

namespace vtl {

std::optional<ExpansionTutorialData> ExpansionTutorialData::TryCollectExpansionData(const ExpansionManager& land) {
    std::vector<GridArea> early;
    for (ExpansionBlock* block : land.GetAllExpansionBlocks()) {
        const ExpansionChest* chest = block->GetChest();
        const auto type = chest ? chest->GetExpansionChestProperties().expansionChestType : ExpansionChestType::None;
        if (type == ExpansionChestType::EarlyReward || type == ExpansionChestType::MidReward) {
            early.push_back(chest->GetArea());
        } else if (type == ExpansionChestType::EndReward) {
            // The first end chest ends the search, so chests listed after it are left out. Early,
            // mid, end gives two early areas; end before any other gives nothing.
            return !early.empty() ? std::optional(ExpansionTutorialData{block->GetGridArea(), early, chest->GetArea()})
                                  : std::nullopt;
        }
    }
    return std::nullopt;
}

bool EventIslandEventClassicProfitTutorial::HasMetHardStartRequirements() {
    if (!EventIslandTour::HasMetHardStartRequirements()) {
        return false;
    }
    _expansionData = ExpansionTutorialData::TryCollectExpansionData(GetCurrentIsland()->GetExpansionManager());
    return _expansionData.has_value();
}

void EventIslandEventClassicProfitTutorial::TextDismissed() {
    using enum ClassicProfitTutorialState;
    if (IsIn(ShowExpansions)) {
        SetCurrentState(SoundEasyText);
    } else if (IsIn(InvestText)) {
        // The state must advance before the popup is closed. Otherwise OnPopupClosed could still
        // find InvestText and advance too, which would skip AvailableRewards.
        Advance();
        GetDependencies().popups.CloseOpenPopupsOfType<EventIslandBuildingWarehousePopupRequest>(false);
    } else if (!IsIn(WarehouseText) && !IsIn(MoveToStartExpansion)) {
        AdvanceOrFinishAfter(GoodLuckText);
    }
}

void EventIslandEventClassicProfitTutorial::OnPopupOpened(const PopupRequest& request) {
    if (IsIn(TutorialState::WarehouseText) && IsRequest<EventIslandBuildingWarehousePopupRequest>(request)) {
        Advance();
    }
}

void EventIslandEventClassicProfitTutorial::OnPopupClosed(const PopupRequest& request) {
    if (IsIn(TutorialState::InvestText) && IsRequest<EventIslandBuildingWarehousePopupRequest>(request)) {
        Advance();
    }
}

} // namespace vtl
