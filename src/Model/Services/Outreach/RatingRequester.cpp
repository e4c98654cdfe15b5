/*
 * Decides when to ask the player for a rating and leads the conversation through popups. Tokens in
 * the server's properties qualify the player; TryRequestPopup then checks session, level, tutorial
 * and the delay since the last agreement before it opens the first question. Each button leads to
 * another question or to a closing answer, which goes through AskedUserForRating and uses up the
 * qualification. Until then the qualification stays and is saved, so a conversation cut off by a
 * restart can be started again.
 */
#include "Model/Services/Outreach/RatingRequester.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Definitions/Outreach/OutreachProperties.h"
#include "Engine/Base/Text.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Foundation/Utilities/VTLGameConstants.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Popups/SimplePopupRequests.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/Outreach/InAppReview.h"

#include <utility>

namespace vtl {

using Localization::Key;

// The fields are read from _storage, since the parameter has been moved from by then.
RatingRequester::RatingRequester(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _tokens(_storage.GetList<std::string>("tokens")),
      _qualifiedForRating(_storage.Get("qualified", false)),
      _lastRatingRequest(_storage, "lastRating"),
      _hasReviewed(_storage.Get("hasReviewed", false)) {
    dependencies.webService.PullRequestCompletedEvent.Subscribe(this, &RatingRequester::OnPullRequestCompleted);
    // Properties that the service already holds are handled at once, without waiting for the next
    // pull.
    OnPullRequestCompleted(dependencies.webService.GetProperties());
}

StorageDictionary RatingRequester::Serialize() {
    _storage.Set("tokens", _tokens);
    _storage.Set("qualified", _qualifiedForRating);
    _lastRatingRequest.Write(_storage, "lastRating");
    _storage.Set("hasReviewed", _hasReviewed);
    return _storage;
}

void RatingRequester::OnPullRequestCompleted(const PropertyLines& properties) {
    const auto* tokens = QuorLinq::FindBy(properties, &PropertyLines::value_type::first, "adjust_tokens");
    if (!tokens) {
        return;
    }
    // Only growth of the list counts. With "a" known, "a,b" adds "b" and qualifies the player,
    // while the same line in a later pull adds nothing. Known tokens must therefore be kept and
    // saved, or old ones would qualify the player again.
    const std::size_t known = _tokens.size();
    for (const std::string_view token : engine::Split(tokens->second, ',')) {
        if (!QuorLinq::Contains(_tokens, token)) {
            _tokens.emplace_back(token);
        }
    }
    // The exchange raises the event just on the change from false to true; further tokens for a
    // player who already qualifies are merely remembered.
    if (_tokens.size() > known && !std::exchange(_qualifiedForRating, true)) {
        QualifiedForRatingChangedEvent.Raise();
    }
}

bool RatingRequester::TryRequestPopup() {
    const bool canRequest = CanRequestPopup();
    if (canRequest) {
        RequestRating();
    }
    return canRequest;
}

bool RatingRequester::CanRequestPopup() const {
    const RatingRequesterProperties& rules = _dependencies.properties;
    // The delay applies only after an agreement; a refusal leaves _hasReviewed false, and then a
    // new token is enough. With a delay of 30 days, 10 days since the answer still block the
    // question and 30 no longer do.
    const bool hasRatedLately =
        _hasReviewed && (AntiCheatDateTime::GetUtcNow() - _lastRatingRequest).GetDays() < rules.delayAfterRatingDays;
    // The pointer is null until the first conversation of this run, so it is tested before the
    // popups are asked about it.
    const bool isAsking = _popupSequence && _dependencies.popups.IsSequenceRequested(_popupSequence);
    return _qualifiedForRating && !hasRatedLately && !isAsking &&
           _dependencies.state.GetSecondsPlayedInThisSession() >= rules.minimumSessionLengthSeconds &&
           _dependencies.xpLevel.GetLevel() >= rules.minimumLevel && !_dependencies.tutorials.HasActiveTutorial();
}

// A fresh sequence holds the whole conversation, and follow-up questions join it. The simple
// variant offers rating at once, while the other one first asks whether the player likes the game.
// In both, the second button leads to the feedback question.
void RatingRequester::RequestRating() {
    _popupSequence = std::make_shared<PopupSequence>();
    const auto title = Key("rating_appreciate_your_feedback");
    const auto question = Localization::Format(Key("rating_do_like_playing"), {LocalizationCache::GameTitle()});
    if (_dependencies.flags.simpleRateUsPopupEnabled) {
        Ask("sinple_rating_request", title, question,
            {Key("rate_game.title"), "simple_rate_us_clicked", &RatingRequester::RateThisApp},
            {Key("REZE_SEND_FEEDBACK"), "simple_feedback_clicked", &RatingRequester::OnDislikeGameClicked});
    } else {
        Ask("rating_request", title, question, {Key("rating_yes"), "like_clicked", &RatingRequester::OnLikeGameClicked},
            {Key("rating_not_really"), "dislike_clicked", &RatingRequester::OnDislikeGameClicked});
    }
}

void RatingRequester::OnLikeGameClicked() {
    Ask("rating_like", Localization::Format(Key("thank_you"), {LocalizationCache::GameTitle()}),
        Key("rating_rate_game_description"),
        {Key("rating_yeah_sure"), "agreed_to_rate_us_clicked", &RatingRequester::RateThisApp},
        {Key("no_thanks"), "denied_to_rate_us_clicked", &RatingRequester::DontRateThisApp});
}

void RatingRequester::OnDislikeGameClicked() {
    Ask("rating_dislike", Key("rating_sorry_to_hear"),
        Localization::Format(Key("rating_feedback_at"),
                             {Localization::Verbatim(VTLGameConstants::SupportEmailAddress)}),
        {Key("rating_will_do"), "agreed_to_give_feedback_clicked", &RatingRequester::WriteToUs},
        {Key("no_thanks"), "denied_to_give_feedback_clicked", &RatingRequester::DontRateThisApp});
}

// The popup can't be dismissed, so the conversation moves on only through one of the two buttons.
void RatingRequester::Ask(const char* screenName, LocalizedString title, LocalizedString body, const Answer& yes,
                          const Answer& no) {
    auto request = std::make_shared<GenericPopupRequest>(screenName);
    request->SetDismissable(PopupDismissableType::None)
        .SetIcon(IIconSettings::AppIcon())
        .SetTexts(std::move(title), std::move(body))
        .SetLeftButton({.text = yes.label, .action = ToCallback(yes)})
        .SetRightButton(no.label, ToCallback(no));
    _dependencies.popups.RequestInSequence(_popupSequence, request);
}

engine::Callback<> RatingRequester::ToCallback(const Answer& answer) {
    // The answer is captured by copy, because the caller's temporary is gone by the time the
    // player presses a button.
    return {this, [this, answer] {
                Analytics::LogEvent("rating_popup_action", {{"rating_action", std::string(answer.action)}});
                (this->*answer.effect)();
            }};
}

void RatingRequester::RateThisApp() {
    // The answer is recorded before the review starts, so it counts however the review ends.
    AskedUserForRating(true);
    InAppReview::RateThisApp(VTLGameConstants::AppID);
}

void RatingRequester::WriteToUs() {
    // Agreeing to write counts like agreeing to rate, and so starts the same delay.
    AskedUserForRating(true);
    _dependencies.popups.RequestInSequence(_popupSequence, std::make_shared<SupportFormPopupRequest>());
}

void RatingRequester::AskedUserForRating(bool agreedToReview) {
    _qualifiedForRating = false;
    _lastRatingRequest = AntiCheatDateTime::GetUtcNow();
    _hasReviewed = agreedToReview;
}

} // namespace vtl
