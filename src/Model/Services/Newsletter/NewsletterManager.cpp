/*
 * Invites the player to the newsletter, sends the address to the web service and gives a reward
 * for the first success. TryRequestPopup decides whether to ask, and a yes opens the popup for the
 * newsletter. SubmitEmailAsync starts a routine that waits for the server, updates the state,
 * answers the caller and then shows thanks or a failure. The claimed reward is stored, and once it
 * is set the player is not asked again.
 */
#include "Model/Services/Newsletter/NewsletterManager.h"

#include "Definitions/Start/NewsletterProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/ServerGifts/ServerGifts.h"

#include <memory>
#include <utility>

namespace vtl {

using Localization::Key;

// The parameter is moved into _storage, so the later members must read from _storage and not from
// the parameter.
NewsletterManager::NewsletterManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _requestData(_storage.GetStorageDict("RequestData"), dependencies.properties, dependencies.xpLevel),
      _hasClaimedReward(_storage.Get("HasClaimedReward", false)) {}

StorageDictionary NewsletterManager::Serialize() {
    _storage.Set("RequestData", _requestData);
    _storage.Set("HasClaimedReward", _hasClaimedReward);
    return _storage;
}

bool NewsletterManager::TryRequestPopup() {
    // All three must allow it: the reward is unclaimed, requests are enabled, and the level, delay
    // and count in NewsletterRequestData permit another.
    if (_hasClaimedReward || !_dependencies.properties.requestEnabled || !_requestData.CanShowNextRequest()) {
        return false;
    }
    _requestData.IncrementRequestCount(); // at once: the screen is free again before the answer is told
    RequestSubscribe();
    return true;
}

LocalizedString NewsletterManager::GetInvitation() {
    return Localization::Format(Key("newsletter_subscribe_request"),
                                {Localization::ToLower(Key("currency_gold"), true)});
}

void NewsletterManager::RequestSubscribe() {
    auto question = std::make_shared<GenericPopupRequest>("newsletter_request");
    question->SetDismissable(PopupDismissableType::None)
        .SetIcon(IIconSettings::Sprite(UISpriteType::Newsletter))
        .SetTexts(Key("QVP_MENU_NEWSLETTER"), GetInvitation())
        .SetLeftButton({.text = Key("rating_yes"), .action = {this, &NewsletterManager::OnSubscribeAccepted}})
        .SetRightButton(Key("confirmspend.no_thanks"));
    _dependencies.popups.RequestSinglePopup(question);
}

void NewsletterManager::OnSubscribeAccepted() {
    _dependencies.popups.RequestInActiveSequence(std::make_shared<NewsletterPopupRequest>());
}

void NewsletterManager::SubmitEmailAsync(std::string email, engine::Callback<bool> onAnswer) {
    _dependencies.runner.StartRoutine(SubmitEmailRoutine(std::move(email), std::move(onAnswer)));
}

// Takes both by value, since the routine goes on after its caller has returned and needs them
// after the wait.
engine::Routine NewsletterManager::SubmitEmailRoutine(std::string email, engine::Callback<bool> onAnswer) {
    const auto request = _dependencies.webService.RegisterNewsLetter(email);
    co_yield *request;
    // Success takes both an error-free request and exactly "SUCCESS" as the answer; any other text
    // is a failure.
    if (!IsError(*request) && request->GetText() == "SUCCESS") {
        // Comes before the callback, so that HasClaimedReward is already true when the caller
        // hears the answer.
        OnSubscribed();
        onAnswer(true);
        ShowThanks(email);
    } else {
        engine::Log::Error("[NewsletterManager] {}",
                           request->GetText().empty() ? request->GetError() : Excerpt(request->GetText()));
        onAnswer(false);
        ShowFailure(request->GetText());
    }
}

void NewsletterManager::OnSubscribed() {
    Analytics::LogEvent("newsletter_subscription"); // the address is the newsletter's alone
    // Sets the flag and tests its old value in one step. A second subscription is still logged as
    // "newsletter_subscription" but brings no gift and no "conv_subscribed_to_newsletter".
    if (!std::exchange(_hasClaimedReward, true)) {
        _dependencies.gifts.AddGift(Reward(_dependencies.properties.subscribeReward));
        Analytics::LogEvent("conv_subscribed_to_newsletter");
    }
}

void NewsletterManager::ShowThanks(const std::string& email) {
    auto thanks = std::make_shared<GenericPopupRequest>("newsletter_success");
    thanks->SetDismissable(PopupDismissableType::None)
        .SetTexts(Key("thank_you"),
                  Localization::Format(Key("register_success_confirmation"), {Localization::Verbatim(email)}))
        .SetLeftOkButton({&_dependencies.gifts, &ServerGifts::ReceiveUndeliveredGifts});
    _dependencies.popups.RequestInActiveSequence(thanks);
}

void NewsletterManager::ShowFailure(std::string_view answer) {
    // The server's wording decides the text. If either phrase occurs anywhere in the answer, the
    // player is asked for an address; everything else, an empty answer included, gets the general
    // error.
    const bool isAddressBad = answer.find("Invalid email address") != std::string_view::npos ||
                              answer.find("Email address blocked") != std::string_view::npos;
    auto failure = std::make_shared<GenericPopupRequest>("newsletter_error");
    failure->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(Key("oops_something_went_wrong"),
                  isAddressBad ? Key("register_enter_emailaddress") : Key("QVP_ERROR"))
        .SetLeftOkButton();
    _dependencies.popups.RequestInActiveSequence(failure);
}

} // namespace vtl
