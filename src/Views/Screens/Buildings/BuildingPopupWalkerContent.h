#pragma once

#include "Model/World/Traffic/IRoadAgent.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"
#include "Views/UI/Widgets/SwappingContent.h"
#include "Views/World/Walkers/WalkerImage.h"

#include <cstddef>
#include <vector>

namespace vtl {

class AnyBuilding;
class Game;
class PopupViewModel;
struct AnyBuildingProperties;

// All who come with a building, side by side.
class BuildingPopupWalkerTooltip : public TooltipVisuals<RoadAgentReservations> {
public:
    FIELDS(TooltipVisuals, _titleText, _walkerTemplate, _walkers)

    void Initialize(const RoadAgentReservations& walkers) override;
    void Deinitialize() override;

private:
    engine::Ref<VTLText> _titleText;
    engine::Ref<WalkerImage> _walkerTemplate;
    engine::Ref<engine::SceneObject> _walkers;

    std::vector<engine::Ref<WalkerImage>> _pictures;
};

// Shows in turn the people and vehicles that a building brings. A tap sends the camera after the one that is
// shown, if it is under way, and otherwise shows them all.
class BuildingPopupWalkerContent : public engine::Component {
public:
    FIELDS(engine::Component, _walkerImage, _tooltip, _swappingContent)
    METHODS(engine::Component, OnClicked)

    void Initialize(Game& game, const PopupViewModel& views);
    void Show(const AnyBuilding* building, const AnyBuildingProperties& kind); // the building may be null
    void Hide();

private:
    RoadAgentReservations ListWalkers(const AnyBuildingProperties& kind) const;
    void ShowWalker(std::size_t index);
    void ShowNext() { ShowWalker(_currentIndex + 1); }
    void OnClicked();
    bool TryFollowRoadAgent(const IRoadAgent* agent) const;

    engine::Ref<WalkerImage> _walkerImage;
    engine::Ref<BuildingPopupWalkerTooltip> _tooltip;
    engine::Ref<SwappingContent> _swappingContent;

    Game* _game = nullptr;
    const PopupViewModel* _views = nullptr;
    RoadAgentReservations _walkers;
    std::size_t _currentIndex = 0;
};

} // namespace vtl
