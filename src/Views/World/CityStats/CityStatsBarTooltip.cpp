/*
 * Shows one explanation of a city figure at a time and offers a button that may lead to help. Show
 * stores the request; if the display is hidden it appears at once, otherwise the display is told
 * to hide and OnVisibilityChanged brings the request up afterwards.
 */
#include "Views/World/CityStats/CityStatsBarTooltip.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Views/World/CityStats/CityStatsResolver.h"

#include <utility>

namespace vtl {

void CityStatsBarTooltip::Initialize(Game& game, const ICityStats& stats, GameContext context) {
    _game = &game;
    _cityStats = &stats;
    _context = context;
    // Hides before subscribing, so this first hiding does not reach OnVisibilityChanged.
    ForceHide(true);
    _tooltipDisplayHandler->VisibilityStateChangedEvent.Subscribe(this, &CityStatsBarTooltip::OnVisibilityChanged);
}

void CityStatsBarTooltip::Show(CityStatsBarTooltipRequest request) {
    // A newer request replaces one still waiting, so quick taps end with the last one.
    _pendingRequest = std::move(request);
    if (_tooltipDisplayHandler->GetVisibilityState() == VisibilityStatus::Hidden) {
        ShowPendingRequest();
    } else {
        ForceHide(false);
    }
}

void CityStatsBarTooltip::OnVisibilityChanged(VisibilityStatus status) {
    if (status == VisibilityStatus::Hidden && GetObject().IsActiveInHierarchy()) {
        ShowPendingRequest();
    }
}

void CityStatsBarTooltip::ShowPendingRequest() {
    // A request held back by a tutorial stays pending until a later call shows or replaces it.
    if (!_pendingRequest || _game->Get<TutorialIntermediary>().HasActiveTutorial()) {
        return;
    }
    // Empties the pending request, otherwise the next hiding would bring the same tooltip back.
    const CityStatsBarTooltipRequest request = *std::exchange(_pendingRequest, std::nullopt);
    _title->GetObject().SetActive(!Localization::IsNullOrEmpty(request.title));
    _title->SetLocalizedString(request.title);
    _description->SetLocalizedString(request.description);
    _callToAction = request.callToAction;
    _buttonRoot->SetActive(_callToAction.has_value());
    _tooltipDisplayHandler->Show();
}

void CityStatsBarTooltip::OnCallToActionClicked() {
    // An empty result keeps the tooltip open.
    if (auto help = CityStatsResolver::TryResolveCityStatsWarning(*_game, *_cityStats, _context,
                                                                  _callToAction.value_or(BuildingType::None))) {
        _game->Get<GameAnimationQueue>().PlayAnimation(std::move(help));
        ForceHide(false);
    }
}

} // namespace vtl
