/*
 * Declares a tutorial that joins a row of states with one chosen block and a stored flag for the
 * gift. The block is sought anew when an island opens and dropped when it closes, while the flag
 * is read in the constructor and written by Serialize.
 */
#pragma once

#include "Engine/Base/Ref.h"
#include "Model/Tutorials/Tutorial.h"

namespace vtl {

class ExpansionBlock;

ENUM(ExpansionTutorialState, None, IntroText1, IntroText2, IntroText3, IntroText4, OpenExpansion, BuyExpansion,
     FinishText)

// The player buys the best block of land that is for sale, with gold that is given for it, once.
class ExpansionTutorial : public StateTutorial<ExpansionTutorialState> {
public:
    // A lower bound on all buildings ever built: 4 are too few, 5 are enough.
    static constexpr int BuildingsBuiltThreshold = 5;

    explicit ExpansionTutorial(TutorialSetup setup);
    StorageDictionary Serialize() override;

    ExpansionBlock* GetExpansionBlock() const { return _block.Get(); } // may be null

    void TextDismissed() override;
    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    bool HasMetSoftStartRequirements() const override;
    bool HasMetHardStartRequirements() override;
    void OnIslandOpened(BuildableIsland& island) override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
    void OnIslandClosed() override { _block = nullptr; }

private:
    bool FindExpansionBlock(const BuildableIsland& island);
    Currency GetExpansionGoldCost() const;
    void GiveGold();

    engine::Ref<ExpansionBlock> _block;
    // This class never sets it back to false.
    bool _hasProvidedCurrencies;
};

} // namespace vtl
