#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"

#include <memory>

namespace vtl {

class GenericPopupRequest;

// The back key with nothing left to close: asks whether the player wants to leave, one question at a time.
class GameQuitter : public engine::Subscriber {
public:
    GameQuitter();

    engine::Event<> RequestQuitGameEvent; // whoever follows it shows the popup

    void RequestQuitGame();
    bool HasQuitGameRequest() const { return _hasQuitGameRequest; }
    std::shared_ptr<GenericPopupRequest> GetPopupRequest();

    void AcceptRequest();
    void DenyRequest() { _hasQuitGameRequest = false; }

private:
    void OnApplicationPaused(bool paused);

    bool _hasQuitGameRequest = false;
};

} // namespace vtl
