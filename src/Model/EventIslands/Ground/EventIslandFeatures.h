#pragma once

#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <functional>
#include <memory>
#include <vector>

namespace vtl {

class EventIslandGround;

// The five ways to earn on an event's island: construction, profit, upgrades, conversions and chests. Each leads to
// what will pay, and the first four otherwise to where buildings come from.
std::vector<std::unique_ptr<IGameplayFeatureWithCurrency>>
CreateEventIslandFeatures(EventIslandGround& ground, const std::function<bool()>& isAvailable);

} // namespace vtl
