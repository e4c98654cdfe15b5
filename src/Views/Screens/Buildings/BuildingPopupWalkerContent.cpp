/*
 * Shows the walkers and vehicles of a building one at a time, with a tooltip that lists them
 * together. Show takes the reservations of a real building or makes some up for a mere kind,
 * starts at a random one and lets the picture swap if there are several. A click follows the agent
 * on the island if it can be found there, and otherwise toggles the tooltip. The list and the
 * current index are shared by the picture and the click, so both refer to the same walker.
 */
#include "Views/Screens/Buildings/BuildingPopupWalkerContent.h"

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/Collections/RandomProvider.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/UI/Popups/PopupViewModel.h"
#include "Views/World/Cameras/IslandCameraOperatorView.h"
#include "Views/World/Islands/IslandsManagerView.h"
#include "Views/World/Traffic/AgentView.h"

namespace vtl {

void BuildingPopupWalkerTooltip::Initialize(const RoadAgentReservations& walkers) {
    // The pictures are appended below, so those of an earlier call have to go first.
    Deinitialize();
    _titleText->SetLocalizedString(Localization::PluralKey("building_vehicles_tooltip_title", std::ssize(walkers)));
    for (const auto& walker : walkers) {
        _pictures.emplace_back(&Instantiate(*_walkerTemplate, *_walkers))->Initialize(walker->properties);
    }
}

void BuildingPopupWalkerTooltip::Deinitialize() {
    TooltipVisuals::Deinitialize();
    // Empties the member before the objects are destroyed, so the list doesn't hold pictures that
    // are gone.
    for (const auto& picture : std::exchange(_pictures, {})) {
        picture->GetObject().Destroy();
    }
}

void BuildingPopupWalkerContent::Initialize(Game& game, const PopupViewModel& views) {
    _game = &game;
    _views = &views;
}

void BuildingPopupWalkerContent::Show(const AnyBuilding* building, const AnyBuildingProperties& kind) {
    Hide();
    // A kind without a building has no reservations, so they are created from its properties to go
    // through the same code.
    _walkers = building ? building->GetReservations() : ListWalkers(kind);
    if (_walkers.empty()) {
        return;
    }
    GetObject().SetActive(true);
    _tooltip->Initialize(_walkers);
    // Starts at a random walker. The index is wrapped in ShowWalker, so it stays in range whatever
    // the upper bound of the range means.
    ShowWalker(std::size_t(EngineRandomProvider::GetInstance().Range(0, int(_walkers.size()))));
    if (_walkers.size() > 1) {
        _swappingContent->Play({this, &BuildingPopupWalkerContent::ShowNext});
    }
}

void BuildingPopupWalkerContent::Hide() {
    // Swapping stops before the list is cleared, because ShowWalker can't work on an empty one.
    _swappingContent->Stop();
    _tooltip->Deinitialize();
    _walkers.clear();
    GetObject().SetActive(false);
}

RoadAgentReservations BuildingPopupWalkerContent::ListWalkers(const AnyBuildingProperties& kind) const {
    RoadAgentReservations walkers;
    const auto add = [&](const auto& kinds) {
        for (const RoadAgentProperties* walker : kinds) {
            walkers.push_back(std::make_shared<RoadAgentReservation>(*walker));
        }
    };
    const auto& all = GetSection<WalkerPropertiesList>(*_game);
    // Walkers come first and trains after them, in one list.
    add(all.GetWalkerPropertiesListForBuilding(kind));
    add(all.GetTrainAgentPropertiesListForBuilding(kind));
    return walkers;
}

void BuildingPopupWalkerContent::ShowWalker(std::size_t index) {
    // Wraps around: with three walkers, index 3 shows the first again. The list must not be empty,
    // as the remainder by zero is undefined.
    _currentIndex = index % _walkers.size();
    _walkerImage->Initialize(_walkers[_currentIndex]->properties);
}

void BuildingPopupWalkerContent::OnClicked() {
    // The walker followed is the one in the picture at this moment.
    if (_walkers.empty() || !TryFollowRoadAgent(_walkers[_currentIndex]->roadAgent.get())) {
        _tooltip->GetTooltipDisplayHandler().ToggleVisibility();
    }
}

bool BuildingPopupWalkerContent::TryFollowRoadAgent(const IRoadAgent* agent) const {
    // A missing agent, island or view ends in the same null, so one test below covers the three.
    const BaseIslandView* island = agent ? _views->Get<IslandsManagerView>().GetCurrentIslandView() : nullptr;
    const AgentView* view = island ? island->FindAgentView(*agent) : nullptr;
    if (!view) {
        return false;
    }
    constexpr float Closest = IslandCameraOperatorView::MaxZoom;
    // Whatever can fail has been tested by now, so the popups stay open when there is nobody to
    // follow.
    _game->Get<PopupManager>().CloseAllPopups(false);
    // Both zoom limits get the same value, which brings the camera as close as it goes while it
    // follows.
    island->GetIslandCameraOperatorView().StartAnimation(
        CameraAnimationBuilder().SetZoom(Closest, Closest).SetFollowTarget(view->GetObject()), true);
    return true;
}

} // namespace vtl
