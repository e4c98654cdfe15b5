/*
 * Reads an event's properties from the content, builds a ground on them in the given game, and
 * offers the event's currencies to that game's balance for as long as the object lives. The game
 * must outlive it, because the destructor still uses the balance.
 */
#include "Support/ServedEventIsland.h"

#include "Definitions/Properties/Properties.h"
#include "Engine/Platform/Content.h"
#include "Engine/Scene/Application.h"
#include "Model/Core/Game/Game.h"
#include "Storage/Properties/PropertiesFileParser.h"

#include <fmt/format.h>

namespace tests {

ServedEventIsland::ServedEventIsland(vtl::Game& game, std::string_view name, vtl::GameContext mode)
    : properties(*vtl::PropertiesFileParser::ParsePropertyFileFormat(
                     engine::Application::Get().GetContent().Read(fmt::format("server/events/{}.txt", name))),
                 game.Get<vtl::Properties>(), vtl::GetEventIslandEventProps(mode)),
      ground({}, properties, runner, vtl::EventIslandGround::Dependencies::Of(game)),
      _balance(game.Get<vtl::Balance>()),
      _name(name) {
    _balance.RegisterEventCurrenciesSource(*this);
}

ServedEventIsland::~ServedEventIsland() {
    // The ground is released while the balance still knows its currencies.
    ground.Release();
    _balance.DeregisterEventCurrenciesSource(*this);
}

} // namespace tests
