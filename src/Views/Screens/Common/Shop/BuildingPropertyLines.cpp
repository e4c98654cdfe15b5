/*
 * Works out the texts, icon and timing for each figure of a building, whether it stands in the
 * city or is merely offered. A table joins each property to a test of the building's kind and a
 * function that describes it. The constructor runs the tests once and keeps the properties that
 * apply, while TryGetPropertyLine computes the figures anew at every call. The describing
 * functions get a Subject, which takes live values from a building at work and otherwise falls
 * back on the kind's values for a given level.
 */
#include "Views/Screens/Common/Shop/BuildingPropertyLines.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/EventIslands/Ground/EventIslandGenerators.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

#include <algorithm>

namespace vtl {
namespace {

using Line = BuildingPropertyLine;
using PerLevel = std::vector<std::int32_t>;

// What a line is about.
struct Subject {
    template <class T>
    const T& Kind() const {
        // Casting a reference throws if the kind lacks these values, so a describing function may
        // ask only for what its test in the table has made sure of.
        return dynamic_cast<const T&>(kind);
    }
    // Null unless it is at work.
    template <class T = AnyBuilding>
    const T* Working() const {
        // Also null if the building is at work but isn't a T.
        return building && building->GetState() == BuildingState::Normal ? dynamic_cast<const T*>(building) : nullptr;
    }
    // Only what is at work can tell what the next levels add.
    template <class T>
    T At(const std::vector<T>& perLevel, int levelsUp = 0) const {
        // Past the last level the last value is repeated. With values 10, 15, 25, a building at
        // level 1 gets 15 now and 25 next, a gain of 10, while at level 2 both are 25 and the gain
        // is 0. If nothing is at work, levelsUp is ignored, so the gain is 0 as well.
        return QuorLinq::GetElementClamped(perLevel, Working() ? building->GetCurrentLevel() + levelsUp : level);
    }

