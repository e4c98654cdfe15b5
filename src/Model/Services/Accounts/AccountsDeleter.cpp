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

PlayerProjectPrefBool IsLegacyDeletionOpen() {
    return {"AccountsDeleter_IsLegacyDeletionOpen", false};
}

} // namespace

bool AccountsDeleter::HasSomethingToDelete() const {
    return _pellorServer.IsAuthenticated() || IsLegacyDeletionOpen().GetValue();
}

void AccountsDeleter::DeleteAccounts() {
    if (std::exchange(_isDeleting, true)) {
        return;
    }
    if (!_pellorServer.IsAuthenticated()) {
        if (_pellorServer.GetAPI().GetMasterAccountId().empty() || IsLegacyDeletionOpen().GetValue()) {
            DeleteLegacyRecord();
        } else {
            Finish(false); // the session has expired, but the account is still there
        }
        return;
    }
    const auto onDeleted = [this](const PellorBaseAPIResponse&) { OnBackendAccountDeleted(); };
    const auto onError = [this](const PellorErrorResponse& error) {
        LogErrorResponse(error, "PellorAccountDeletionProcess", "Failed to delete account");
        Finish(false);
    };
    _pellorServer.GetAPI().GetUsersAPI().DeleteAccount({this, IfOK(onDeleted, onError)}, {this, onError});
}

void AccountsDeleter::OnBackendAccountDeleted() {
    IsLegacyDeletionOpen().SetValue(true);
    _pellorServer.GetAuthenticationController().SetSocialAuthenticationAllowed(
        false, {this, &AccountsDeleter::DeleteLegacyRecord}, {this, [this] { Finish(false); }});
}

void AccountsDeleter::DeleteLegacyRecord() {
    _runner.SendWebRequest("OstrinServer_DeleteAccount", _webService.DeleteAccount(),
                           {this, &AccountsDeleter::OnLegacyServerAnswered});
}

void AccountsDeleter::OnLegacyServerAnswered(engine::WebRequest& request) {
    if (!IsError(request)) {
        _webService.DeleteLastResponseData();
        IsLegacyDeletionOpen().SetValue(false);
    }
    Finish(!IsError(request));
}

void AccountsDeleter::Finish(bool isDeleted) {
    _isDeleting = false;
    RequestFinishedEvent.Raise(isDeleted);
}

} // namespace vtl
