/*
 * Declares the steps around the popup of the wheel and the one flag that outlives a run.
 */
#pragma once

#include "Model/Tutorials/Tutorial.h"

namespace vtl {

ENUM(FortuneSpinnerTutorialState, None, OpenPopup, Explanation, TimeToSpin, ClosePopup)

// Introduces the wheel, with the tokens for a few spins, once.
class FortuneSpinnerTutorial : public StateTutorial<FortuneSpinnerTutorialState> {
public:
    static constexpr int GivenSpins = 3;

    explicit FortuneSpinnerTutorial(TutorialSetup setup);
    StorageDictionary Serialize() override;

    void TextDismissed() override;

protected:
    bool HasMetSoftStartRequirements() const override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;

private:
    // Set when the gift is paid and saved by Serialize. If it is set and the player cannot afford
    // a spin, OnBegin finishes at once.
    bool _hasProvidedCurrencies;
};

} // namespace vtl
