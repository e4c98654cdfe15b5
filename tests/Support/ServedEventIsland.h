#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/EventIslands/Ground/EventIslandGround.h"

#include <string>
#include <string_view>

namespace tests {

// The ground of one of the events in content/server/events, in a running game but without an event around it.
class ServedEventIsland : public vtl::IEventCurrenciesSource {
public:
    ServedEventIsland(vtl::Game& game, std::string_view name, vtl::GameContext mode);
    ~ServedEventIsland() override;

    const std::string& GetIdentifier() const override { return _name; }
    bool IsAvailable() const override { return true; }
    const std::vector<vtl::CurrencyType>& GetCurrencyTypes() const override { return properties.props.eventCurrencies; }

    vtl::EventIslandEventBaseProperties properties;
    vtl::RoutineRunner runner{"ServedEventIsland"};
    vtl::EventIslandGround ground;

private:
    vtl::Balance& _balance;
    std::string _name;
};

} // namespace tests
