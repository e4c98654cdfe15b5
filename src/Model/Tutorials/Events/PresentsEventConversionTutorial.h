/*
 * Holds the recipe and the shop that the tutorial demonstrates, together with the states that lead
 * there. HasMetHardStartRequirements fills both members, so their getters are meaningful only
 * after it has succeeded.
 */
#pragma once

#include "Definitions/Economy/CurrencyConversionsProperties.h"
#include "Model/Tutorials/EventTutorial.h"

namespace vtl {

class AnyBuilding;
class CommercialBuilding;

// The order is used both to advance after a text and to tell, when the popup closes, whether the
// button has been shown.
ENUM(PresentsEventConversionTutorialState, None, IntroText, OpenBuilding, HighlightButton, OutroText)

// Shows the recipes of a presents event in a shop, as soon as the player can pay for one.
class PresentsEventConversionTutorial : public StateTutorial<PresentsEventConversionTutorialState, EventTutorial> {
public:
    explicit PresentsEventConversionTutorial(const TutorialSetup& setup)
        : StateTutorial(setup, GameContext::PresentsEvent) {}

    // Both while it runs.
    CommercialBuilding& GetBuilding() const;
    const CurrencyConversionProperties& GetConversion() const { return _conversion; }

    void TextDismissed() override;
    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;

protected:
    // Not const, as the check also stores the recipe and the shop it finds.
    bool HasMetHardStartRequirements() override;
    void OnIslandOpened(BuildableIsland& island) override;
    // The chosen shop stands on this island, so there is nothing left to show once it closes.
    void OnIslandClosed() override { Stop(); }
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    bool FindConversion();
    bool FindShop();
    bool IsPopupOfShop(const PopupRequest& request) const;

    engine::Ref<AnyBuilding> _building;
    CurrencyConversionProperties _conversion;
};

} // namespace vtl
