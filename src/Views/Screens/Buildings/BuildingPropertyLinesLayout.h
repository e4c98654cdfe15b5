/*
 * Divides the display of a building's figures between a layout, which owns the data and the pools,
 * and line views, which read that data by reference. The layout passes each view its property and
 * a copy of the shared surroundings, then tells it about warnings and columns that depend on the
 * building or on the other lines. A view keeps its own copy of its current line and decides from
 * it what is visible.
 */
#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Views/Screens/Common/Shop/BuildingPropertyLines.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"

#include <optional>
#include <vector>

namespace vtl {

class Game;

// One figure of a building, with what an upgrade and landmarks add. While it is too low it can tell why.
class BuildingPropertyLineView : public engine::Component, public IObjectPoolElement {
public:
    // The references must outlive the line's use of them. They also make the struct impossible to
    // assign, which is why a line emplaces and resets its copy.
    struct Surroundings {
        Game& game;
        const BuildingPropertyLines& lines;
        TooltipDisplayGroup& tooltips;
        engine::Decimal xpMultiplier;
        bool hidesExperience;
        bool allowsTooltip;
    };

    FIELDS(engine::Component, _canvasGroup, _name, _icon, _warningIcon, _warningButton, _warningTooltip, _amount,
           _timer, _fullTextStyle, _notFullTextStyle, _upgradeColumn, _upgradeAmount, _boostColumn, _boostAmount,
           _extraXp)
    METHODS(engine::Component, OnWarningClicked)

    void Initialize(BuildingProperty property, const Surroundings& surroundings);
    void Deinitialize() override;

    BuildingProperty GetBuildingProperty() const { return _property; }
    // A line without an amount is hidden, so its upgrade text must not open the column for the
    // others. The same holds for boosts.
    bool HasUpgradeAmount() const { return _line.amountText && _line.upgradeText; }
    bool HasBoostAmount() const { return _line.amountText && _line.boostText; }
    bool HasExtraExperience() const;

    void UpdateAmount();
    void UpdateWarning(bool hasWarning);
    void ToggleColumns(bool showUpgradeAmount, bool showBoostAmount);
    bool TryShowTooltip(bool isAsked); // unasked only if the player can help
    void HideWarningTooltip() { GetTooltip().Hide(); }

private:
    TooltipDisplayHandler& GetTooltip() const { return _warningTooltip->GetTooltipDisplayHandler(); }
    void OnWarningClicked();

    engine::Ref<engine::CanvasGroup> _canvasGroup;
    engine::Ref<VTLText> _name, _amount, _upgradeAmount, _boostAmount, _extraXp;
    engine::Ref<engine::UIImage> _icon;
    engine::Ref<engine::SceneObject> _warningIcon, _upgradeColumn, _boostColumn;
    engine::Ref<engine::Button> _warningButton;
    engine::Ref<TooltipDescriptionButton> _warningTooltip;
    engine::Ref<TimerView> _timer;
    TextStyleType _fullTextStyle = TextStyleType::None, _notFullTextStyle = TextStyleType::None;

    // Filled from Initialize to Deinitialize. UpdateAmount dereferences it unchecked and may be
    // called only in between.
    std::optional<Surroundings> _surroundings;
    BuildingProperty _property = BuildingProperty::People;
    BuildingPropertyLine _line;
    // Set by UpdateWarning and decides whether TryShowTooltip goes on to look for a suggestion.
    bool _hasTooltip = false;
};

// All figures of a building, one below the other. They follow the building while they are shown.
class BuildingPropertyLinesLayout : public engine::Component {
public:
    FIELDS(engine::Component, _lineTemplate, _largeLineTemplate, _tooltipGroup)

    void Show(Game& game, BuildingPropertyLines lines);
    void Hide();
    bool AreFew() const;              // and leave half of the popup free
    bool HasExtraExperience() const;  // a live event raises a figure
    void TryAutoShowWarningTooltip(); // of the first line that has one

    engine::RectTransform& GetTutorialMask() const { return engine::RectTransform::GetOrAdd(GetObject()); }

private:
    SceneObjectPool<BuildingPropertyLineView>& GetPool();
    void UpdateWarnings();
    void UpdateColumns();
    void OnStatsChanged(BuildingProperty property);

    engine::Ref<BuildingPropertyLineView> _lineTemplate, _largeLineTemplate;
    engine::Ref<TooltipDisplayGroup> _tooltipGroup;

    // Present from Show to Hide. The lines refer to this object, so it must not be replaced while
    // they are in use.
    std::optional<BuildingPropertyLines> _lines;
    // Created on demand by GetPool and kept after Hide, so that a later Show can reuse the views.
    std::optional<SceneObjectPool<BuildingPropertyLineView>> _pool, _largePool;
    SceneObjectPool<BuildingPropertyLineView>::Instances _instances;
};

} // namespace vtl
