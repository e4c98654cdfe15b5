/*
 * Runs the popup about one building, either one that the player owns or a kind that is yet to be
 * bought, in which case _building is null. Opening follows the building's events and the relevant
 * sales, then fills the parts that stay the same, and leaves the rest to UpdateContent.
 * UpdateContent runs again when a conversion starts or the conversion list calls back, and chooses
 * between a running conversion, a purchase and a list of conversions. Closing undoes the
 * subscriptions and hides the parts.
 */
#include "Views/Screens/Buildings/BuildingPopup.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/EventIslands/Ground/EventIsland.h"
#include "Model/EventIslands/Ground/EventIslandBuildingsManager.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Buildings/BuildingIcons.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Model/World/Placement/BuildingBuilderRequestProcessor.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Warehouse/BuildingWarehouseBuilder.h"
#include "Views/UI/Frames/KindStyles.h"

namespace vtl {

void BuildingPopup::OnInitialized() {
    _purchase->Initialize(GetGame(), GetViews());
    _walkers->Initialize(GetGame(), GetViews());
    _warning->Initialize(GetGame().Get<GameAnimationQueue>());
}

// The order matters. The building comes first because the picture and the lines read _building,
// and UpdateContent comes last because it asks the property lines how many there are and whether
// they include extra experience.
void BuildingPopup::OnPopupOpen(BuildingPopupRequest& request) {
    FollowBuilding(request.GetBuilding());
    FollowSales();
    ShowPicture();
    _propertyLines->Show(GetGame(), {_building, request.GetBuildingProperties(), request.GetBuildingObtainSource(),
                                     request.IsNewBuilding(), request.GetBuildingImageData().level});
    UpdateContent();
}

void BuildingPopup::OnPopupClosed() {
    // Must come before FollowBuilding(nullptr), since FindConverter looks at _building and would
    // find nothing afterwards. Clearing the sought yield keeps it from carrying over to the next
    // opening.
    if (CurrencyConverter* converter = FindConverter()) {
        converter->SetSoughtYield(CurrencyType::Unknown);
    }
    FollowBuilding(nullptr);
    _eventHeader->Hide();
    _buildingImage->Deinitialize();
    _nextImage->Deinitialize();
    _walkers->Hide();
    _propertyLines->Hide();
    _warning->TryShow(nullptr);
    _purchase->Hide();
    _conversions->Hide();
    _activeConversion->Hide();
}

// Three kinds of event can change what is shown: sales of this building type, cheaper upgrades and
// extra experience.
void BuildingPopup::FollowSales() {
    auto& queries = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager();
    RefillAfter(queries.GetQuery(GetRequest().GetBuildingProperties().buildingType).ActiveEventChangedEvent);
    RefillAfter(queries.GetQuery(LiveOpsEventType::Upgrade).ActiveEventChangedEvent);
    RefillAfter(queries.GetQuery(LiveOpsEventType::ExtraXP).ActiveEventChangedEvent);
}

// The buildings of an event can be paid for on its island only.
const IBuildingsManager& BuildingPopup::GetPrices() const {
    // The cast gives null on an ordinary island. There, and on the island of another event, the
    // prices come from the general buildings manager.
    const auto* island = dynamic_cast<const EventIsland*>(GetGame().Get<IslandsManager>().GetCurrentIsland());
    if (island && island->GetGameContext() == GetRequest().GetBuildingProperties().context) {
        return island->GetBuildingsManager();
    }
    return GetGame().Get<BuildingsManager>();
}

// Null both without a building and for one that converts nothing, as a dynamic_cast of null gives
// null. The other methods use the result as their test for a converting building.
CurrencyConverter* BuildingPopup::FindConverter() const {
    const auto* building = dynamic_cast<const ICurrencyConversionBuilding*>(_building.get());
    return building ? &building->GetCurrencyConverter() : nullptr;
}

// It counts down to the end of what makes something better here: a lower price, or more experience.
void BuildingPopup::ShowHeader() {
    const AnyBuildingProperties& kind = GetRequest().GetBuildingProperties();
    const auto rarity = BuildingRarityStyleSettingsAssetCollection::GetAsset(kind.rarity);
    _header->SetTitle(kind.localizedName);
    _header->SetSubtitle(rarity->GetLocalizedName());
    auto& queries = GetGame().Get<LiveOps>().GetLiveOpsEventQueryManager();
    // Extra experience is of interest only if the lines show some and the player can still get it,
    // from a building that stands or from something on sale here. Otherwise the event is left out
    // and only a sale can supply the countdown.
    const auto extraXP = _propertyLines->HasExtraExperience() && (_building || _purchase->SellsSomething())
                             ? queries.GetQuery(LiveOpsEventType::ExtraXP).GetActiveEvent()
                             : nullptr;
    _eventHeader->Show(GetEventWithFirstEndTime({extraXP, _purchase->GetSale()}).get(), rarity->headerStyle);
}

void BuildingPopup::ShowPicture() {
    const BuildingImageData look = GetRequest().GetBuildingImageData();
    _buildingImage->Initialize(&GetRequest().GetBuildingProperties(), look);
    _levelLabel->Initialize(look.level);
    _walkers->Show(_building.get(), GetRequest().GetBuildingProperties());
}

// Can be called repeatedly: it hides the three alternative parts and then shows those that apply,
// so nothing remains from the former state.
void BuildingPopup::UpdateContent() {
    _actions->Show(_building.get());
    const bool hasWarning = _warning->TryShow(_building);
    _purchase->Hide();
    _conversions->Hide();
    _activeConversion->Hide();

    CurrencyConverter* converter = FindConverter();
    // The preview of the next level takes the room that conversions, a warning or a long list of
    // properties would need.
    ShowOutlook(!converter && !hasWarning && _propertyLines->AreFew());
    // A running conversion takes the place of both the purchase and the choice of conversions.
    if (converter && converter->IsConverting()) {
        _activeConversion->Show(converter->GetCurrencyConversionProcess(), {this, &BuildingPopup::OnCloseClicked});
    } else {
        _purchase->Show(GetRequest(), GetPrices());
        // A converter is found through _building, so the building can't be null here. Conversions
        // are offered only in the normal state and without a warning.
        if (converter && !hasWarning && _building->GetState() == BuildingState::Normal) {
            ShowConversions(*converter);
        }
    }
    // Comes last because the header asks the purchase part for its sale and whether it sells
    // something, which _purchase->Show has to settle first.
    ShowHeader();
}

// With no conversions available the list simply stays hidden, as UpdateContent has hidden it
// already. UpdateContent is also its callback, so the whole choice of parts is made afresh.
void BuildingPopup::ShowConversions(CurrencyConverter& converter) {
    if (const auto conversions = converter.GetAvailableCurrencyConversions(); !conversions.empty()) {
        _conversions->Show(GetGame().Get<Balance>(), converter, conversions, {this, &BuildingPopup::UpdateContent});
    }
}

// Null counts as no next level. With a maximum of 5, a building at level 4 has one and a building
// at level 5 has none.
bool BuildingPopup::HasNextLevel() const {
    return _building && _building->IsUpgradable() &&
           _building->GetCurrentLevel() < _building->GetBuildingProperties().maximumLevel;
}

void BuildingPopup::ShowOutlook(bool hasRoom) {
    const bool isShown = hasRoom && HasNextLevel() && _building->GetState() == BuildingState::Normal;
    _outlook->SetActive(isShown);
    if (isShown) {
        // A copy, so that raising the level doesn't alter the request: level 3 there gives a
        // picture of level 4 here.
        BuildingImageData next = GetRequest().GetBuildingImageData();
        ++next.level;
        _nextImage->Initialize(&GetRequest().GetBuildingProperties(), next);
    }
}

// Not beside a warning, which says the same, nor over the words of a tutorial, nor over a recipe that is looked for.
void BuildingPopup::TryExplainLowFigure() {
    const CurrencyConverter* converter = FindConverter();
    const bool isForRecipe = converter && converter->HasSoughtYield();
    if (!isForRecipe && !_warning->GetObject().IsActive() &&
        !GetGame().Get<TutorialIntermediary>().HasActiveTutorial()) {
        _propertyLines->TryAutoShowWarningTooltip();
    }
}

// Moves the subscriptions from the former building to the new one; null just ends them. The lambda
// reads _building at the time of the call, so the first pass reaches the old building and the
// second the new. An event added to this one list is both subscribed to and unsubscribed from.
void BuildingPopup::FollowBuilding(std::shared_ptr<AnyBuilding> building) {
    const auto forEachEvent = [this](auto change) {
        if (_building) {
            change(_building->StateChangedEvent, &BuildingPopup::OnStateChanged);
            change(_building->UpgradeStartedEvent, &BuildingPopup::OnUpgradeStarted);
            change(_building->UpgradeFinishedEvent, &BuildingPopup::OnUpgradeFinished);
        }
        if (CurrencyConverter* converter = FindConverter()) {
            change(converter->StateChangedEvent, &BuildingPopup::OnConverterStateChanged);
        }
    };
    forEachEvent([this](auto& event, auto handler) { event.Unsubscribe(this, handler); });
    _building = std::move(building);
    forEachEvent([this](auto& event, auto handler) { event.Subscribe(this, handler); });
}

// What the popup offers applies to a building in its normal state, so leaving that state closes
// it, whoever caused the change.
void BuildingPopup::OnStateChanged(AnyBuilding&, BuildingState state) {
    if (state != BuildingState::Normal) {
        ClosePopup();
    }
}

// Reacts to the start of a conversion and ignores other changes. The content is updated first
// because TryExplainLowFigure checks whether the warning is active, which UpdateContent decides.
void BuildingPopup::OnConverterStateChanged(CurrencyConverter& converter) {
    if (converter.IsConverting()) {
        UpdateContent();
        TryExplainLowFigure();
    }
}

void BuildingPopup::OnMoveClicked() {
    if (_building) {
        GetGame().Get<BuildingBuilderRequestProcessor>().RequestMove(*_building);
    }
}

void BuildingPopup::OnWarehouseClicked() {
    // The local copy keeps the building alive through the call, even if a handler closes the popup
    // meanwhile and resets _building. If the move fails, the popup stays open.
    if (const auto building = _building; building && building->TryMoveToWarehouse()) {
        ClosePopup();
    }
}

// Only asks; demolition starts from the left button of the question. This popup isn't closed here
// but by OnStateChanged, once the building leaves its normal state.
void BuildingPopup::OnDemolishClicked() {
    using Localization::Key;
    if (!_building) {
        return;
    }
    const AnyBuildingProperties& kind = _building->GetBuildingProperties();
    const auto duration = engine::TimeSpan::FromSeconds(kind.demolishDurationSeconds);
    auto question = std::make_shared<GenericPopupRequest>("building_demolish_confirm", _building->GetGameContext());
    question->SetHeaderStyle(PopupHeaderStyleType::Square_Red)
        .SetTexts(kind.localizedName, Key("destroy_building_confirm"), Key("demolish"))
        .SetLeftButton(
            {.text = Key("ok"),
             .action = {_building.get(), &AnyBuilding::StartDemolishing},
             .upperText = kind.demolishDurationSeconds > 0 ? Localization::TimeSpan(duration, true) : nullptr})
        .SetRightCancelButton()
        .SetIcon(GetBuildingIcon(*_building, UISpriteType::Demolish));
    GetPopupManager().RequestInActiveSequence(std::move(question));
}

} // namespace vtl
