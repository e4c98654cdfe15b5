#pragma once

#include "Model/Tutorials/BuildingTutorial.h"

namespace vtl {

ENUM(CurrencyConversionTutorialState, None, IntroText, OpenBuilding, ShowButtons)

// Shows where a shop turns one currency into another, as soon as the player can pay for it.
class CurrencyConversionTutorial : public StateTutorial<CurrencyConversionTutorialState, BuildingTutorial> {
public:
    using StateTutorial::StateTutorial;
    void TextDismissed() override;

protected:
    bool HasMetSoftStartRequirements() const override;
    bool BuildingPredicate(const AnyBuilding& building) const override;
    bool CanInteractWithBuildings() const override { return IsIn(TutorialState::OpenBuilding); }
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
};

} // namespace vtl
