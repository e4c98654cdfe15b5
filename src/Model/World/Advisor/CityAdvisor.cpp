/*
 * Looks at the state of the city and turns its most urgent problem into a popup with advice.
 * GenerateAdvice checks in a fixed order: buildings in need, happiness, land, jobs, homes, and
 * then whether more people could be attracted. The first check that applies picks an Advise
 * method, which fills the request of a CityAdvisorAdvice with text, icon and buttons. Nothing is
 * shown until ShowAdvice is called, and the buttons act later still, so their actions capture what
 * they need themselves.
 */
#include "Model/World/Advisor/CityAdvisor.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/BuildingPropertiesList.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/GameState/GameState.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingIcons.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Expansions/ExpansionManager.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/ShowMe/CityNeed.h"
#include "Model/World/ShowMe/GameAnimationFactory.h"

#include <fmt/format.h>

namespace vtl {

namespace {

// A share of the housing: with 1000 homes, a happiness of 940 is too low and 960 is enough.
constexpr float LeastHappinessPerHome = 0.95f;
constexpr float LeastFreeLandPercent = 15;

} // namespace

// Sets the title and text only; buttons and icon are left to the caller.
std::shared_ptr<GenericPopupRequest> CreateAdvisorPopup(std::string analyticsScreenName, LocalizedString body) {
    auto request = std::make_shared<GenericPopupRequest>(std::move(analyticsScreenName));
    request->SetTexts(Localization::Key("city_advisor"), std::move(body));
    return request;
}

void AddPerhapsLaterButton(GenericPopupRequest& request) {
    request.SetRightButton(Localization::Key("perhaps_later"));
}

CityAdvisorAdvice::CityAdvisorAdvice(PopupManager& popups, LocalizedString body, std::string description)
    : _popups(popups),
      _request(CreateAdvisorPopup("city_advisor", std::move(body))),
      _description(std::move(description)) {}

// Hands over the same request that GetRequest gives access to, so buttons and icon must be set
// before this.
void CityAdvisorAdvice::ShowAdvice() const {
    _popups.RequestSinglePopup(_request);
}

// Empty if a building is to be advised but none can be had. The later checks aren't tried then.
std::optional<CityAdvisorAdvice> CityAdvisor::GenerateAdvice() const {
    if (AnyBuilding* building = FindBuildingInNeed()) {
        return AdviseRepair(*building);
    }
    const int happiness = _dependencies.state.GetHappiness();
    const int housing = _dependencies.state.GetHousing();
    const int jobs = _dependencies.state.GetJobs();
    // Also true for a city without homes and happiness, as 0 is not less than 0, so such a city is
    // told to become happier.
    if (float(housing) * LeastHappinessPerHome >= float(happiness)) {
        const auto rare =
            _dependencies.flags.rareDecorationsEnabled ? BuildingType::RareDecoration : BuildingType::None;
        return AdviseBuilding(BuildingType::Community | BuildingType::Decoration | rare,
                              Localization::Key("city_advisor_not_happy"));
    }
    if (IsCrowded()) {
        return AdviseExpansion();
    }
    // With 500 housing and 450 jobs, 50 jobs are missing. The number picks the plural form and is
    // also put into the text.
    if (const int missing = housing - jobs; missing > 0) {
        return AdviseBuilding(BuildingType::Commercial, Localization::PluralKey("city_advisor_jobs_needed", missing),
                              {Localization::Integer(missing)});
    }
    if (const int missing = jobs - housing; missing > 0) {
        return AdviseBuilding(BuildingType::Residential,
                              Localization::PluralKey("city_advisor_more_people_needed", missing),
                              {Localization::Integer(missing)});
    }
    // Housing and jobs are equal here, since both differences have returned above. Happiness
    // beyond the housing means there is room for more homes.
    if (housing < happiness) {
        return AdviseBuilding(BuildingType::Residential, Localization::Key("city_advisor_atttract_more_people"));
    }
    return AdviseNothing();
}

// Homes are looked at before shops. A building is returned only if CityNeed names repair as the
// remedy; other needs are left to the later checks.
AnyBuilding* CityAdvisor::FindBuildingInNeed() const {
    const auto find = [this](BuildingType type) {
        return _island.GetGridObjectCollection().FindBuilding(
            [type](AnyBuilding& building) { return IsInNeed(building, type); });
    };
    for (const BuildingType lacking : {BuildingType::Residential, BuildingType::Commercial}) {
        const CityNeed need = CityNeed::Find(_dependencies.state, lacking, find);
        if (need.remedy == CityRemedy::Repair) {
            // Searches by the type that CityNeed reports, which need not be the one that was asked
            // about.
            return find(need.type);
        }
    }
    return nullptr;
}

bool CityAdvisor::IsCrowded() const {
    const ExpansionManager& land = _island.GetExpansionManager();
    const int unlocked = land.GetNumberOfUnlockedElements();
    // Without unlocked land the share can't be computed, so this is tested before the division.
    // With 200 unlocked and 180 used, 10 percent are free, which is crowded; with 160 used, 20
    // percent are free, which is not. Crowding counts only if there is an expansion left to
    // unlock.
    return unlocked > 0 &&
           (1 - float(land.GetNumberOfUsedElements()) / float(unlocked)) * 100 <= LeastFreeLandPercent &&
           land.HasUnlockableExpansions();
}

CityAdvisorAdvice CityAdvisor::AdviseRepair(AnyBuilding& building) const {
    CityAdvisorAdvice advice(_dependencies.popups, Localization::Key("some_buildings_need_your_attention"),
                             "Repair advice: " + building.GetBuildingProperties().baseKey);
    // Runs when the button is pressed, long after this method has returned, and refers to the
    // building itself. The camera is sent there before the building is pressed.
    const auto show = [&building] {
        building.GetBaseIsland()->GetCameraOperator().ScrollTo(building, ZoomLevel::Current);
        TryPressBuilding(building);
    };
    advice.GetRequest()
        .SetLeftButton({.text = Localization::Key("show_me"), .action = {&building, show}})
        .SetIcon(GetBuildingIcon(building));
    AddPerhapsLaterButton(advice.GetRequest());
    return advice;
}

CityAdvisorAdvice CityAdvisor::AdviseExpansion() const {
    CityAdvisorAdvice advice(_dependencies.popups, Localization::Key("city_advisor_expand"), "Expansion advice");
    // Captures the island and not this, so that the action doesn't depend on the advisor still
    // being there.
    const auto showLand = [island = &_island] {
        island->GetCameraOperator().ScrollToClosestExpansion(ZoomLevel::Current);
    };
    advice.GetRequest().SetLeftButton({.text = Localization::Key("thank_you"), .action = {&_island, showLand}});
    return advice;
}

CityAdvisorAdvice CityAdvisor::AdviseNothing() const {
    CityAdvisorAdvice advice(_dependencies.popups, Localization::Key("city_advisor_balanced"), "Generic advice");
    advice.GetRequest().SetLeftButton({.text = Localization::Key("thank_you")});
    return advice;
}

// Keeps what is for sale and has its kind of surface unlocked on this island, so that the player
// isn't told to buy something that can't be placed.
std::vector<const BuildingProperties*> CityAdvisor::FindBuildings(BuildingType types) const {
    return _dependencies.buildings.GetBuildings(BuildingAvailability::Shop, types, [this](const auto& kind) {
        return _dependencies.isForSale(kind) && _island.GetExpansionManager().HasUnlockedSurfaceType(kind.surfaceType);
    });
}

const BuildingProperties* CityAdvisor::PickBuilding(BuildingType types) const {
    return QuorLinq::PickRandom(FindBuildings(types));
}

std::optional<CityAdvisorAdvice> CityAdvisor::AdviseBuilding(BuildingType types, LocalizedString text,
                                                             std::vector<LocalizedString> arguments) const {
    const BuildingProperties* kind = PickBuilding(types);
    // Nothing of these types passed the filter, so there is nothing to offer.
    if (!kind) {
        return std::nullopt;
    }
    PopupManager* popups = &_dependencies.popups;
    // Picked once and used for both the icon and the purchase, so that the player gets the look
    // that was shown.
    const BuildingImageData image{.accessoryIndex = AccessoryUtilities::GetRandomAccessoryIndex(*kind)};
    // Copies only local variables, so it doesn't need the advisor. The building kind is copied as
    // a pointer and must still exist when the button is pressed.
    const auto buy = [=] {
        popups->RequestInActiveSequence(
            std::make_shared<PurchaseBuildingPopupRequest>(*kind, image, BuildingObtainSource::CityAdvisor));
    };
    // The name comes last, after any number from the caller: 50 missing jobs give the arguments 50
    // and the name. Texts have to use them in this order.
    arguments.push_back(kind->localizedName);
    CityAdvisorAdvice advice(
        *popups, Localization::Format(std::move(text), std::move(arguments)),
        fmt::format("Building advice: {} ({})", kind->baseKey, engine::ToText(kind->buildingType)));
    advice.GetRequest()
        .SetLeftButton({.text = Localization::Key("build"), .action = {popups, buy}})
        .SetIcon(IIconSettings::Building(*kind, image.accessoryIndex));
    AddPerhapsLaterButton(advice.GetRequest());
    return advice;
}

} // namespace vtl
