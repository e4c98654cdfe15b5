#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Tutorials/EventIslands/EventIslandEventClassicProfitTutorialView.h"
#include "Views/Screens/Tutorials/EventIslands/GPEIIntroTutorialView.h"
#include "Views/Screens/Tutorials/EventIslands/LEITutorialViews.h"
#include "Views/Screens/Tutorials/EventIslands/M2MTutorialViews.h"
#include "Views/Screens/Tutorials/Lessons/BuildingLessonViews.h"
#include "Views/Screens/Tutorials/Lessons/BuildingTutorialView.h"
#include "Views/Screens/Tutorials/Lessons/EventLessonViews.h"
#include "Views/Screens/Tutorials/Lessons/FirstMinutesViews.h"
#include "Views/Screens/Tutorials/Lessons/FortuneSpinnerTutorialView.h"
#include "Views/Screens/Tutorials/Lessons/LandTutorialViews.h"
#include "Views/Screens/Tutorials/Lessons/RoadTutorialViews.h"
#include "Views/Screens/Tutorials/Lessons/TreasureChestTutorialView.h"
#include "Views/Screens/Tutorials/Lessons/UncollectedQuestsTutorialView.h"
#include "Views/Screens/Tutorials/Lessons/WarehouseTutorialViews.h"
#include "Views/Screens/Tutorials/TutorialManagerView.h"
#include "Views/Screens/Tutorials/TutorialMask.h"
#include "Views/Screens/Tutorials/TutorialPointers.h"
#include "Views/Screens/Tutorials/TutorialQuitButtons.h"

#include <algorithm>
#include <iterator>
#include <memory>

namespace vtl {

namespace {

struct TutorialViewKind {
    TutorialType type;
    std::unique_ptr<TutorialView> (*make)(Tutorial& tutorial, const TutorialViewDependencies& dependencies);
};

template <class View>
std::unique_ptr<TutorialView> MakeView(Tutorial& tutorial, const TutorialViewDependencies& dependencies) {
    return std::make_unique<View>(tutorial, dependencies);
}

constexpr TutorialViewKind TutorialViewKinds[] = {
    {TutorialType::Start, MakeView<StartTutorialView>},
    {TutorialType::BuildResidential, MakeView<BuildingTutorialView>},
    {TutorialType::FinishConstruction, MakeView<FinishConstructionTutorialView>},
    {TutorialType::BuildRoad, MakeView<BuildRoadTutorialView>},
    {TutorialType::BuildCommercial, MakeView<BuildingTutorialView>},
    {TutorialType::BuildCommunity, MakeView<BuildingTutorialView>},
    {TutorialType::Cranes, MakeView<CranesTutorialView>},
    {TutorialType::CraneGift, MakeView<CraneGiftTutorialView>},
    {TutorialType::CityStatsBars, MakeView<CityStatsBarsTutorialView>},
    {TutorialType::UpgradeBuilding, MakeView<UpgradeBuildingTutorialView>},
    {TutorialType::Warehouse, MakeView<WarehouseTutorialView>},
    {TutorialType::CurrencyConversion, MakeView<CurrencyConversionTutorialView>},
    {TutorialType::Expansion, MakeView<ExpansionTutorialView>},
    {TutorialType::BigWarehouse, MakeView<BigWarehouseTutorialView>},
    {TutorialType::FortuneSpinner, MakeView<FortuneSpinnerTutorialView>},
    {TutorialType::FreeTreasureChest, MakeView<TreasureChestTutorialView>},
    {TutorialType::PaidTreasureChest, MakeView<TreasureChestTutorialView>},
    {TutorialType::UncollectedQuests, MakeView<UncollectedQuestsTutorialView>},
    {TutorialType::OneWayRoads, MakeView<OneWayRoadsTutorialView>},
    {TutorialType::DragRoads, MakeView<DragRoadsTutorialView>},
    {TutorialType::PortalBuilding, MakeView<PortalBuildingTutorialView>},
    {TutorialType::BuildingVariations, MakeView<BuildingVariationsTutorialView>},
    {TutorialType::TrainStation, MakeView<TrainStationTutorialView>},
    {TutorialType::PresentsEventConversion, MakeView<PresentsEventConversionTutorialView>},
    {TutorialType::PresentsEventPopup, MakeView<PresentsEventPopupTutorialView>},
    {TutorialType::WeeklyChallengesPopup, MakeView<WeeklyChallengesEventPopupTutorialView>},
    {TutorialType::EventIslandClassicProfit, MakeView<EventIslandEventClassicProfitTutorialView>},
    {TutorialType::LEI_Intro, MakeView<LEIIntroTutorialView>},
    {TutorialType::LEI_CurrencyConversion, MakeView<LEICurrencyConversionTutorialView>},
    {TutorialType::M2M_BuildARocket, MakeView<M2MBuildARocketTutorialView>},
    {TutorialType::M2M_Intro, MakeView<M2MIntroTutorialView>},
    {TutorialType::GPEI_Intro, MakeView<GPEIIntroTutorialView>},
};

} // namespace

std::unique_ptr<TutorialView> CreateTutorialView(Tutorial& tutorial, const TutorialViewDependencies& dependencies) {
    const auto* kind = std::ranges::find(TutorialViewKinds, tutorial.GetTutorialType(), &TutorialViewKind::type);
    return kind == std::end(TutorialViewKinds) ? nullptr : kind->make(tutorial, dependencies);
}

void AddTutorialsComponents(engine::ComponentRegistry& registry) {
    registry.Add<TutorialManagerView, TutorialMask, TutorialPointer, TutorialSwipingPointer, TutorialDialog,
                 TutorialAdvisorView, TutorialQuitButtons>();
}

} // namespace vtl
