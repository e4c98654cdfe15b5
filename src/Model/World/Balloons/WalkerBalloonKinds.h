#pragma once

#include "Model/World/Balloons/WalkerBalloon.h"

namespace vtl {

// A balloon of the kind that the data is for. Null and logged for an unknown kind.
std::shared_ptr<WalkerBalloon> CreateWalkerBalloon(const WalkerBalloon::Setup& setup);

} // namespace vtl
