/*
 * Shows three lessons about buildings: upgrading one, converting currency in its popup, and
 * comparing two that look alike. Each ShowState turns the tutorial's current state into a
 * highlight or pointer with a text, while CanShowState holds a state back until its screen is
 * there. The states that use BuildingPopup dereference FindTopPopup unchecked, so both methods
 * must agree on which states need it.
 */
#include "Views/Screens/Tutorials/Lessons/BuildingLessonViews.h"

#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/Screens/Buildings/BuildingPopup.h"
#include "Views/Screens/Buildings/BuildingPopupConversions.h"
#include "Views/World/CityStats/CityStatsBar.h"

namespace vtl {

bool UpgradeBuildingTutorialView::CanShowState() const {
    // Relies on the order of the enum: states before UpgradeBuilding need the bare island,
    // UpgradeBuilding needs the popup, and later ones may show on either.
    return (GetState() != State::UpgradeBuilding && IsOnIslandWithoutPopup()) ||
           (GetState() >= State::UpgradeBuilding && IsOnIslandWith<BuildingPopup>());
}

void UpgradeBuildingTutorialView::ShowState() {
    switch (GetState()) {
    case State::WelcomeText:
        return Announce(Text("hey_its_me_again"));
    case State::HappinessText:
        Highlight(GetHUD().Get<CityStatsBarsGroup>().GetHappinessBarMask());
        return Explain(Text("tutorial_vtl6_upgrade_happiness_below_100"));
    case State::BuildOrUpgradeText:
        return Announce(Text("tutorial_vtl6_upgrade_increase_happiness"));
    case State::OpenBuilding:
        PointTo(*GetTutorial().GetBuilding());
        return Say(Text("tutorial_upgrade_building_lets_upgrade"));
    case State::UpgradeBuilding:
        PointTo(FindTopPopup<BuildingPopup>()->GetUpgradeButtonsTutorialMask());
        HintFromBelow(FindTopPopup<BuildingPopup>()->GetTimedButtonTutorialMask());
        return Explain(Text("tutorial_upgrade_building_pay"));
    // Touches no popup, because the reward text may come with the popup still open or already
    // closed.
    default:
        return Announce(Text("tutorial_upgrade_building_reward"));
    }
}

bool CurrencyConversionTutorialView::CanShowState() const {
    return GetState() == State::ShowButtons ? IsOnIslandWith<BuildingPopup>() : IsOnIslandWithoutPopup();
}

void CurrencyConversionTutorialView::ShowState() {
    switch (GetState()) {
    case State::IntroText:
        return Announce(Text("tutorial_currency_conversion_unlocked"));
    case State::OpenBuilding:
        PointTo(*GetTutorial().GetBuilding());
        return Say(Text("tutorial_currency_conversion_click_building"));
    // Must be reached with ShowButtons only, the one state for which CanShowState asks for the
    // popup used here.
    default:
        Highlight(FindTopPopup<BuildingPopup>()->GetCurrencyConversionsContent().GetCurrencyConversionsTutorialMask());
        return Explain(Text("tutorial_currency_conversion_popup_explanation"));
    }
}

void BuildingVariationsTutorialView::ShowState() {
    const AnyBuilding *a = GetTutorial().GetBuildingA(), *b = GetTutorial().GetBuildingB();
    switch (GetState()) {
    case State::FoundNewFeature:
        return Explain(Text("tutorial_vtl6_variations_found_new_feature", LocalizationCache::GameTitle()));
    case State::LooksIdentical:
        return ExplainBuilding(b, CenterZoom, Text("tutorial_vtl6_variations_building_looks_identical"));
    case State::ButItsNot: // said with the next
        // Shows nothing and reports the text as dismissed at once, as if the player had done it.
        return GetTutorial().TextDismissed();
    case State::TakeACloserLook:
        return ExplainBuilding(b, MaxZoom, Text("tutorial_vtl6_variations_take_a_closer_look"));
    case State::NowCompare:
        return ExplainBuilding(a, MaxZoom, Text("tutorial_vtl6_variations_now_compare"));
    case State::SpotTheDifferences: // asked with that
        return GetTutorial().TextDismissed();
    case State::MultipleVariations:
        return Announce(Text("tutorial_vtl6_variations_buildings_have_multiple_variations"));
    default:
        return Announce(Text("tutorial_vtl6_variations_discover_them_all"));
    }
}

// A null building only costs the highlight and makes zoom irrelevant; the text is still shown, so
// the lesson goes on.
void BuildingVariationsTutorialView::ExplainBuilding(const AnyBuilding* building, float zoom, const SpokenText& text) {
    if (building) {
        Highlight(*building, zoom);
    }
    Explain(text);
}

} // namespace vtl
