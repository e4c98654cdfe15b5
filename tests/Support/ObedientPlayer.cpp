/*
 * Plays whole days of a city by following the game's advice, and moves the clock itself. A visit
 * is a series of looks; each collects what is ready and then acts until nothing more can be done.
 * Advice ends in an upgrade, a purchase of land or a new building, and buildings go through the
 * popups that the game shows: the request raises one, the recorded answers yield it, and Confirm
 * finishes the builder behind it. The island that is open is shared by all these steps, so they
 * open the right one first.
 */
#include "Support/ObedientPlayer.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Cranes/CraneManager.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/ShowMe/Advice.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"
#include "Model/World/Tiles/ExpansionChest.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Model/World/Warehouse/BuildingWarehouseManager.h"
#include "Support/Mayor.h"

#include <algorithm>
#include <utility>

namespace tests {

using namespace vtl;

ObedientPlayer::ObedientPlayer(int luck)
    : _game({}, TestClock().utcNow, PlayedGame::Wallet::AsForPlayers),
      _popups(_game.Get<PopupManager>()) {
    // Each draw moves the random generator on by one, so players with different luck go on from
    // different points of its sequence.
    for (int i = 0; i < luck; ++i) {
        _game.app.application.GetRandom().GetValue();
    }
    const Mayor mayor(GetGame());
    mayor.Build("cottage", GridIndex{20, 30});
    mayor.DrawRoad({{21, 29}, {21, 30}});
}

void ObedientPlayer::PlayDay() {
    // Seven visits, two hours apart, take 50400 seconds, which leaves 36000 for the night.
    constexpr int VisitsADay = 7, SecondsFromVisitToVisit = 7200,
                  Night = 24 * 3600 - VisitsADay * SecondsFromVisitToVisit;
    for (int visit = 1; visit <= VisitsADay; ++visit) {
        Visit();
        // A visit itself has already used 5 * 120 = 600 seconds, so 6600 remain until the next
        // one, and 42600 after the last. The day thus adds up to 86400.
        _game.app.clock.Advance(SecondsFromVisitToVisit - LooksAVisit * SecondsALook +
                                (visit == VisitsADay ? Night : 0));
        // Lets the game take in the time that has passed before the next visit begins.
        _game.app.RunFrames(3);
    }
}

void ObedientPlayer::Visit() {
    for (int i = 0; i < LooksAVisit; ++i) {
        Collect();
        while (HelpBuildings() || FollowBars() || Follow(Advice::FindForCrane(GetGame(), GameContext::Default))) {
        }
        // Time passes in six frames of 20 seconds rather than in one leap. The length of a look
        // must stay a multiple of the frame, or a visit would last longer than PlayDay subtracts.
        for (int second = 0; second < SecondsALook; second += SecondsAFrame) {
            _game.app.clock.Advance(SecondsAFrame);
            _game.app.RunFrames();
        }
    }
}

void ObedientPlayer::Collect() {
    const Mayor mayor(GetGame());
    auto& islands = _game.Get<IslandsManager>();
    for (const auto& island : islands.GetIslands()) {
        if (!island->IsUnlocked()) {
            continue;
        }
        // Mayor collects on the open island only. The last unlocked island is therefore still open
        // afterwards.
        islands.OpenIsland(island.get());
        mayor.CollectAll();
        for (ExpansionBlock* block : island->GetExpansionManager().GetAllExpansionBlocks()) {
            if (block->IsUnlocked() && block->GetChest()) {
                block->GetChest()->EarnRewardWithPopup();
            }
        }
    }
    auto& levels = _game.Get<XPLevel>();
    // Rewards are taken one level at a time, so none is skipped when several were gained. With
    // level 5 and the last reward at 3, those for 4 and 5 follow.
    while (levels.GetLastRewardedLevel() < levels.GetLevel()) {
        levels.EarnLevelUpReward(levels.GetLastRewardedLevel() + 1);
    }
}

bool ObedientPlayer::HelpBuildings() {
    for (AnyBuilding* building : _game.Get<IslandsManager>().FindBuildings()) {
        if (!building->IsAvailableForInteraction() || building->HasRoad()) {
            continue;
        }
        // Both the road and the move work on the current island, while the buildings come from all
        // of them.
        _game.Get<IslandsManager>().OpenIsland(building->GetBaseIsland());
        if (IsWalledIn(*building)) {
            _game.Get<BuildingBuilderRequestProcessor>().RequestMove(*building);
            const GridIndex before = building->GetArea().index;
            const auto question = std::dynamic_pointer_cast<BuildConfirmPopupRequest>(_popups.answered.back());
            // A confirmed move may end where it began. Counting that as progress would make Visit
            // repeat it forever, so the index has to differ.
            if (question && Confirm(*question) && building->GetArea().index != before) {
                return true;
            }
        } else if (Mayor(GetGame()).TryDrawRoadTo(*building)) {
            return true;
        }
    }
    return false;
}

bool ObedientPlayer::FollowBars() {
    // Housing that is full asks for homes, and jobs that are all taken ask for commerce: a
    // population of 100 with housing for 100 counts, one of 99 doesn't. Happiness counts while it
    // is below the housing.
    const ICityStats& city = _game.Get<GameState>();
    const std::pair<bool, BuildingType> bars[] = {
        {city.GetPopulation() >= city.GetHousing(), BuildingType::Residential},
        {city.GetEmployees() >= city.GetJobs(), BuildingType::Commercial},
        {city.GetHappiness() < city.GetHousing(), BuildingType::Community},
    };
    return std::ranges::any_of(bars, [&](const auto& bar) {
        const auto need = CityNeed::Find(GetGame(), city, GameContext::Default, bar.second);
        return bar.first && need.remedy == CityRemedy::Build && Follow(Wish::ForMore(need.type));
    });
}

bool ObedientPlayer::Follow(const Wish& wish) {
    return Follow(Advice::Find(GetGame(), GameContext::Default, wish));
}

bool ObedientPlayer::Follow(const std::optional<Advice>& advice) {
    // Advice without a valid price passes here, and the methods below check the costs that they
    // know themselves.
    if (!advice || (advice->price.IsValid() && !CanPay(advice->price))) {
        return false;
    }
    if (advice->building) {
        return WorkOn(*advice->building);
    }
    if (advice->land) {
        return Buy(*advice->land);
    }
    if (advice->stored) {
        return Place(
            std::make_shared<WarehouseBuildingBuilderRequest>(_game.Get<BuildingWarehouseManager>(), advice->stored));
    }
    // What is left must be a kind to build, as it is dereferenced without a check.
    return Place(std::make_shared<ShopBuildingBuilderRequest>(*advice->kind, BuildingImageData(), advice->price,
                                                              advice->kind->constructionDurationSeconds, false));
}

// Needs a free crane as well as the money. The answer is read back from the building, so an
// upgrade that didn't start isn't taken for progress.
bool ObedientPlayer::WorkOn(AnyBuilding& building) {
    if (!building.CanUpgrade() || !CanPay(building.GetTimedUpgradeCost()) ||
        _game.Get<CraneManager>().GetAvailableCraneCount() == 0) {
        return false;
    }
    building.StartUpgrade(building.GetTimedUpgradeCost(), false);
    return building.IsUpgrading();
}

bool ObedientPlayer::Buy(ExpansionBlock& land) {
    const Currency price = land.GetCosts().normalCost;
    if (!land.IsPlayerUnlockable() || !CanPay(price)) {
        return false;
    }
    land.TryPurchase(price);
    return true;
}

// Perhaps on another island, if the game says that this one is full.
bool ObedientPlayer::Place(const std::shared_ptr<BuildingBuilderRequest>& request) {
    if (_game.Get<CraneManager>().GetAvailableCraneCount() == 0) {
        return false;
    }
    _game.Get<BuildingBuilderRequestProcessor>().RequestBuildingBuilder(request, true);
    // A generic popup in place of the question means that there is no room here. Its left button
    // queues an animation that leads to another island; it is taken from the queue and carried out
    // by hand, with that island opened before its action runs.
    if (const auto full = std::dynamic_pointer_cast<GenericPopupRequest>(_popups.answered.back())) {
        full->GetLeftButton()->action();
        const auto way = _game.Get<GameAnimationQueue>().TakePendingAnimationBuilder()(GetGame());
        _game.Get<IslandsManager>().OpenIsland(way->island.Get());
        way->action();
    }
    // Read again, because the action may have raised the question on the other island.
    const auto question = std::dynamic_pointer_cast<BuildConfirmPopupRequest>(_popups.answered.back());
    return question && Confirm(*question);
}

// Serves new buildings and moves alike. The island of the builder must be open, since the land is
// looked up on the current one.
bool ObedientPlayer::Confirm(const BuildConfirmPopupRequest& question) {
    BuildingBuilder& builder = question.GetBuildingBuilder();
    // Each builder has its own entry, which starts as Invalid. It is a reference into the map, so
    // the assignment below is what the next call starts from.
    GridIndex& lastPlace = _lastPlaces.try_emplace(&builder, GridIndex::Invalid).first->second;
    question.StartBuilder(lastPlace);
    // A copy, as it is still needed after the builder has been closed.
    const GridArea lot = builder.GetBuildingPreview()->GetArea();
    const auto& land = _game.Get<IslandsManager>().GetCurrentIsland()->GetExpansionManager();
    for (const GridIndex tile : lot.GetIndices()) {
        // Once a block is bought its other tiles count as unlocked, so it is paid for once. If one
        // can't be bought, the rest is left alone and the builder decides about the lot.
        if (!land.IsIndexUnlocked(tile) && !Buy(*land.GetBlock(tile))) {
            break;
        }
    }
    bool isPlaced = false;
    builder.FinishProcess([&](const AnyBuilding* building) { isPlaced = building; });
    // Closes whatever FinishProcess left open. Without a building from the callback by then, the
    // answer is false and the old place is kept.
    builder.CancelProcess(false);
    if (isPlaced) {
        lastPlace = lot.index;
    }
    return isPlaced;
}

// Prices in Gold are turned down whatever the balance is, so advice that costs Gold isn't
// followed.
bool ObedientPlayer::CanPay(const Currency& price) const {
    return !price.IsMatchingName(CurrencyType::Gold) && _game.Get<Balance>().CanAfford(price);
}

} // namespace tests
