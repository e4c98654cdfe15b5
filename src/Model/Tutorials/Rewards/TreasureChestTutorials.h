#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Model/Tutorials/Tutorial.h"

#include <cstdint>
#include <map>
#include <optional>
#include <utility>

namespace vtl {

ENUM(TreasureChestTutorialState, None, Intro, OpenChest = 3)

// Leads to a chest in the shop that can be opened now.
class TreasureChestTutorial : public StateTutorial<TreasureChestTutorialState> {
public:
    using StateTutorial::StateTutorial;

    TreasureChestType GetTreasureChestType() const { return _chestType; }

    void ShopPopupOpened() { SetCurrentState(TutorialState::OpenChest); } // told by the view, which turns to the chests
    void TextDismissed() override;

protected:
    virtual std::optional<TreasureChestType> TryGetTreasureChestType() const = 0;

    bool HasMetHardStartRequirements() override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    TreasureChestType _chestType = TreasureChestType::Wooden;
};

class WoodenTreasureChestTutorial : public TreasureChestTutorial {
public:
    using TreasureChestTutorial::TreasureChestTutorial;

protected:
    std::optional<TreasureChestType> TryGetTreasureChestType() const override;
};

// Comes back whenever the player has earned the keys for one more chest.
class PaidTreasureChestTutorial : public TreasureChestTutorial {
public:
    explicit PaidTreasureChestTutorial(TutorialSetup setup);
    StorageDictionary Serialize() override;

protected:
    bool IsTracked() const override { return false; }
    bool IsRepeatable() const override { return true; }
    std::optional<TreasureChestType> TryGetTreasureChestType() const override; // the best that is due
    void OnFinished() override;

private:
    using ChestAndKey = std::pair<TreasureChestType, CurrencyType>;

    const Currency& GetCost(TreasureChestType type) const;
    ChestAndKey WithKey(TreasureChestType type) const;
    bool IsDue(TreasureChestType type) const;
    void OnChestPurchasedWithKeys(TreasureChestType type);

    // How many keys the player had when it was last shown, less those spent on such chests since.
    std::map<ChestAndKey, std::int64_t> _shownForCurrencyBalances;
};

} // namespace vtl
