#pragma once

#include "Engine/Network/WebForm.h"

#include <string>
#include <string_view>

namespace vtl {

struct ANRData;
struct ApplicationExitInfoData;

// What the game's server is told of a trouble, with who the player is and what they have just seen.
namespace Reports {

engine::WebForm DescribeError(std::string_view text, bool isCrash);

// As JSON.
std::string DescribeFreeze(const ANRData& freeze);
std::string DescribeExit(const ApplicationExitInfoData& exit);
std::string DescribeNativeCrash();

// Blanks whatever is given as a password, token or the like: "token=abc" becomes "token=***".
std::string WithoutSecrets(std::string_view text);

} // namespace Reports
} // namespace vtl
