#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipDisplayHandler.h"

#include <memory>

namespace vtl {

class LiveOpsEvent;
class LiveOpsEventQuery;
class LiveOpsEventQueryManager;
class PopupManager;
class XPLevel;
struct FlyingObjectData;

// How much experience the next level takes, and where to get it.
class XPNeededTooltip : public engine::Component {
public:
    FIELDS(engine::Component, _tooltipDisplayHandler, _text, _buttonRoot)
    METHODS(engine::Component, OnToggleClicked, OnShowMeClicked)

    void Initialize(XPLevel& xpLevel, PopupManager& popupManager);
    void UpdateVisualsIfVisible();

private:
    void UpdateVisuals();
    void OnToggleClicked();
    void OnShowMeClicked();

    engine::Ref<TooltipDisplayHandler> _tooltipDisplayHandler;
    engine::Ref<VTLText> _text;
    engine::Ref<engine::SceneObject> _buttonRoot;
    engine::Ref<XPLevel> _xpLevel;
    engine::Ref<PopupManager> _popupManager;
};

// While an event multiplies experience the bar has another colour, and says by how much whenever some lands.
class LevelExtraXPEventView : public engine::Component {
public:
    FIELDS(engine::Component, _levelProgressBar, _regularFillSprite, _extraXPFillSprite)

    void Initialize(LiveOpsEventQueryManager& queries);
    void Deinitialize();
    void FlyingCurrencyFinishedPlaying(const FlyingObjectData& data);

private:
    void OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event);

    engine::Ref<engine::UIImage> _levelProgressBar;
    std::shared_ptr<const engine::Sprite> _regularFillSprite, _extraXPFillSprite;
    engine::Ref<LiveOpsEventQuery> _extraXpEventQuery;
};

} // namespace vtl
