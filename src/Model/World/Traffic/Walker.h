#pragma once

#include "Model/World/Traffic/IRoadAgent.h"
#include "Model/World/Traffic/RoadAgent.h"

#include <memory>

namespace vtl {

class WalkerBalloon;

// Somebody on foot, a car or a boat. A tap on one that carries a balloon collects the balloon.
class Walker : public RoadAgent, public IRoadAgent {
public:
    using RoadAgent::RoadAgent;

    engine::Event<const std::shared_ptr<WalkerBalloon>&> WalkerBalloonChangedEvent; // null when it is gone

    const std::shared_ptr<WalkerBalloon>& GetWalkerBalloon() const { return _balloon; } // may be null
    void SetWalkerBalloon(std::shared_ptr<WalkerBalloon> balloon);

    bool IsClickable() const override { return _balloon != nullptr; }
    void OnClicked() override;

protected:
    void OnRemoved() override;

private:
    void OnBalloonExpired(WalkerBalloon&) { SetWalkerBalloon(nullptr); }

    std::shared_ptr<WalkerBalloon> _balloon;
};

} // namespace vtl
