/*
 * Fills pooled line views with a building's figures and keeps them in step with its stats. Show
 * stores the data, pops one view for each property, sets warnings and columns, and then subscribes
 * to the building's stats event. A change refreshes the amounts of the matching view and then the
 * warnings of the whole layout. The views hold a reference to the stored data, so Hide hands them
 * back to their pool before it drops that data.
 */
#include "Views/Screens/Buildings/BuildingPropertyLinesLayout.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Animations/GameAnimationQueue.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/Game.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Views/Screens/Buildings/BuildingSuggestions.h"

#include <algorithm>

namespace vtl {

// UpdateAmount reads both _property and _surroundings and fills _line, so it has to run after the
// first two are set and before the name, icon and extra XP label are taken from _line.
void BuildingPropertyLineView::Initialize(BuildingProperty property, const Surroundings& surroundings) {
    _property = property;
    _surroundings.emplace(surroundings);
    GetTooltip().HideInstant();
    surroundings.tooltips.RegisterTooltip(GetTooltip());
    UpdateAmount();
    _name->SetLocalizedString(_line.nameText);
    _icon->SetSprite(_line.icon);
    _extraXp->GetObject().SetActive(HasExtraExperience());
    _extraXp->SetLocalizedString(Localization::Float(surroundings.xpMultiplier, 1, false, NumberFormatting::XTimes));
}

bool BuildingPropertyLineView::HasExtraExperience() const {
    return _line.isExperience && _line.amountText && _surroundings->xpMultiplier > 1;
}

// The check covers a line that was not initialized, or was already cleared. The tooltip group is
// reached through _surroundings, so deregistering comes before the reset.
void BuildingPropertyLineView::Deinitialize() {
    _timer->StopTimer();
    _warningTooltip->Deinitialize();
    if (_surroundings) {
        _surroundings->tooltips.DeregisterTooltip(GetTooltip());
    }
    _surroundings.reset();
    _line = {};
}

void BuildingPropertyLineView::UpdateAmount() {
    // A property without a line falls back to a blank one. A line that has no amount text hides
    // its whole object below.
    _line = _surroundings->lines.TryGetPropertyLine(_property).value_or(BuildingPropertyLine());
    // Clearing the amount is enough to remove the line: the object goes inactive, and the upgrade,
    // boost and extra XP queries all answer false without it.
    if (_line.isExperience && _surroundings->hidesExperience) {
        _line.amountText = nullptr;
    }
    // Stopped before the early return, so that a line that has lost its amount or its timing
    // process does not keep the old timer running.
    _timer->StopTimer();
    GetObject().SetActive(bool(_line.amountText));
    if (!_line.amountText) {
        return;
    }
    _canvasGroup->SetAlpha(_line.isActive ? 1 : 0.25f);
    _amount->SetLocalizedString(_line.amountText);
    if (_line.timingProcess) {
        _timer->StartTimer(_line.timingProcess);
    }
    const auto show = [](VTLText& label, const LocalizedString& text) {
        label.GetObject().SetActive(bool(text));
        label.SetLocalizedString(text ? text : Localization::LiteralEmpty());
    };
    show(*_upgradeAmount, _line.upgradeText);
    show(*_boostAmount, _line.boostText);
}

// Style and icon follow the warning alone, while the tooltip also needs an active line with an
// amount. Both come from _line, so call this after UpdateAmount.
void BuildingPropertyLineView::UpdateWarning(bool hasWarning) {
    _amount->ApplyStyle(hasWarning ? _notFullTextStyle : _fullTextStyle);
    _warningIcon->SetActive(hasWarning);
    _hasTooltip = hasWarning && _surroundings->allowsTooltip && _line.isActive && _line.amountText;
    _warningButton->SetInteractable(_hasTooltip);
    if (!hasWarning) {
        HideWarningTooltip();
    }
}

void BuildingPropertyLineView::ToggleColumns(bool showUpgradeAmount, bool showBoostAmount) {
    _upgradeColumn->SetActive(showUpgradeAmount);
    _boostColumn->SetActive(showBoostAmount);
}

// Returns whether the tooltip is visible at the end. One that is already open stays as it is and
// counts as shown.
bool BuildingPropertyLineView::TryShowTooltip(bool isAsked) {
    if (!_hasTooltip) {
        HideWarningTooltip();
        return false;
    }
    if (GetTooltip().IsVisible()) {
        return true;
    }
    // The building can be dereferenced here: _hasTooltip requires allowsTooltip, which Show sets
    // only for a building that exists.
    const auto suggestion =
        TryGetBuildingPropertyWarningSuggestion(_surroundings->game, *_surroundings->lines.GetBuilding(), _property);
    // Advice without an animation, such as that people are moving in, appears on a tap but not by
    // itself.
    if (!suggestion || !(suggestion->animation || isAsked)) {
        return false;
    }
    // The animation is copied into the callback because the suggestion is a local that ends with
    // this method.
    const auto showMe = [&animations = _surroundings->game.Get<GameAnimationQueue>(), way = suggestion->animation] {
        animations.PlayAnimation(way);
    };
    _warningTooltip->Initialize({suggestion->description, Localization::Key("show_me"),
                                 suggestion->animation ? engine::Callback<>(this, showMe) : engine::Callback<>()});
    GetTooltip().Show();
    return true;
}

void BuildingPropertyLineView::OnWarningClicked() {
    GetTooltip().IsVisible() ? HideWarningTooltip() : void(TryShowTooltip(true));
}

void BuildingPropertyLinesLayout::Show(Game& game, BuildingPropertyLines lines) {
    Hide();
    // The data moves into _lines first, since the surroundings refer to it there and GetPool
    // counts its properties.
    AnyBuilding* building = _lines.emplace(std::move(lines)).GetBuilding().get();
    // Lines without a building count as the player's own. A read-only building gets the multiplier
    // 1, which shows no extra XP.
    const bool isOwn = !building || !building->IsReadOnly();
    const BuildingPropertyLineView::Surroundings surroundings{
        .game = game,
        .lines = *_lines,
        .tooltips = *_tooltipGroup,
        .xpMultiplier = isOwn ? game.Get<LiveOps>().GetLiveOpsEventQueryManager().GetXPMultiplier() : 1,
        .hidesExperience = game.Get<Balance>().GetRewardWorth().IsWorthless(CurrencyType::XP),
        .allowsTooltip = building && building->IsAvailableForInteraction()};
    auto& pool = GetPool();
    for (const BuildingProperty property : _lines->GetProperties()) {
        pool.Pop(GetObject(), _instances).Initialize(property, surroundings);
    }
    // Both need the finished set of lines: warnings are matched to each line's property, and a
    // column depends on what the other lines contain.
    UpdateWarnings();
    UpdateColumns();
    if (building) {
        building->StatsChangedEvent.Subscribe(this, &BuildingPropertyLinesLayout::OnStatsChanged);
    }
}

void BuildingPropertyLinesLayout::Hide() {
    if (!_lines) {
        return;
    }
    if (const auto& building = _lines->GetBuilding()) {
        building->StatsChangedEvent.Unsubscribe(this, &BuildingPropertyLinesLayout::OnStatsChanged);
    }
    // GetPool chooses by the size of _lines, so this must precede the reset. Otherwise three large
    // lines would be pushed into the pool of the small ones.
    GetPool().PushAll(_instances);
    _lines.reset();
}

// Three properties are at most two lines: a building tells either its reward or its boost.
bool BuildingPropertyLinesLayout::AreFew() const {
    return _lines && _lines->GetProperties().size() <= 3;
}

bool BuildingPropertyLinesLayout::HasExtraExperience() const {
    return std::ranges::any_of(_instances, [](const auto& line) { return line->HasExtraExperience(); });
}

SceneObjectPool<BuildingPropertyLineView>& BuildingPropertyLinesLayout::GetPool() {
    // Three properties use the large template and four the small one. Each pool is created when it
    // is first needed and then kept.
    auto& pool = AreFew() ? _largePool : _pool;
    return pool ? *pool : pool.emplace(AreFew() ? *_largeLineTemplate : *_lineTemplate, GetObject());
}

void BuildingPropertyLinesLayout::TryAutoShowWarningTooltip() {
    bool isShown = false;
    for (const auto& line : _instances) {
        // The first line that can show its tooltip wins, and the lines after it hide theirs.
        isShown ? line->HideWarningTooltip() : void(isShown = line->TryShowTooltip(false));
    }
}

void BuildingPropertyLinesLayout::UpdateWarnings() {
    const auto& building = _lines->GetBuilding();
    const auto warnings = building ? building->GetWarnings() : std::vector<BuildingProperty>();
    for (const auto& line : _instances) {
        line->UpdateWarning(std::ranges::find(warnings, line->GetBuildingProperty()) != warnings.end());
    }
}

void BuildingPropertyLinesLayout::UpdateColumns() {
    const auto& building = _lines->GetBuilding();
    // One line with a value opens the column in every line. The upgrade column also needs a
    // building that can be upgraded.
    const bool hasUpgrades = building && building->IsUpgradable() &&
                             std::ranges::any_of(_instances, [](const auto& line) { return line->HasUpgradeAmount(); });
    const bool hasBoosts = std::ranges::any_of(_instances, [](const auto& line) { return line->HasBoostAmount(); });
    for (const auto& line : _instances) {
        line->ToggleColumns(hasUpgrades, hasBoosts);
    }
}

void BuildingPropertyLinesLayout::OnStatsChanged(BuildingProperty property) {
    for (const auto& line : _instances) {
        if (line->GetBuildingProperty() == property) {
            line->UpdateAmount();
        }
    }
    if (_lines) {
        // The warnings are read anew for every line, because a change of one property may alter
        // the warning of another.
        UpdateWarnings();
    }
}

} // namespace vtl
