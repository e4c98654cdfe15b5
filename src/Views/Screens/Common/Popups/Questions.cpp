/*
 * Builds the requests for two confirmation questions, ready to be handed to the popup manager by
 * the caller. In both, the left button carries out the loss and the right one backs out.
 */
#include "Views/Screens/Common/Popups/Questions.h"

#include "Foundation/Localizations/Localization.h"

#include <utility>

namespace vtl {

// Can't be dismissed, so the player has to pick one of the buttons. onNo may be left out, and then
// that button merely closes the question.
std::shared_ptr<GenericPopupRequest> MakeIgnoreOfferQuestion(engine::Callback<> onYes, engine::Callback<> onNo) {
    using Localization::Key;
    auto question = std::make_shared<GenericPopupRequest>("one_time_offer_confirm_close");
    question->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("confirmspend.sure"), Key("limited_time_offer_close"))
        .SetDismissable(PopupDismissableType::None)
        .SetLeftButton({.text = Key("transfer_accept_confirm_yes"), .action = std::move(onYes)})
        .SetRightButton(Key("transfer_accept_confirm_no"), std::move(onNo));
    return question;
}

// The caller hears only about giving up; the cancel button gets no callback here. Screen name and
// context come from the caller, as several popups may ask this.
std::shared_ptr<GenericPopupRequest> MakeLastChanceQuestion(std::string screenName, GameContext context,
                                                            engine::Callback<> onGiveUp) {
    using Localization::Key;
    auto question = std::make_shared<GenericPopupRequest>(std::move(screenName), context);
    question->SetTexts(Key("conflict_title"), Key("last_chance_reward"))
        .SetLeftButton({.text = Key("download_manager_confirm"), .action = std::move(onGiveUp)})
        .SetRightCancelButton();
    return question;
}

} // namespace vtl
