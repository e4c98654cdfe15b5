#pragma once

#include "Engine/Base/Enum.h"

#include <span>
#include <string>

namespace vtl {

// Which part of the game something belongs to: a popup, a payment, a road kind, an event of the analytics.
ENUM(GameContext, Default, Visiting, PresentsEvent, ChallengesEvent, AdventCalendarEvent, EventIslandEvent,
     LeaderboardEventIslandEvent, GoldPassEventIslandEvent, MissionToMarsEvent)

namespace GameContextExtensions {

std::span<const GameContext> All();
std::span<const GameContext> None();
std::span<const GameContext> DefaultOnly();
std::span<const GameContext> AllExceptM2M();

// How the analytics call it, such as "EI".
std::string Abbreviate(GameContext context);

} // namespace GameContextExtensions
} // namespace vtl
