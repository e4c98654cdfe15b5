/*
 * Deletes in two steps: first the backend's account, then, after signing out, the record on the
 * legacy server. DeleteAccounts starts the chain, callbacks carry it on, and Finish reports the
 * result. Two stored flags outlive the session: one notes the player's wish, the other that the
 * legacy record is still to be deleted, so that a later DeleteAccounts can resume there.
 */
#include "Model/Services/Accounts/AccountsDeleter.h"

#include "Foundation/Routines/RoutineRunner.h"
#include "Foundation/Servers/WebRequestExtensions.h"
#include "Foundation/Utilities/PlayerProjectPref.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/WebService.h"

#include <utility>

namespace vtl {

namespace {

// From the player's wish on, since the backend may carry it out without an answer that arrives.
PlayerProjectPrefBool IsDeletionWanted() {
    return {"AccountsDeleter_IsDeletionWanted", false};
}

PlayerProjectPrefBool IsLegacyDeletionOpen() {
    return {"AccountsDeleter_IsLegacyDeletionOpen", false};
}

} // namespace

AccountsDeleter::AccountsDeleter(RoutineRunner& runner, WebService& webService, PellorServer& pellorServer)
    : _runner(runner),
      _webService(webService),
      _pellorServer(pellorServer) {
    pellorServer.GetAuthenticationController().AccountLostEvent.Subscribe(this, &AccountsDeleter::OnAccountLost);
}

bool AccountsDeleter::HasSomethingToDelete() const {
    return _pellorServer.IsAuthenticated() || IsLegacyDeletionOpen().GetValue();
}

void AccountsDeleter::DeleteAccounts() {
    if (std::exchange(_isDeleting, true)) {
        return;
    }
    if (!_pellorServer.IsAuthenticated()) {
        if (_pellorServer.GetAuthenticationController().IsAuthenticationAllowed()) {
            Finish(false); // there is no session, but the account is still there
        } else {
            // Authentication is switched off, as OnBackendAccountDeleted leaves it, so only the
            // second step remains.
            DeleteLegacyRecord();
        }
        return;
    }
    // Stays set after a backend error; it is cleared only when the legacy server has answered
    // without one.
    IsDeletionWanted().SetValue(true);
    const OnPellorError onError(this, &AccountsDeleter::OnBackendError);
    const auto onDeleted = [this](const PellorBaseAPIResponse&) { OnBackendAccountDeleted(); };
    _pellorServer.GetAPI().GetUsersAPI().DeleteAccount({this, IfOK(onDeleted, onError)}, onError);
}

void AccountsDeleter::OnBackendError(const PellorErrorResponse& error) {
    LogErrorResponse(error, "PellorAccountDeletionProcess", "Failed to delete account");
    if (error.errorCode == PellorAPIResponseCode::AccountNotFound) {
        // The account is already gone, so go on as after a success.
        OnBackendAccountDeleted();
    } else if (error.errorCode == PellorAPIResponseCode::Unauthorized) {
        // Perhaps since an earlier try has worked after all. Whoever signs in anew hears whether the account is there.
        _pellorServer.GetAuthenticationController().AutoAuthenticate(
            {this, [this](const PellorAuthenticationData*) { Finish(false); }},
            {this, [this] { IsLegacyDeletionOpen().GetValue() ? DeleteLegacyRecord() : Finish(false); }});
    } else {
        Finish(false);
    }
}

// The rest waits for the player, who was told of a failure.
void AccountsDeleter::OnAccountLost() {
    // Without the wish, a lost account leaves the legacy record alone. With it, the flag set here
    // lets a failed sign-in after Unauthorized go on to DeleteLegacyRecord.
    if (IsDeletionWanted().GetValue()) {
        IsLegacyDeletionOpen().SetValue(true);
    }
}

void AccountsDeleter::OnBackendAccountDeleted() {
    // Stored before signing out, so that HasSomethingToDelete stays true without a session if that
    // or the legacy request fails.
    IsLegacyDeletionOpen().SetValue(true);
    _pellorServer.GetAuthenticationController().SetSocialAuthenticationAllowed(
        false, {this, &AccountsDeleter::DeleteLegacyRecord}, {this, [this] { Finish(false); }});
}

void AccountsDeleter::DeleteLegacyRecord() {
    _runner.SendWebRequest("OstrinServer_DeleteAccount", _webService.DeleteAccount(),
                           {this, &AccountsDeleter::OnLegacyServerAnswered});
}

void AccountsDeleter::OnLegacyServerAnswered(engine::WebRequest& request) {
    // On an error both flags stay, so that the deletion can be tried again.
    if (!IsError(request)) {
        _webService.DeleteLastResponseData();
        IsLegacyDeletionOpen().SetValue(false);
        IsDeletionWanted().SetValue(false);
    }
    Finish(!IsError(request));
}

void AccountsDeleter::Finish(bool isDeleted) {
    // Reset before the event, so that a handler may call DeleteAccounts at once.
    _isDeleting = false;
    RequestFinishedEvent.Raise(isDeleted);
}

} // namespace vtl
