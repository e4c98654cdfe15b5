#pragma once

#include "Model/World/Cranes/ICraneManager.h"

namespace vtl {

// Knows which work occupies cranes. That is not saved: the buildings tell it again at every start.
class CraneManagerBase : public engine::Subscriber, public ICraneManager {
public:
    CurrencyType GetCraneType() const { return _craneType; } // of the permanent ones

    const std::vector<std::shared_ptr<const CraneProcess>>& GetOccupiedCranes() const final { return _occupied; }
    std::shared_ptr<const CraneProcess> StartTracking(AnyBuilding& building,
                                                      std::shared_ptr<UpspeedableProcess> process,
                                                      BuildingProcessType type, int cranes,
                                                      bool usesTemporaryCrane) final;
    void StopTracking(const std::shared_ptr<const CraneProcess>& process) final;

protected:
    explicit CraneManagerBase(CurrencyType craneType) : _craneType(craneType) {}

    int CountAtWork(bool temporary) const;

private:
    CurrencyType _craneType;
    std::vector<std::shared_ptr<const CraneProcess>> _occupied; // in the order in which they began
};

} // namespace vtl
