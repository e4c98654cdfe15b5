#pragma once

#include "Foundation/Grid/GridIndex.h"
#include "Support/PlayedGame.h"

#include <map>
#include <memory>
#include <optional>

namespace vtl {
class AnyBuilding;
class BuildConfirmPopupRequest;
class BuildingBuilder;
class BuildingBuilderRequest;
class ExpansionBlock;
struct Advice;
struct Wish;
} // namespace vtl

namespace tests {

// Plays the city without a screen, on seven visits a day, and does only what the game advises. All of it stands where
// the game proposes, on land that is bought first if need be, and gets the shortest road when it asks for one. What no
// road can reach they move, if the game says so.
class ObedientPlayer {
public:
    explicit ObedientPlayer(int luck); // in a new city, as it is after the first lesson

    void PlayDay();
    vtl::Game& GetGame() const { return *_game.model->GetGame(); }

private:
    static constexpr int LooksAVisit = 5, SecondsALook = 120, SecondsAFrame = 20;

    void Visit();
    void Collect();
    // Whether that led to anything.
    bool HelpBuildings();
    bool FollowBars();
    bool Follow(const vtl::Wish& wish);
    bool Follow(const std::optional<vtl::Advice>& advice);
    bool WorkOn(vtl::AnyBuilding& building);
    bool Buy(vtl::ExpansionBlock& land);
    bool Place(const std::shared_ptr<vtl::BuildingBuilderRequest>& request);
    bool Confirm(const vtl::BuildConfirmPopupRequest& question);
    bool CanPay(const vtl::Currency& price) const;

    PlayedGame _game;
    PopupAnswer _popups;
    std::map<const vtl::BuildingBuilder*, vtl::GridIndex> _lastPlaces; // where the camera still is
};

} // namespace tests
