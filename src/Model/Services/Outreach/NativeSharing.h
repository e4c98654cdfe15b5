#pragma once

#include "Engine/Scene/Routine.h"

#include <string>

namespace vtl {

// The system's sheet for sending something to friends. A service of the application; the call may fail.
class INativeSharingAdapter {
public:
    virtual ~INativeSharingAdapter() = default;

    virtual void ShareScreenshotAndText(const std::string& header, const std::string& body,
                                        const std::string& filePath) = 0;
};

namespace NativeSharing {

bool IsAvailable();
// Shares the screen as it is at the end of this frame. Its file stays in the cache; a failure is only logged.
engine::Routine CreateAndShareScreenshotFromScreenRoutine(std::string body);

} // namespace NativeSharing

} // namespace vtl
