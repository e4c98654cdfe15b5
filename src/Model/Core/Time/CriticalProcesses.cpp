/*
 * Keeps one entry per registration and raises the event when the list stops being empty or becomes
 * so.
 */
#include "Model/Core/Time/CriticalProcesses.h"

#include <algorithm>

namespace vtl {

void CriticalProcesses::RegisterCriticalProcess(const void* process) {
    _criticalProcesses.push_back(process);
    if (_criticalProcesses.size() == 1) {
        HasProcessChangedEvent.Raise();
    }
}

void CriticalProcesses::UnregisterCriticalProcess(const void* process) {
    const auto found = std::ranges::find(_criticalProcesses, process);
    if (found == _criticalProcesses.end()) {
        return;
    }
    // Takes out one entry, so a process that registered twice stays critical until its second
    // call.
    _criticalProcesses.erase(found);
    if (_criticalProcesses.empty()) {
        HasProcessChangedEvent.Raise();
    }
}

} // namespace vtl