    // Not owned and possibly null. BuildingPropertyLines holds the building while a line is
    // described.
    const AnyBuilding* building;
    const AnyBuildingProperties& kind;
    BuildingObtainSource source;
    // Counts only while no building is at work.
    int level;
};

// A gain of zero or less gives no text at all, which is how upgrades at the last level and missing
// boosts disappear.
LocalizedString Plus(std::int64_t gain, NumberFormatting formatting = NumberFormatting::PlusX) {
    return gain < 1 ? nullptr : Localization::Integer(gain, formatting);
}

void ShowLevel(Line& line, const Subject& s, const PerLevel& values) {
    line.amountText = Localization::Integer(s.At(values));
    line.upgradeText = Plus(s.At(values, 1) - s.At(values));
}

void ShowCurrency(Line& line, CurrencyType currency) {
    line.icon = CurrencySpriteAssetCollection::GetCurrencySprite(currency);
    line.isExperience = currency == CurrencyType::XP;
}

// What it really earns in an interval is shared out over so many tiles.
void ShowEarnings(Line& line, const Subject& s, const std::vector<Currencies>& perLevel, CurrencyType currency,
                  int tiles = 1) {
    const auto* shop = s.Working<ICommercialBuilding>();
    const auto at = [&](int levelsUp) { return s.At(perLevel, levelsUp).GetValue(currency); };
    ShowCurrency(line, currency);
    // An amount below 1 leaves the text missing, and so the line hidden, as for a shop that earns
    // no XP.
    line.amountText = Plus(at(0), NumberFormatting::None);
    line.upgradeText = Plus(at(1) - at(0));
    // The boost is what is left of the real earnings after the plain level value: 120 per interval
    // over 4 tiles is 30 each, and with 20 from the level that makes 10.
    line.boostText = shop ? Plus(shop->GetProfitPerInterval().GetValue(currency) / tiles - at(0)) : nullptr;
}

void DescribeReward(Line& line, const Subject& s) {
    const Currency& reward = s.kind.constructionReward;
    // The reward is told only while it is still to come, that is, without a building or with one
    // that is still locked.
    const bool isToCome = !s.building || s.building->GetState() == BuildingState::Locked;
    if (isToCome && reward.IsValid() && s.kind.CanReceiveConstructionReward(s.source)) {
        ShowCurrency(line, reward.ToCurrencyType());
        line.amountText = Localization::Integer(reward.GetValue());
    }
}

void DescribePeople(Line& line, const Subject& s) {
    const PerLevel& people = s.Kind<ResidentialValues>().peoplePerLevel;
    ShowLevel(line, s, people);
    if (const auto* home = s.Working<IResidentialBuilding>()) {
        // Replaces the level's plain value with the people living here out of the room there is.
        // Room beyond the level's value counts as boost: 46 places where the level gives 40 show
        // 6.
        line.amountText = LocalizationUtils::FormatXY(home->GetPeople(), home->GetHousing());
        line.boostText = Plus(home->GetHousing() - s.At(people));
    }
}

void DescribeEmployees(Line& line, const Subject& s) {
    const PerLevel& jobs = s.Kind<CommercialValues>().employeesPerLevel;
    ShowLevel(line, s, jobs);
    if (const auto* shop = s.Working<ICommercialBuilding>()) {
        // As with homes, the live pair of taken and offered jobs replaces the level's value, and
        // the jobs above it are the boost.
        line.amountText = LocalizationUtils::FormatXY(shop->GetEmployees(), shop->GetJobs());
        line.boostText = Plus(shop->GetJobs() - s.At(jobs));
    }
}

void DescribeHappiness(Line& line, const Subject& s) {
    const PerLevel& happiness = s.Kind<HappinessValues>().happinessPerLevel;
    ShowLevel(line, s, happiness);
    if (const auto* place = s.Working<IHappinessBuilding>()) {
        // The live value already includes the boost, so the level's own value is taken off again
        // on the next line.
        line.amountText = Localization::Integer(place->GetHappiness());
        line.boostText = Plus(place->GetHappiness() - s.At(happiness));
    }
}

void DescribeProfit(Line& line, const Subject& s) {
    const auto& values = s.Kind<CommercialValues>();
    ShowEarnings(line, s, values.profitPerLevel, values.profitCurrencyType);
}

void DescribeProfitXp(Line& line, const Subject& s) {
    // Without a building at work the amount stays missing and the line isn't shown.
    if (s.Working()) {
        ShowEarnings(line, s, s.Kind<CommercialValues>().profitPerLevel, CurrencyType::XP);
    }
}

void DescribeProfitPerTile(Line& line, const Subject& s) {
    const auto& kind = s.Kind<TrainStationBuildingProperties>();
    const auto* station = s.Working<ITrainStationBuilding>();
    const auto rails = RoadSettingsAssetCollection::GetAsset(kind.GetFirstRequiredRoadType());
    // The name is a pattern that takes the name of the rails the station needs first.
    line.nameText = Localization::Format(line.nameText, {rails->GetLocalizedName()});
    // At least 1, because the earnings are divided by it and a station may have no track yet.
    ShowEarnings(line, s, kind.profitPerTilePerLevel, kind.profitCurrencyType,
                 station ? std::max(station->GetTrackLength(), 1) : 1);
}

void DescribeTime(Line& line, const Subject& s) {
    const auto* station = s.Working<ITrainStationBuilding>();
    const bool needsTrack = dynamic_cast<const TrainStationBuildingProperties*>(&s.kind) != nullptr;
    // A station at work counts its track, one that isn't counts 0, and any other building counts
    // 1. So 30 seconds on a track of 12 tiles make 360 seconds, and on a shop they stay 30.
    const int tiles = station      ? station->GetTrackLength()
                      : needsTrack ? 0
                                   : 1; // a train's round takes its time on each
    const int seconds = s.Kind<CommercialValues>().profitDurationSeconds * tiles;
    // A time of zero is shown for a working building that needs no track. For a station it means
    // that there is no round to time, so the line stays hidden.
    if (seconds > 0 || (s.Working() && !needsTrack)) {
        line.amountText = Localization::TimeSpan(engine::TimeSpan::FromSeconds(seconds), false);
    }
    // Asks the building directly and not through Working, so the timing process is passed on in
    // every state. The cast of a null building is simply null.
    if (const auto* shop = dynamic_cast<const ICommercialBuilding*>(s.building)) {
        line.timingProcess = shop->GetProfitTimingProcess();
    }
    if (const auto* converting = dynamic_cast<const ICurrencyConversionBuilding*>(s.building)) {
        line.isActive = !converting->GetCurrencyConverter().IsConverting();
    }
}

void DescribeTrainLength(Line& line, const Subject& s) {
    const auto& kind = s.Kind<TrainStationBuildingProperties>();
    const auto* station = s.Working<ITrainStationBuilding>();
    ShowLevel(line, s, kind.wagonsPerLevel);
    // Replaces the amount from ShowLevel, which counts wagons alone. Three wagons in a kind with a
    // tail give a length of 5, without one 4. The upgrade text still holds, as the extra part is
    // the same at each level.
    line.amountText =
        Localization::Integer(station ? station->GetTrainLength() : s.At(kind.wagonsPerLevel) + (kind.hasTail ? 2 : 1));
}

void DescribeBoostReach(Line& line, const Subject& s) {
    ShowLevel(line, s, s.Kind<LandmarkValues>().boostTilesPerLevel);
    if (const auto* landmark = s.Working<ILandmarkBuilding>()) {
        // The landmark's own figure takes the place of the level's value, while the upgrade text
        // from ShowLevel stays.
        line.amountText = Localization::Integer(landmark->GetBoostTiles());
    }
}

void DescribeBoost(Line& line, const Subject& s) {
    const PerLevel& boost = s.Kind<LandmarkValues>().boostPercentagePerLevel;
    const auto* landmark = s.Working<ILandmarkBuilding>();
    line.amountText = Localization::Percentage(landmark ? landmark->GetBoostPercentage() : int(s.At(boost)));
    // The difference in percentage points, so going from 20 to 25 is shown as 5.
    line.upgradeText = Plus(s.At(boost, 1) - s.At(boost), NumberFormatting::PlusPercentage);
}

void DescribeBoosted(Line& line, const Subject& s) {
    // Landmarks are left out, since their percentage is what they give and has a line of its own.
    // Working comes first in the test and so guards the use of the building after it.
    if (s.Working() && !s.Working<ILandmarkBuilding>() && s.building->GetClampedBoostPercentage() > 0) {
        line.amountText = Localization::Percentage(s.building->GetClampedBoostPercentage());
    }
}

void DescribeGeneratedOxygen(Line& line, const Subject& s) {
    ShowLevel(line, s, s.Kind<OxygenGeneratorValues>().oxygenPerLevel);
    if (const auto* generator = s.Working<EventIslandOxygenGeneratorBuilding>()) {
        // A generator at work shows what it provides now out of the most it can.
        line.amountText =
            LocalizationUtils::FormatXY(generator->GetProvidedOxygen(), generator->GetMaxProvidedOxygen());
    }
}

void DescribePowerRange(Line& line, const Subject& s) {
    ShowLevel(line, s, s.Kind<PowerGeneratorValues>().powerRangePerLevel);
}

void DescribeRequiredOxygen(Line& line, const Subject& s) {
    // A kind on offer shows its plain need, and a building at work what it has out of what it
    // needs. In other states the amount stays missing and the line is hidden.
    if (!s.building) {
        line.amountText = Localization::Integer(s.kind.requirements.oxygenNeeded);
    } else if (s.Working()) {
        const auto* oxygen = s.building->GetRequirements()->GetOxygen();
        line.amountText = LocalizationUtils::FormatXY(oxygen->GetCurrentAmount(), oxygen->GetRequiredAmount());
    }
}

void DescribeRequiredPower(Line& line, const Subject& s) {
    if (!s.building) {
        line.amountText = Localization::Integer(1);
    } else if (s.Working()) {
        // Power is either there or not, so the pair reads 1 of 1 or 0 of 1.
        line.amountText = LocalizationUtils::FormatXY(s.building->GetRequirements()->GetPower()->IsMet() ? 1 : 0, 1);
    }
}

bool NeedsOxygen(const AnyBuildingProperties& kind) {
    return kind.requirements.oxygenNeeded > 0;
}

bool NeedsPower(const AnyBuildingProperties& kind) {
    return kind.requirements.requiresPower;
}

template <class Values>
bool KindHas(const AnyBuildingProperties& kind) {
    // Casting a pointer gives null instead of throwing, which makes this the test that must pass
    // before Kind may be used. For AnyBuildingProperties itself it is true for every kind.
    return dynamic_cast<const Values*>(&kind) != nullptr;
}

// The test and the function belong together: whatever the function asks of Kind has to be covered
// by appliesTo.
struct LineKind {
    BuildingProperty property;
    bool (*appliesTo)(const AnyBuildingProperties& kind);
    void (*describe)(Line& line, const Subject& subject);
};

// In the order in which they are shown.
constexpr LineKind LineKinds[] = {
    {BuildingProperty::ConstructionReward, KindHas<AnyBuildingProperties>, DescribeReward},
    {BuildingProperty::Employees, KindHas<CommercialValues>, DescribeEmployees},
    {BuildingProperty::ProfitPerTile, KindHas<TrainStationBuildingProperties>, DescribeProfitPerTile},
    {BuildingProperty::Profit, KindHas<CommercialValues>, DescribeProfit},
    {BuildingProperty::ProfitXp, KindHas<CommercialValues>, DescribeProfitXp},
    {BuildingProperty::TimeUntilProfit, KindHas<CommercialValues>, DescribeTime},
    {BuildingProperty::TrainLength, KindHas<TrainStationBuildingProperties>, DescribeTrainLength},
    {BuildingProperty::Happiness, KindHas<HappinessValues>, DescribeHappiness},
    {BuildingProperty::People, KindHas<ResidentialValues>, DescribePeople},
    {BuildingProperty::BoostReach, KindHas<LandmarkValues>, DescribeBoostReach},
    {BuildingProperty::BoostPercentage, KindHas<LandmarkValues>, DescribeBoost},
    {BuildingProperty::GeneratedOxygen, KindHas<OxygenGeneratorValues>, DescribeGeneratedOxygen},
    {BuildingProperty::PowerRange, KindHas<PowerGeneratorValues>, DescribePowerRange},
    {BuildingProperty::RequiredOxygen, NeedsOxygen, DescribeRequiredOxygen},
    {BuildingProperty::RequiredPower, NeedsPower, DescribeRequiredPower},
    {BuildingProperty::BoostedPercentage, KindHas<AnyBuildingProperties>, DescribeBoosted},
};

} // namespace

// The kind is kept by reference and must outlive this object, while the building is shared and
// kept alive.
BuildingPropertyLines::BuildingPropertyLines(std::shared_ptr<AnyBuilding> building, const AnyBuildingProperties& kind,
                                             BuildingObtainSource source, bool isNewBuilding, int level)
    : _building(std::move(building)),
      _kind(kind),
      _source(source),
      _level(level) {
    for (const LineKind& line : LineKinds) {
        // Going through the table in order makes the kept properties come out in the order of
        // display.
        if (line.appliesTo(kind) && (isNewBuilding || line.property != BuildingProperty::ConstructionReward)) {
            _properties.push_back(line.property);
        }
    }
}

std::optional<BuildingPropertyLine> BuildingPropertyLines::TryGetPropertyLine(BuildingProperty property) const {
    // Besides refusing what doesn't apply, this makes sure that the search in the table below
    // finds an entry, as the kept properties all come from there.
    if (std::ranges::find(_properties, property) == _properties.end()) {
        return std::nullopt;
    }
    const auto asset = BuildingPropertyAssetCollection::GetAsset(property, _kind.context);
    // The default icon stands unless the describing function puts that of a currency in its place.
    Line line{.nameText = asset->GetLocalizedName(), .icon = asset->defaultIcon};
    std::ranges::find(LineKinds, property, &LineKind::property)
        ->describe(line, {_building.get(), _kind, _source, _level});
    // A line can come back without an amount. That differs from nullopt: the property applies to
    // the kind but has nothing to show at present.
    return line;
}

} // namespace vtl
