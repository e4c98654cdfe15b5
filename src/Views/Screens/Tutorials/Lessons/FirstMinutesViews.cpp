/*
 * Shows the short lessons of the first minutes: a welcome, finishing a construction, the cranes
 * and the city's bars. Most steps only pair a text with a highlight or pointer, chosen by the
 * tutorial's state. The last lesson ends by moving the camera to a building.
 */
#include "Views/Screens/Tutorials/Lessons/FirstMinutesViews.h"

#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Views/World/CityStats/CityStatsBar.h"
#include "Views/World/HUD/CraneBarView.h"
#include "Views/World/Islands/BaseIslandView.h"

namespace vtl {

void StartTutorialView::ShowState() {
    switch (GetState()) {
    case State::WelcomeText:
        return Announce(Text("tutorial.welcome_to_island"));
    case State::IntroductionText:
        return Announce(Text("tutorial_introduction", LocalizationCache::Jane()));
    default:
        return Announce(Text("tutorial.build_city_and_flourish"));
    }
}

void FinishConstructionTutorialView::ShowState() {
    // Other states show nothing at all.
    if (GetState() == State::TapBuilding) {
        Say(Text("tutorial_finish_construction_text"));
        PointTo(*GetTutorial().GetBuilding());
    }
}

void CranesTutorialView::ShowState() {
    Highlight(RectOf(GetHUD().Get<CraneBarView>()));
    // Both texts share the highlight above; only the limit text carries a number, the tutorial's
    // crane count.
    Explain(GetState() == State::LimitText
                ? Text("tutorial_vtl6_cranes_limit", Localization::Integer(GetTutorial().GetCraneCount()))
                : Text("tutorial_vtl6_cranes_hire"));
}

void CityStatsBarsTutorialView::ShowState() {
    if (GetState() == State::BarsText) {
        Highlight(GetHUD().Get<CityStatsBarsGroup>().GetAllBarsMask());
        Explain(Text("tutorial_vtl6_rcc_watch_bars"));
    } else {
        ShowTown();
        Announce(Text("tutorial_arena_good_luck"));
    }
}

// The camera leaves it clear of the bars, so that its first money is seen.
void CityStatsBarsTutorialView::ShowTown() {
    const auto buildings = GetIslandView().GetIsland()->GetGridObjectCollection().FindBuildings<AnyBuilding>();
    // Calling back() on an empty list is undefined, so without buildings the camera stays put and
    // the closing text still follows.
    if (!buildings.empty()) {
        ScrollTo(buildings.back()->GetArea(), CenterZoom);
    }
}

} // namespace vtl
