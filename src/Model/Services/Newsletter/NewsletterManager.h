/*
 * Declares the manager that offers the newsletter through popups and submits the address. It keeps
 * its stored state and the record of earlier requests itself, and works on the game's services by
 * reference.
 */
#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Model/Core/Popups/IIntrusivePopupRequester.h"
#include "Model/Services/Newsletter/NewsletterRequestData.h"

#include <string>
#include <string_view>

namespace vtl {

class PopupManager;
class RoutineRunner;
class ServerGifts;
class WebService;

// Asks now and then whether the player wants the maker's news, and thanks them once with a gift.
class NewsletterManager : public engine::Subscriber, public IStorable, public IIntrusivePopupRequester {
public:
    // Holds references only. The manager copies the struct, not the services, so each of them must
    // outlive it.
    struct Dependencies {
        const NewsletterProperties& properties;
        const XPLevel& xpLevel;
        WebService& webService;
        PopupManager& popups;
        ServerGifts& gifts;
        RoutineRunner& runner;
    };

    NewsletterManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    // A first sieve that asks for nothing but an "@", so even "@" alone passes. The server's
    // answer decides about the rest.
    static bool IsValidEmail(std::string_view text) { return text.find('@') != std::string_view::npos; }

    static LocalizedString GetInvitation();

    bool TryRequestPopup() override;
    bool HasClaimedReward() const { return _hasClaimedReward; }
    // Tells the callback whether it went well, and then the player.
    void SubmitEmailAsync(std::string email, engine::Callback<bool> onAnswer);

private:
    void RequestSubscribe();
    void OnSubscribeAccepted();
    engine::Routine SubmitEmailRoutine(std::string email, engine::Callback<bool> onAnswer);
    void OnSubscribed();
    void ShowThanks(const std::string& email);
    void ShowFailure(std::string_view answer);

    // Must stay above _requestData and _hasClaimedReward, which are initialized from it in the
    // order of declaration.
    StorageDictionary _storage;
    Dependencies _dependencies;
    NewsletterRequestData _requestData;
    bool _hasClaimedReward;
};

} // namespace vtl
