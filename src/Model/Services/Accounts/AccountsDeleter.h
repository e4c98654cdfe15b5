#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"

namespace engine {
class WebRequest;
}

namespace vtl {

class PellorServer;
class RoutineRunner;
class WebService;
struct PellorErrorResponse;

// Deletes the backend's account, signs out, and deletes what the older server knows. The city on the device stays.
class AccountsDeleter : public engine::Subscriber {
public:
    AccountsDeleter(RoutineRunner& runner, WebService& webService, PellorServer& pellorServer);

    engine::Event<bool> RequestFinishedEvent; // and whether all is gone

    // While signed in, and after a deletion that got only half way, also in later sessions.
    bool HasSomethingToDelete() const;
    void DeleteAccounts(); // nothing happens while it is at it

private:
    void OnBackendError(const PellorErrorResponse& error);
    void OnBackendAccountDeleted();
    void OnAccountLost();
    void DeleteLegacyRecord();
    void OnLegacyServerAnswered(engine::WebRequest& request);
    void Finish(bool isDeleted);

    RoutineRunner& _runner;
    WebService& _webService;
    PellorServer& _pellorServer;
    bool _isDeleting = false;
};

} // namespace vtl
