#pragma once

#include "Support/EventIslandPlayer.h"

namespace vtl {
struct Advice;
struct Wish;
} // namespace vtl

namespace tests {

// Comes as often, but does only what the game advises: at buildings that lack something, at bars that complain, to
// whoever wants more of a currency, and for idle cranes. All of it stands where the game proposes, and has a road when
// it asks for one.
class ObedientIslandPlayer : public EventIslandPlayer {
public:
    ObedientIslandPlayer(TestApplication& app, vtl::Game& game, vtl::EventIslandGround& ground,
                         vtl::CurrencyType wanted);

    void Act() override;

private:
    // Whether that led to anything.
    bool HelpBuildings();
    bool TryHelp(vtl::AnyBuilding& building);
    bool TryDrawRoadTo(const vtl::AnyBuilding& building) const;
    bool FollowBars();
    bool GetMore();
    bool Follow(vtl::Wish wish);
    bool Follow(const std::optional<vtl::Advice>& advice);

    std::optional<vtl::GridArea> FindLot(const vtl::AnyBuildingProperties& kind) const override;

    vtl::CurrencyType _wanted;
};

} // namespace tests
