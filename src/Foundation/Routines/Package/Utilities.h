#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Network/WebForm.h"
#include "Engine/Scene/Routine.h"

#include <memory>
#include <string>

namespace engine {
class WebRequest;
} // namespace engine

namespace vtl::Routines {

// Whether it went well, and the answer or what went wrong.
using WebRunnerCallbackType = engine::Callback<bool, const std::string&>;

} // namespace vtl::Routines

namespace vtl::Routines::Utilities {

engine::Routine YieldSeconds(float seconds, bool realTime);

// Both wait for the answer, call back and dispose of the request, even if the callback fails.
engine::Routine SendWebRequestRoutine(std::shared_ptr<engine::WebRequest> request,
                                      engine::Callback<engine::WebRequest&> callback);
engine::Routine PostRoutine(std::string url, engine::WebForm form, WebRunnerCallbackType callback);

} // namespace vtl::Routines::Utilities
