#pragma once

#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/EventIslands/Ground/EventIslandGround.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Support/Islands.h"

#include <memory>
#include <string>

namespace tests {

// The ground of the event in tests/data/event-island, in a running game but without an event around it. The player has
// 1000 of its cash and one of its cranes.
class SmallEventIsland : public vtl::IEventCurrenciesSource {
public:
    // The changes are further lines of its balance.
    SmallEventIsland(vtl::Game& game, vtl::GameContext mode, const std::string& changes = {});
    ~SmallEventIsland() override;

    static std::unique_ptr<vtl::EventIslandEventBaseProperties>
    ReadBalance(const vtl::Game& game, vtl::GameContext mode, const std::string& changes);
    // Makes the folder a content like the game's, in which this island is EventIsland01, and in which tunnels join the
    // pump and the dome on both sides along u.
    static std::string WriteContent(const std::string& folder);

    void Reload(); // from its save

    vtl::EventIsland& GetIsland() const { return ground->GetEventIsland(); }
    const vtl::EventIslandBuildingProperties& GetKind(std::string_view kind) const;
    // At its price and with its time. Null unless that works at once.
    vtl::AnyBuilding* Buy(std::string_view kind, vtl::GridIndex place) const;
    vtl::AnyBuilding& Build(std::string_view kind, vtl::GridIndex place) const; // for nothing, and finished
    void Lay(vtl::RoadType type, vtl::GridIndex from, vtl::GridIndex to) const; // None erases

    template <class T = vtl::AnyBuilding>
    T& At(vtl::GridIndex tile) const {
        return GetObjectAt<T>(GetIsland(), tile);
    }

    const std::string& GetIdentifier() const override { return _identifier; }
    bool IsAvailable() const override { return true; }
    const std::vector<vtl::CurrencyType>& GetCurrencyTypes() const override {
        return properties->props.eventCurrencies;
    }

    std::unique_ptr<vtl::EventIslandEventBaseProperties> properties;
    vtl::StorageDictionary storage;
    vtl::RoutineRunner runner{"SmallEventIsland"};
    std::unique_ptr<vtl::EventIslandGround> ground;

private:
    vtl::Game& _game;
    std::string _identifier = "Small";
};

} // namespace tests
