#pragma once

#include "Model/Features/CitySituations/BaseCitySituationEvent.h"
#include "Model/Features/CitySituations/CatchingCrooksAgents.h"

#include <memory>
#include <vector>

namespace vtl {

struct CatchingCrooksProperties;

// Who can take part.
struct CatchingCrooksCast {
    explicit CatchingCrooksCast(const WalkerPropertiesList& walkers);

    bool IsComplete() const { return policeCar && !robbers.empty(); }

    const WalkerProperties* policeCar;
    WalkerPropertiesList::Walkers robbers;
};

// A police car comes and asks for help. Then robbers sneak over the paths, and each one that is caught in time is paid
// for. Without a road for the car it is announced all the same.
class CatchingCrooksEvent : public BaseCitySituationEvent {
public:
    using Robbers = std::vector<std::shared_ptr<Robber>>;

    // On the island that is open, with a complete cast.
    CatchingCrooksEvent(const CatchingCrooksProperties& properties, const CatchingCrooksCast& cast,
                        const CitySituationDependencies& dependencies);

    const Robbers& GetSpawnedRobbers() const { return _robbers; } // also those that are gone
    int GetCaughtCount() const;
    bool AreAllCaught() const { return !_robbers.empty() && GetCaughtCount() == std::ssize(_robbers); }

protected:
    void ShowIntroDialog() override;
    void ShowOutroDialog() override;
    void OnPlayingStarted() override;
    void OnStopped() override;

private:
    void OnRobberCaught();
    void PayAndEnd();

    const CatchingCrooksProperties& _crooksProperties;
    const CatchingCrooksCast& _cast;
    const Timing& _timing;
    BaseIsland& _island;
    std::shared_ptr<PoliceCar> _policeCar;
    Robbers _robbers;
};

} // namespace vtl
