#pragma once

namespace vtl {

// Asks a long routine to end. The routine looks at it between its steps and shares it with whoever may cancel.
struct RoutineCancellationToken {
    bool IsCancelled = false;
    void Cancel() { IsCancelled = true; }
};

} // namespace vtl
