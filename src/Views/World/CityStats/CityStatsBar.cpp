/*
 * Shows population, jobs and happiness as bars with an icon, a warning style and tooltips. Read
 * turns the city's numbers into text, progress and a warning; UpdateValue puts them on the bar,
 * and GetTooltips builds what the clicks step through. The group gives the bars their sources
 * before the first update, and later refreshes them together in the late update when they are out
 * of date. It tells each bar whether an earlier one has warned, so that a single warning icon
 * shows.
 */
#include "Views/World/CityStats/CityStatsBar.h"

#include "Engine/Interface/Button.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Localizations/LocalizationUtils.h"
#include "Model/Core/GameState/GameState.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"
#include "Views/World/CityStats/CityStatsResolver.h"

#include <algorithm>

namespace vtl {
namespace {

constexpr float HappinessLowUpTo = 0.75f;

struct StatTexts {
    LocalizedString description;
    LocalizedString warningTitle;
    BuildingType lackingBuildings;
};

StatTexts GetTexts(CityStat stat) {
    using Localization::Key;
    switch (stat) {
    case CityStat::Happiness:
        return {Key("happiness.tooltip2"), Key("need_more_happiness_title"), BuildingType::Community};
    case CityStat::Housing:
        return {Key("population.tooltip"), Key("need_more_citizens_title"), BuildingType::Residential};
    default:
        return {Key("jobs.tooltip"), Key("need_more_employees_title"), BuildingType::Commercial};
    }
}

} // namespace

void CityStatsBar::Initialize(Game& game, const ICityStats& stats, GameContext context) {
    _game = &game;
    _cityStats = &stats;
    _context = context;
    _tooltip->Initialize(game, stats, context);
    // To a visitor they would speak of a city that isn't theirs.
    engine::Ref<engine::Button>(GetObject().GetComponent<engine::Button>())
        ->SetEnabled(context != GameContext::Visiting);
}

CityStatsBar::Reading CityStatsBar::Read() const {
    const auto share = [](int part, int whole) -> Reading {
        // 30 of 40 gives 0.75 and a warning; 0 of 0 gives an empty bar without one.
        return {LocalizationUtils::FormatXY(part, whole), whole == 0 ? 0 : float(part) / float(whole), part < whole};
    };
    const int housing = _cityStats->GetHousing();
    if (_stat == CityStat::Housing) {
        return share(_cityStats->GetPopulation(), housing);
    }
    if (_stat == CityStat::Jobs) {
        return share(_cityStats->GetEmployees(), _cityStats->GetJobs());
    }
    const int happiness = _cityStats->GetHappiness();
    // Happiness is measured against housing: 80 for 100 gives 0.8 and a warning, a surplus stops
    // at 1, and a city without housing gets a full bar.
    return {Localization::Integer(happiness), housing == 0 ? 1 : std::min(1.0f, float(happiness) / float(housing)),
            happiness < housing};
}

std::shared_ptr<const engine::Sprite> CityStatsBar::GetIcon() const {
    if (_stat == CityStat::Happiness) {
        if (_progress >= 1) {
            return _happinessHighSprite;
        }
        // 0.75 itself still counts as low; 0.8 is medium.
        return _progress <= HappinessLowUpTo ? _happinessLowSprite : _happinessMediumSprite;
    }
    const auto property = _stat == CityStat::Housing ? BuildingProperty::People : BuildingProperty::Employees;
    return BuildingPropertyAssetCollection::GetAsset(property, _context)->defaultIcon;
}

bool CityStatsBar::UpdateValue(bool instant, bool isTopWarning) {
    const Reading reading = Read();
    if (instant || !IsActiveAndEnabled()) {
        _progressBar->SetProgress(reading.progress);
    } else if (reading.progress != _progress) {
        // A refresh that leaves the progress as it was doesn't start the animation again.
        _progressBar->AnimateProgress(reading.progress);
    }
    // GetIcon reads this, so it has to be set before the icon is chosen.
    _progress = reading.progress;
    _valueText->SetLocalizedString(reading.value);
    _icon->SetSprite(GetIcon());
    _warningIcon->SetActive(reading.hasWarning && isTopWarning);
    _progressBar->ApplyStyle(reading.hasWarning ? _warningStyle : _normalStyle);
    return reading.hasWarning;
}

void CityStatsBar::OnDisabled() {
    if (!IsDestroyed()) {
        // Switched off in mid-animation, the bar is put at the value it was heading for.
        _progressBar->SetProgress(_progress);
    }
}

std::vector<CityStatsBarTooltipRequest> CityStatsBar::GetTooltips() const {
    const auto [description, title, type] = GetTexts(_stat);
    std::vector<CityStatsBarTooltipRequest> tooltips;
    if (Read().hasWarning) {
        using namespace CityStatsResolver;
        // The title and the building type are offered only if the resolver finds something; the
        // warning's description comes in either case.
        const bool canHelp = bool(TryResolveCityStatsWarning(*_game, *_cityStats, _context, type));
        tooltips.push_back({canHelp ? title : LocalizedString(),
                            GetWarningDescription(*_game, *_cityStats, _context, type),
                            canHelp ? std::optional(type) : std::nullopt});
    }
    tooltips.push_back({.description = description});
    return tooltips;
}

void CityStatsBar::OnBarClicked() {
    const auto tooltips = GetTooltips();
    // With a warning, clicks show the warning, then the description, then hide the tooltip. The
    // list is built anew for each click: if the warning has gone meanwhile, the second click finds
    // index 1 beyond a list of one and hides it.
    const std::size_t index = _tooltip->IsVisible() ? _tooltipIndex : 0;
    if (index < tooltips.size()) {
        _tooltip->Show(tooltips[index]);
        _tooltipIndex = index + 1;
    } else {
        _tooltip->ForceHide(false);
    }
}

void CityStatsBarsGroup::Initialize(Game& game, ICityStats& stats, GameContext context) {
    GetObject().CollectComponents(_cityStatsBars);
    for (CityStatsBar* bar : _cityStatsBars) {
        bar->Initialize(game, stats, context);
    }
    stats.StatsChangedEvent.Subscribe(this, &CityStatsBarsGroup::OnStatsChanged);
    UpdateValues(true);
}

engine::RectTransform& CityStatsBarsGroup::GetHappinessBarMask() const {
    // Relies on the happiness bar being collected first; at throws if there is no bar.
    return engine::RectTransform::GetOrAdd(_cityStatsBars.at(0)->GetObject());
}

engine::RectTransform& CityStatsBarsGroup::GetAllBarsMask() const {
    return engine::RectTransform::GetOrAdd(GetObject());
}

void CityStatsBarsGroup::OnLateUpdate() {
    if (_isOutOfDate) {
        UpdateValues(false);
    }
}

void CityStatsBarsGroup::UpdateValues(bool instant) {
    _isOutOfDate = false;
    bool hasSeenWarning = false;
    for (CityStatsBar* bar : _cityStatsBars) {
        // Nothing is short-circuited here: bars after the first warning must still be updated. If
        // the second and third of three warn, the icon shows on the second.
        hasSeenWarning |= bar->UpdateValue(instant, !hasSeenWarning);
    }
}

} // namespace vtl
