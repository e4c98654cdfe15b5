/*
 * Declares the requester that turns server tokens into a rating conversation. What must survive a
 * restart is kept in fields and written back by Serialize, while the running popup sequence lives
 * in memory only.
 */
#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Popups/IIntrusivePopupRequester.h"
#include "Model/Core/Time/Moment.h"
#include "Storage/Properties/PropertyOverrides.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

class GameState;
class PopupManager;
class PopupSequence;
class TutorialIntermediary;
class WebService;
class XPLevel;
struct FeatureFlagProperties;
struct RatingRequesterProperties;

// Asks what the player thinks of the game: at a quiet moment, and once for each token that the game's server sends.
class RatingRequester : public engine::Subscriber, public IStorable, public IIntrusivePopupRequester {
public:
    // Held by reference, so all of these must outlive the requester.
    struct Dependencies {
        const RatingRequesterProperties& properties;
        const FeatureFlagProperties& flags;
        const GameState& state;
        const XPLevel& xpLevel;
        const TutorialIntermediary& tutorials;
        WebService& webService;
        PopupManager& popups;
    };

    RatingRequester(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;
    void Release() { EndLife(); }

    // Returns true only if it has requested a popup.
    bool TryRequestPopup() override;

private:
    // One button of a question: its text, the name logged when it is pressed, and the method that
    // is run after that.
    struct Answer {
        LocalizedString label;
        const char* action; // for the analytics
        void (RatingRequester::*effect)();
    };

    void OnPullRequestCompleted(const PropertyLines& properties);
    bool CanRequestPopup() const;
    void Ask(const char* screenName, LocalizedString title, LocalizedString body, const Answer& yes, const Answer& no);
    engine::Callback<> ToCallback(const Answer& answer);
    void RequestRating();
    void OnLikeGameClicked();
    void OnDislikeGameClicked();
    void RateThisApp();
    void WriteToUs();
    void DontRateThisApp() { AskedUserForRating(false); }
    void AskedUserForRating(bool agreedToReview);

    // Must stay the first field, since the saved ones below are initialised from it.
    StorageDictionary _storage;
    Dependencies _dependencies;
    std::vector<std::string> _tokens; // all that ever came
    // Set by a new token and cleared by a closing answer, be it yes or no.
    bool _qualifiedForRating;
    Moment _lastRatingRequest;
    // True if the last closing answer was to rate or to write feedback, false if it was a refusal.
    bool _hasReviewed;
    std::shared_ptr<PopupSequence> _popupSequence; // of the last conversation
};

} // namespace vtl
