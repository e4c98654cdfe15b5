#pragma once

#include "Engine/Base/Event.h"

#include <vector>

namespace vtl {

// Who is doing something that must not be interrupted, such as showing an ad or buying. A process is known by its
// address and may register several times.
class CriticalProcesses {
public:
    engine::Event<> HasProcessChangedEvent;

    bool HasCriticalProcess() const { return !_criticalProcesses.empty(); }
    void RegisterCriticalProcess(const void* process);
    void UnregisterCriticalProcess(const void* process);

private:
    std::vector<const void*> _criticalProcesses;
};

} // namespace vtl
