/*
 * Teaches the player to power an abandoned base and to join its buildings with two tunnels. The
 * start check caches the base, OnBegin enters at the step that fits what is already built, and
 * island events then drive the state. Buying follows the shop's popups, construction follows the
 * state of the generator, and each tunnel's step is worked out anew by UpdateTunnelState from the
 * road process, its drafts and the finished roads. Texts move on only outside those three parts.
 */
#include "Model/Tutorials/EventIslands/Mission/M2MIntroTutorial.h"

#include "Definitions/EventIslands/EventIslandBuildingProperties.h"
#include "Model/EventIslands/Events/EventIslandPopupRequests.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Model/World/Roads/Road.h"
#include "Model/World/Roads/RoadBuilder.h"
#include "Model/World/Roads/RoadBuilderProcess.h"

#include <algorithm>

namespace vtl {

bool M2MIntroTutorial::HasMetHardStartRequirements() {
    if (!EventIslandTutorial::HasMetHardStartRequirements()) {
        return false;
    }
    // Taken anew at each attempt, and relied on by the handlers below. A generator bought during
    // the lesson isn't entered in it but kept in _powerGenerator.
    _data = CachedM2MIntroTutorialData::TryCacheTutorialData(*GetIslandEvent());
    return _data.has_value();
}

void M2MIntroTutorial::OnIslandOpened(BuildableIsland& island) {
    _whileOnIsland.Add(island.GetBuildingBuilder().StartBuildingEvent,
                       [this](const auto& preview, bool) { OnStartBuilding(*preview); });
    _whileOnIsland.Add(island.BuildingAddedEvent, [this](AnyBuilding& added, IslandId) { OnBuildingAdded(added); });
    _whileOnIsland.Add(island.BuildingRemovedEvent, [this](AnyBuilding& gone, IslandId) { OnBuildingRemoved(gone); });
    _whileOnIsland.Add(island.GetRoadBuilder().ProcessStartedEvent,
                       [this](const auto& process) { FollowProcess(*process); });
    // When a process ends, its drafts may have been built or dropped, so the grid decides which
    // step comes next.
    _whileOnIsland.AddPlain(island.GetRoadBuilder().ProcessEndedEvent, [this] { UpdateTunnelState(); });
}

void M2MIntroTutorial::OnBegin() {
    using enum M2MIntroTutorialState;
    const CachedM2MIntroTutorialData& base = GetCachedTutorialData();
    // The player may have done part of this before. A generator without either tunnel is followed,
    // as it may still be under construction; one that is finished leads straight to
    // OxygenGeneratorUpAndRunningText.
    if (!base.powerGeneratorBuilding) {
        SetCurrentState(LandedText);
    } else if (HasBuiltAllTunnels(base.otherBuildingTunnelIndices)) {
        SetCurrentState(OutroText1);
    } else if (HasBuiltAllTunnels(base.oxygenGeneratorTunnelIndices)) {
        SetCurrentState(ConnectOtherBuildingMissingText);
    } else {
        FollowPowerGenerator(*base.powerGeneratorBuilding, OxygenGeneratorUpAndRunningText);
    }
}

void M2MIntroTutorial::TextDismissed() {
    using enum M2MIntroTutorialState;
    // In these steps the player has to act, so dismissing a text must not carry the lesson past
    // them.
    if (!IsBetween(PowerGeneratorOpenShop, PowerGeneratorTapBuilding) && !FindTunnelLesson()) {
        AdvanceOrFinishAfter(OutroText4);
        // The new state may open a tunnel's lesson whose work is already under way or done, and
        // this moves it on at once.
        UpdateTunnelState();
    }
}

bool M2MIntroTutorial::IsBuyingPower() const {
    return IsBetween(TutorialState::PowerGeneratorOpenShop, TutorialState::PowerGeneratorConfirmBuild);
}

bool M2MIntroTutorial::IsPowerGenerator(const AnyBuildingProperties& kind) const {
    return &kind == GetCachedTutorialData().powerGeneratorBuildingProperties;
}

void M2MIntroTutorial::ShopPopupTabOpened(bool isCorrectTab) {
    using enum M2MIntroTutorialState;
    const TutorialState state = isCorrectTab ? PowerGeneratorSelectBuilding : PowerGeneratorSelectTab;
    // Once a building has been picked, tabs no longer matter. A repeated report of the same tab
    // doesn't set the state again.
    if (IsBetween(PowerGeneratorOpenShop, PowerGeneratorSelectBuilding) && !IsIn(state)) {
        SetCurrentState(state);
    }
}

void M2MIntroTutorial::OnPopupOpened(const PopupRequest& request) {
    const auto* purchase = dynamic_cast<const PurchaseBuildingPopupRequest*>(&request);
    const auto* placing = dynamic_cast<const BuildConfirmPopupRequest*>(&request);
    // The state is set directly instead of advanced, because the player may skip a hint, for
    // example by finding the generator without being shown its tab.
    if (!IsBuyingPower()) {
        return;
    }
    if (purchase && IsPowerGenerator(purchase->GetBuildingProperties())) {
        SetCurrentState(TutorialState::PowerGeneratorConfirmBuilding);
    } else if (placing && IsPowerGenerator(placing->GetBuildingBuilderRequest()->GetBuildingProperties())) {
        SetCurrentState(TutorialState::PowerGeneratorConfirmBuild);
    }
}

void M2MIntroTutorial::OnPopupClosed(const PopupRequest& request) {
    using enum M2MIntroTutorialState;
    // PowerGeneratorConfirmBuild is outside this range, so the shop may close while the generator
    // is being placed without sending the player back.
    const bool hasLeftShop = IsBetween(PowerGeneratorSelectTab, PowerGeneratorConfirmBuilding) &&
                             IsRequest<EventIslandShopPopupRequest>(request);
    // If the generator has been added by the time its confirmation closes, the state has already
    // moved on and nothing is undone.
    if (hasLeftShop || (IsIn(PowerGeneratorConfirmBuild) && IsRequest<BuildConfirmPopupRequest>(request))) {
        SetCurrentState(PowerGeneratorOpenShop);
    } else if (IsIn(PowerGeneratorConfirmBuilding) && IsRequest<BuildingPopupRequest>(request)) {
        SetCurrentState(PowerGeneratorSelectBuilding);
    }
}

void M2MIntroTutorial::OnStartBuilding(BuildingPreview& preview) const {
    const CachedM2MIntroTutorialData& base = GetCachedTutorialData();
    if (IsBuyingPower() && IsPowerGenerator(preview.GetBuildingProperties())) {
        // The condition holds its own copy of the base, so it doesn't depend on how long this
        // tutorial or its data lives. It is the same test by which the suggested place was found.
        preview.SetTutorialPlacementCondition(
            [base](const BuildingPreview& placed) { return base.CanPlacePowerGenerator(placed.GetArea()); });
        // Without a generator the data exists only if a place was found, so the preview gets a
        // valid start.
        preview.MoveTo(base.powerGeneratorPlace, preview.IsFlipped());
    }
}

void M2MIntroTutorial::OnBuildingAdded(AnyBuilding& building) {
    if (IsIn(TutorialState::PowerGeneratorConfirmBuild) && IsPowerGenerator(building.GetBuildingProperties())) {
        // A building that skips construction has no duration to shorten, and following it then
        // leads directly to PowerGeneratorOpenedText.
        if (building.GetState() == BuildingState::Constructing) {
            building.OverrideConstructionDuration(BuildDuration);
        }
        FollowPowerGenerator(building, TutorialState::PowerGeneratorOpenedText);
    }
}

void M2MIntroTutorial::OnBuildingRemoved(const AnyBuilding& building) {
    const CachedM2MIntroTutorialData& base = GetCachedTutorialData();
    // Any of these may be null, but the address of the removed building never is, so empty entries
    // can't match. The generator appears twice: the one cached at the start and the one being
    // followed.
    const auto needed = {base.oxygenGeneratorBuilding.Get(), base.oxygenPassthroughBuilding.Get(),
                         base.otherBuilding.Get(), base.powerGeneratorBuilding.Get(), _powerGenerator.Get()};
    if (std::ranges::count(needed, &building) > 0) {
        // The cached tunnels would lead to a building that is gone, so the lesson can't go on.
        Finish();
    }
}

void M2MIntroTutorial::FollowPowerGenerator(AnyBuilding& generator, TutorialState whenDone) {
    using enum M2MIntroTutorialState;
    _powerGenerator = &generator;
    _whileRunning.AddPlain(generator.StateChangedEvent, [this] {
        // Later changes of the generator's state, after its part of the lesson, must not pull the
        // player back.
        if (IsBetween(PowerGeneratorWaitForConstruction, PowerGeneratorTapBuilding)) {
            DetermineTutorialState(PowerGeneratorOpenedText);
        }
    });
    // The given state applies only if the generator is finished at this moment. If it is still
    // under construction, the handler above later leads to PowerGeneratorOpenedText instead.
    DetermineTutorialState(whenDone);
}

void M2MIntroTutorial::DetermineTutorialState(TutorialState whenDone) {
    switch (_powerGenerator->GetState()) {
    case BuildingState::Constructing:
        return SetCurrentState(TutorialState::PowerGeneratorWaitForConstruction);
    case BuildingState::WaitingForConstructionFinish:
        return SetCurrentState(TutorialState::PowerGeneratorTapBuilding);
    default:
        return SetCurrentState(whenDone);
    }
}

bool M2MIntroTutorial::CanInteractWithBuilding(IGridObject& object) const {
    return &object == _powerGenerator.Get() &&
           IsBetween(TutorialState::PowerGeneratorWaitForConstruction, TutorialState::PowerGeneratorTapBuilding);
}

const M2MIntroTutorial::TunnelLesson* M2MIntroTutorial::FindTunnelLesson() const {
    using enum M2MIntroTutorialState;
    // Both tunnels are taught by the same steps, so each entry names its tiles and its four
    // states. The table is static, which keeps the returned pointer valid.
    static constexpr TunnelLesson Lessons[] = {
        {&CachedM2MIntroTutorialData::oxygenGeneratorTunnelIndices, ConnectOxygenGeneratorOpenRoadsPopup,
         ConnectOxygenGeneratorBuildTunnel, ConnectOxygenGeneratorApplyTunnels,
         ConnectOxygenGeneratorTunnelsAppliedText},
        {&CachedM2MIntroTutorialData::otherBuildingTunnelIndices, ConnectOtherBuildingOpenRoadsPopup,
         ConnectOtherBuildingBuildTunnel, ConnectOtherBuildingApplyTunnels, ConnectOtherBuildingTunnelsAppliedText}};
    const auto* found =
        std::ranges::find_if(Lessons, [this](const auto& lesson) { return IsBetween(lesson.open, lesson.apply); });
    return found == std::end(Lessons) ? nullptr : found;
}

bool M2MIntroTutorial::IsDrawing() const {
    // True while applying too, since drafts can still be changed then.
    return FindTunnelLesson() && !IsIn(FindTunnelLesson()->open);
}

bool M2MIntroTutorial::IsApplying() const {
    return FindTunnelLesson() && IsIn(FindTunnelLesson()->apply);
}

RoadBuilderProcess* M2MIntroTutorial::GetProcess() const {
    // Null while no roads are being built.
    return GetIslandEvent()->GetEventIsland().GetRoadBuilder().GetCurrentProcess().get();
}

// A tile that has its tunnel already has a draft as soon as it is asked for one.
std::optional<GridIndex> M2MIntroTutorial::GetNextTunnelIndex() const {
    if (const TunnelLesson* lesson = FindTunnelLesson(); lesson && GetProcess()) {
        // The first gap in the tunnel's order counts: with drafts on the first and third tiles,
        // the second is next. Nothing is returned once all have drafts.
        for (const GridIndex tile : GetCachedTutorialData().*lesson->tiles) {
            if (!GetProcess()->GetRoadPreview(tile)) {
                return tile;
            }
        }
    }
    return std::nullopt;
}

bool M2MIntroTutorial::CanInteractWithIndex(GridIndex tile, RoadType type) const {
    // An empty optional equals no tile, so outside a lesson, or with the tunnel fully drafted, no
    // tile is accepted.
    return type == RoadType::Tunnel && tile == GetNextTunnelIndex();
}

void M2MIntroTutorial::FollowProcess(RoadBuilderProcess& process) {
    _whileOnIsland.AddPlain(process.RoadPreviewAddedEvent, [this] { UpdateTunnelState(); });
    _whileOnIsland.AddPlain(process.RoadPreviewRemovedEvent, [this] { UpdateTunnelState(); });
    // The process may already hold drafts that were added before these subscriptions.
    UpdateTunnelState();
}

void M2MIntroTutorial::UpdateTunnelState() {
    const TunnelLesson* lesson = FindTunnelLesson();
    if (!lesson) {
        return;
    }
    const CachedM2MIntroTutorialData& base = GetCachedTutorialData();
    // An open process goes before the finished roads: removing a draft leads back from applying to
    // drawing. Without a process, an unfinished tunnel means that the roads popup has to be opened
    // again.
    if (GetProcess()) {
        SetCurrentState(GetNextTunnelIndex() ? lesson->draw : lesson->apply);
    } else if (!HasBuiltAllTunnels(base.*lesson->tiles)) {
        SetCurrentState(lesson->open);
    } else if (lesson->applied < TutorialState::ConnectOtherBuildingMissingText &&
               HasBuiltAllTunnels(base.otherBuildingTunnelIndices)) {
        SetCurrentState(TutorialState::OutroText1);
    } else {
        SetCurrentState(lesson->applied);
    }
}

bool M2MIntroTutorial::HasBuiltAllTunnels(const CachedM2MIntroTutorialData::Tunnel& tiles) const {
    const IsometricGrid& grid = GetIslandEvent()->GetEventIsland().GetIsometricGrid();
    // A road of another type on a tile doesn't count as a tunnel. An empty list counts as built.
    return std::ranges::all_of(tiles, [&](GridIndex tile) {
        const auto* road = grid.GetGridObject<Road>(tile);
        return road && road->GetRoadType() == RoadType::Tunnel;
    });
}

} // namespace vtl
