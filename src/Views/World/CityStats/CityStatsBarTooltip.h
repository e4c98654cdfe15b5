#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Utilities/GameContext.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipDisplayHandler.h"

#include <optional>

namespace vtl {

class Game;
class ICityStats;

struct CityStatsBarTooltipRequest {
    LocalizedString title; // may be missing
    LocalizedString description;
    std::optional<BuildingType> callToAction; // the buildings that lack something
};

// Explains a figure of the city, and may lead to what helps. It stays away during tutorials.
class CityStatsBarTooltip : public engine::Component {
public:
    FIELDS(engine::Component, _tooltipDisplayHandler, _title, _description, _buttonRoot)
    METHODS(engine::Component, OnCallToActionClicked)

    void Initialize(Game& game, const ICityStats& stats, GameContext context);

    void Show(CityStatsBarTooltipRequest request); // once what it shows now has gone
    void ForceHide(bool instant) { _tooltipDisplayHandler->Toggle(false, instant); }
    bool IsVisible() const { return _tooltipDisplayHandler->IsVisible(); }

private:
    void OnVisibilityChanged(VisibilityStatus status);
    void ShowPendingRequest();
    void OnCallToActionClicked();

    engine::Ref<TooltipDisplayHandler> _tooltipDisplayHandler;
    engine::Ref<VTLText> _title, _description;
    engine::Ref<engine::SceneObject> _buttonRoot;

    Game* _game = nullptr;
    const ICityStats* _cityStats = nullptr;
    GameContext _context = GameContext::Default;
    std::optional<CityStatsBarTooltipRequest> _pendingRequest;
    std::optional<BuildingType> _callToAction;
};

} // namespace vtl
