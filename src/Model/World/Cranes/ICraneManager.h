#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Currencies/Currency.h"

#include <memory>
#include <vector>

namespace vtl {

class AnyBuilding;
class UpspeedableProcess;
struct CraneProcess;

// The cranes of one part of the game. They limit how much is built at a time.
class ICraneManager {
public:
    // With the price of hiring a crane, which the caller pays; invalid if enough cranes are free.
    using CraneAvailableAction = engine::Callback<const Currency&>;

    virtual ~ICraneManager() = default;

    engine::Event<> BuildCountChangedEvent; // cranes came, went, began or ended work

    virtual const std::vector<std::shared_ptr<const CraneProcess>>& GetOccupiedCranes() const = 0;
    virtual std::vector<CurrencyType> GetUnoccupiedCranes() const = 0; // an entry for each
    virtual bool HasTemporaryCraneAvailable() const = 0;

    // Answers at once if enough cranes are free, and otherwise asks the player. The hire is cheaper than the gold that
    // would end the work at once, unless that is a single one.
    virtual void CheckCraneAvailable(CraneAvailableAction onAvailable, engine::Callback<> onCancel, int cranes,
                                     std::int64_t goldToEndAtOnce) = 0;
    virtual std::shared_ptr<const CraneProcess> StartTracking(AnyBuilding& building,
                                                              std::shared_ptr<UpspeedableProcess> process,
                                                              BuildingProcessType type, int cranes,
                                                              bool usesTemporaryCrane) = 0;
    virtual void StopTracking(const std::shared_ptr<const CraneProcess>& process) = 0;

    virtual void ShowCranesOverview() = 0;
    virtual void ShowStartUsingCrane() = 0; // leads to where something can be built
};

} // namespace vtl
