/*
 * Views for three lessons about city buildings, each tied to its tutorial model through
 * TutorialViewFor and overriding only the hooks where it departs from the base. CanShowState and
 * ShowState belong together: a state that reads a popup has to wait for it.
 */
#pragma once

#include "Model/Tutorials/City/BuildingVariationsTutorial.h"
#include "Model/Tutorials/City/CurrencyConversionTutorial.h"
#include "Model/Tutorials/City/UpgradeBuildingTutorial.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class UpgradeBuildingTutorialView : public TutorialViewFor<UpgradeBuildingTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override { return AdvisorPositionType::Left; }
    void ShowState() override;
};

class CurrencyConversionTutorialView : public TutorialViewFor<CurrencyConversionTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override { // away from what she explains
        return GetState() == State::ShowButtons ? AdvisorPositionType::Left : AdvisorPositionType::Right;
    }
    void ShowState() override;
};

class BuildingVariationsTutorialView : public TutorialViewFor<BuildingVariationsTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    // Holds for every state, as this lesson never asks for a tap on the island.
    InputHandlerFlags GetDisabledInput() const override { return InputHandlerFlags::Island; }
    void ShowState() override;
    // The building may be null, in which case only the text is shown.
    void ExplainBuilding(const AnyBuilding* building, float zoom, const SpokenText& text);
};

} // namespace vtl
