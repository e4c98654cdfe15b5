#pragma once

#include <string>

// What the store says of where this installation came from. Failures are logged and go no further.
namespace vtl::InstallReferrers {

void Initialize();
std::string GetReferrerUrl(); // empty until the store has answered

} // namespace vtl::InstallReferrers
