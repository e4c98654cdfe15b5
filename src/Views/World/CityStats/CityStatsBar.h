#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Utilities/GameContext.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/CityStats/CityStatsBarTooltip.h"

#include <memory>
#include <vector>

namespace vtl {

class Game;
class ICityStats;

ENUM(CityStat, Happiness, Housing, Jobs)

// One figure of a city. Taps show its warning if it has one, then what it means, then nothing.
class CityStatsBar : public engine::Component {
public:
    FIELDS(engine::Component, _stat, _progressBar, _normalStyle, _warningStyle, _valueText, _icon, _warningIcon,
           _tooltip, _happinessLowSprite, _happinessMediumSprite, _happinessHighSprite)
    METHODS(engine::Component, OnBarClicked)

    void Initialize(Game& game, const ICityStats& stats, GameContext context);
    // Says whether it has a warning. Only the top one gets the sign.
    bool UpdateValue(bool instant, bool isTopWarning);

protected:
    void OnDisabled() override;

private:
    struct Reading {
        LocalizedString value;
        float progress = 0;
        bool hasWarning = false;
    };

    Reading Read() const;
    std::shared_ptr<const engine::Sprite> GetIcon() const;
    std::vector<CityStatsBarTooltipRequest> GetTooltips() const;
    void OnBarClicked();

    CityStat _stat = CityStat::Happiness;
    engine::Ref<ProgressBar> _progressBar;
    ProgressBarType _normalStyle = ProgressBarType::None, _warningStyle = ProgressBarType::None;
    engine::Ref<VTLText> _valueText;
    engine::Ref<engine::UIImage> _icon;
    engine::Ref<engine::SceneObject> _warningIcon;
    engine::Ref<CityStatsBarTooltip> _tooltip;
    std::shared_ptr<const engine::Sprite> _happinessLowSprite, _happinessMediumSprite, _happinessHighSprite;

    Game* _game = nullptr;
    const ICityStats* _cityStats = nullptr;
    GameContext _context = GameContext::Default;
    float _progress = 0;
    std::size_t _tooltipIndex = 0; // the next one
};

// The bars below its object: of all islands together, of a visited city or of an event's island. Template:
// hud/city-stats.
class CityStatsBarsGroup : public engine::Component {
public:
    // The figures must be there as long as it is.
    void Initialize(Game& game, ICityStats& stats, GameContext context);

    // For tutorials.
    engine::RectTransform& GetHappinessBarMask() const;
    engine::RectTransform& GetAllBarsMask() const;

protected:
    void OnLateUpdate() override;

private:
    void OnStatsChanged() { _isOutOfDate = true; } // people come by the hundred in one frame
    void UpdateValues(bool instant);

    std::vector<CityStatsBar*> _cityStatsBars;
    bool _isOutOfDate = false;
};

} // namespace vtl
