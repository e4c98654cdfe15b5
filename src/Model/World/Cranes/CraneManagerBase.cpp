#include "Model/World/Cranes/CraneManagerBase.h"

#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Cranes/CraneProcess.h"

#include <algorithm>
#include <utility>

namespace vtl {

int CraneManagerBase::CountAtWork(bool temporary) const {
    int count = 0;
    for (const auto& process : _occupied) {
        count += process->isUsingTemporaryCrane == temporary ? process->craneCount : 0;
    }
    return count;
}

std::shared_ptr<const CraneProcess> CraneManagerBase::StartTracking(AnyBuilding& building,
                                                                    std::shared_ptr<UpspeedableProcess> process,
                                                                    BuildingProcessType type, int cranes,
                                                                    bool usesTemporaryCrane) {
    auto tracked = std::make_shared<const CraneProcess>(&building, std::move(process), type,
                                                        usesTemporaryCrane ? CurrencyType::Crane12h : _craneType,
                                                        cranes, usesTemporaryCrane);
    _occupied.push_back(tracked);
    BuildCountChangedEvent.Raise();
    return tracked;
}

void CraneManagerBase::StopTracking(const std::shared_ptr<const CraneProcess>& process) {
    if (const auto found = std::ranges::find(_occupied, process); found != _occupied.end()) {
        _occupied.erase(found);
        BuildCountChangedEvent.Raise();
    }
}

} // namespace vtl
