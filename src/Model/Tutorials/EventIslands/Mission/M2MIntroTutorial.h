/*
 * Guides the player through two chains of states: building a power generator, then laying two
 * tunnels that connect the oxygen generator and another building. Popups, buildings added or
 * removed on the island and the road builder's process move the state on, besides dismissed texts.
 * The current state in turn decides what the player may tap, cancel, apply or quit. The cached
 * data names the tiles of both tunnels, and the generator is held by a reference that may be
 * empty.
 */
#pragma once

#include "Model/Tutorials/EventIslands/EventIslandTutorial.h"
#include "Model/Tutorials/EventIslands/Mission/CachedM2MIntroTutorialData.h"

#include <optional>

namespace vtl {

class BuildingPreview;
class RoadBuilderProcess;

// The order carries meaning: CanQuit compares states with >=, so a new state must go on the right
// side of PowerGeneratorOpenedText. LandedText lies before it and cannot be quit,
// ConnectOxygenGeneratorText lies after it and can.
ENUM(M2MIntroTutorialState, None, LandedText, RestartText, PowerGeneratorOpenShop, PowerGeneratorSelectTab,
     PowerGeneratorSelectBuilding, PowerGeneratorConfirmBuilding, PowerGeneratorConfirmBuild,
     PowerGeneratorWaitForConstruction, PowerGeneratorTapBuilding, PowerGeneratorOpenedText,
     OxygenGeneratorUpAndRunningText, ConnectOxygenGeneratorText, ConnectOxygenGeneratorOpenRoadsPopup,
     ConnectOxygenGeneratorBuildTunnel, ConnectOxygenGeneratorApplyTunnels, ConnectOxygenGeneratorTunnelsAppliedText,
     ConnectOtherBuildingMissingText, ConnectOtherBuildingPassthroughText, ConnectOtherBuildingOpenRoadsPopup,
     ConnectOtherBuildingBuildTunnel, ConnectOtherBuildingApplyTunnels, ConnectOtherBuildingTunnelsAppliedText,
     OutroText1, OutroText2, OutroText3, OutroText4)

// After the landing: the player gives the abandoned base power, and then air through two tunnels. It resumes with what
// is still to do.
class M2MIntroTutorial : public StateTutorial<M2MIntroTutorialState, EventIslandTutorial> {
public:
    static constexpr int BuildDuration = 3; // seconds

    explicit M2MIntroTutorial(const TutorialSetup& setup) : StateTutorial(setup, GameContext::MissionToMarsEvent) {}

    // Throws std::bad_optional_access while _data is empty. The reference points into _data, so
    // don't keep it beyond the run.
    const CachedM2MIntroTutorialData& GetCachedTutorialData() const { return _data.value(); } // while it runs
    AnyBuilding* GetPowerGeneratorBuilding() const { return _powerGenerator.Get(); }          // may be null
    std::optional<GridIndex> GetNextTunnelIndex() const; // the first without a draft, while one is drawn
    bool IsDrawing() const;
    bool IsApplying() const;

    // The player cannot quit before the power generator has been opened; the tunnels and the outro
    // may be skipped.
    bool CanQuit() const override { return GetCurrentState() >= TutorialState::PowerGeneratorOpenedText; }
    void TextDismissed() override;
    void ShopPopupTabOpened(bool isCorrectTab);

    bool CanInteractWithGrid() const override { return true; }
    bool CanInteractWithBuilding(IGridObject& object) const override;
    bool CanInteractWithIndex(GridIndex tile, RoadType type) const override;
    bool CanCancelChanges() const override { return !IsDrawing(); }
    bool CanApplyChanges() const override { return IsApplying(); }

protected:
    bool HasMetHardStartRequirements() override;
    void OnIslandOpened(BuildableIsland& island) override;
    void OnBegin() override;
    void OnPopupOpened(const PopupRequest& request) override;
    void OnPopupClosed(const PopupRequest& request) override;
    // Lets go of the building, so GetPowerGeneratorBuilding returns null until a generator is
    // followed again.
    void OnDeinitialized() override { _powerGenerator = nullptr; }

private:
    // One of the two tunnels, with the states in which it is laid.
    struct TunnelLesson {
        // A pointer to member: it picks one of the tunnels inside a CachedM2MIntroTutorialData and
        // holds no tiles itself. It has to be applied to the data, as in _data.value().*tiles.
        CachedM2MIntroTutorialData::Tunnel CachedM2MIntroTutorialData::* tiles;
        TutorialState open, draw, apply, applied;
    };

    bool IsBuyingPower() const;
    bool IsPowerGenerator(const AnyBuildingProperties& kind) const;
    void OnStartBuilding(BuildingPreview& preview) const;
    void OnBuildingAdded(AnyBuilding& building);
    void OnBuildingRemoved(const AnyBuilding& building);
    void FollowPowerGenerator(AnyBuilding& generator, TutorialState whenDone);
    void DetermineTutorialState(TutorialState whenDone);

    const TunnelLesson* FindTunnelLesson() const; // null in all other states
    RoadBuilderProcess* GetProcess() const;
    void FollowProcess(RoadBuilderProcess& process);
    void UpdateTunnelState();
    bool HasBuiltAllTunnels(const CachedM2MIntroTutorialData::Tunnel& tiles) const;

    std::optional<CachedM2MIntroTutorialData> _data;
    engine::Ref<AnyBuilding> _powerGenerator;
};

} // namespace vtl
