#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Persistence/StorageDictionary.h"

#include <memory>

namespace vtl {

class AnyBuilding;
class CraneUpspeedableProcess;
struct BuildingDependencies;
struct CraneProcess;
struct CurrencyUpspeedableProcessSettings;

// One kind of work on one building: its timer, the cranes that it occupies and the wait for its end.
class CraneWork : public engine::Subscriber {
public:
    CraneWork(BuildingProcessType type, const BuildingDependencies& dependencies)
        : _type(type),
          _dependencies(dependencies) {}

    // What it costs to end the whole of it at once.
    std::int64_t GetGoldToEndAtOnce(const AnyBuilding& building) const;

    // The timer in the record of the building. It occupies no cranes before the next Start.
    bool IsSavedIn(const StorageDictionary& storage) const;
    void Restore(StorageDictionary& storage);
    void Save(StorageDictionary& storage) const;

    // Goes on with a timer that is there, and does nothing if it is under way already. The end comes in a later frame,
    // with whether the player cancelled the work; by then the cranes are free.
    void Start(AnyBuilding& building, bool usesTemporaryCrane, engine::Callback<bool> onEnded);
    // Drops the work without telling anybody.
    void Stop();

    // Both are null without work.
    const std::shared_ptr<CraneUpspeedableProcess>& GetProcess() const { return _process; }
    const std::shared_ptr<const CraneProcess>& GetCraneProcess() const { return _craneProcess; }

private:
    const CurrencyUpspeedableProcessSettings& GetSettings() const;
    engine::Routine WaitForEnd(engine::Callback<bool> onEnded);

    BuildingProcessType _type;
    const BuildingDependencies& _dependencies;
    std::shared_ptr<CraneUpspeedableProcess> _process;
    std::shared_ptr<const CraneProcess> _craneProcess;
    engine::Routine _routine;
};

} // namespace vtl
