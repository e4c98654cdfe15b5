#pragma once

#include "Definitions/Rewards/Reward.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/World/Tiles/GridTile.h"

#include <optional>

namespace vtl {

struct BuildingDependencies;
struct ExpansionChestProperties;

// A chest on a block of land. Once the land is bought a tap opens it; its view shows that, and then asks for the
// reward.
class ExpansionChest : public GridTile {
public:
    ExpansionChest(StorageDictionary storage, const ExpansionChestProperties& properties, GridIndex index,
                   const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<> OpenedEvent;
    engine::Event<const Reward&, const engine::Decimal&, ExpansionChestType> CollectedEvent; // with a multiplier

    BuildingViewFlags GetBuildingViewFlags() const override { return BuildingViewFlags::CanShowWarningIcons; }
    const ExpansionChestProperties& GetExpansionChestProperties() const { return _kind; }
    bool IsOpenable() const;
    bool CanContainCurrency(CurrencyType type) const;

    bool HasBeenShown() const { return _hasBeenShown; }
    void Shown() { _hasBeenShown = true; }

    void OnPressed() override;
    // Can be repeated until the reward is asked for: a view may be gone before it has shown the opening to its end.
    void Open();
    // Pays once: currencies at once, anything else through a popup. Then the chest is gone.
    void EarnRewardWithPopup();
    // The chest is gone, and the caller pays. Empty if a popup is about to.
    Reward CollectReward();

    void PreviewRewardWithPopup();
    void ShowExpansionLockedMessage();

private:
    Reward DrawReward();
    void FinishCollecting(const Reward& reward);
    void OfferLand();

    const ExpansionChestProperties& _kind;
    const BuildingDependencies& _dependencies;
    bool _hasBeenShown;
    bool _isCollecting = false;
    bool _isCollected = false;
    std::optional<Reward> _pendingReward; // saved, so that a restart draws no better one
};

// Shows what a kind of chest may hold.
class ExpansionChestPreviewPopupRequest : public PopupRequest {
public:
    ExpansionChestPreviewPopupRequest(const ExpansionChestProperties& kind, GameContext context)
        : PopupRequest({.context = context}), // it goes with the chest's event, also while it waits
          _kind(kind) {}

    const ExpansionChestProperties& GetExpansionChestProperties() const { return _kind; }

private:
    const ExpansionChestProperties& _kind;
};

} // namespace vtl
