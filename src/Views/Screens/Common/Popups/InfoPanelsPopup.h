/*
 * Declares a popup made of a row of panels and the pooled panel itself. The popup owns the pool,
 * which is built from a template panel, and gives each panel its data, the popup manager and the
 * context when it opens. The panel keeps these for a later click, because that comes long after
 * Initialize has returned.
 */
#pragma once

#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Views/UI/Popups/Popup.h"

#include <optional>
#include <string>

namespace engine {
class UIImage;
}

namespace vtl {

class BuildingImage;
class GradientFrameViewBase;
class LevelIconView;
class LiveOpsEventTimerView;
class PopupHeader;
class VTLButton;
class VTLText;

// One step of how something is played. A tap on a building tells more about it.
class InfoPanelFrameView : public engine::Component, public IObjectPoolElement {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(engine::Component, OnClicked)

    void Initialize(const InfoPanelData& panel, PopupManager& popupManager, GameContext context, bool isLastItem);
    void Deinitialize() override;

    void OnClicked();

private:
    engine::Ref<GradientFrameViewBase> _frameView;
    engine::Ref<engine::SceneObject> _arrow, _rays, _infoButton;
    engine::Ref<BuildingImage> _buildingImage;
    engine::Ref<engine::UIImage> _icon;
    engine::Ref<VTLText> _text;
    engine::Ref<PopupManager> _popupManager;
    // Null for a panel with just an icon. Shared ownership keeps the reward alive for a click,
    // independently of the panel data it came from.
    std::shared_ptr<const BuildingReward> _buildingReward;
    GameContext _context = GameContext::Default;
};

class InfoPanelsPopup : public PopupFor<InfoPanelsPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(PopupFor, OnPlayNowClicked)

    void OnPlayNowClicked();
    // Reads the current request, so it can only be asked while there is one.
    std::string GetAnalyticsScreenName() const override { return GetRequest().analyticsScreenName; }

protected:
    void OnInitialized() override { _infoPanelObjectPool.emplace(*_infoPanelTemplate, GetObject()); }
    void OnPopupOpen(InfoPanelsPopupRequest& request) override;
    void OnPopupClosed() override;

private:
    void ShowButtonOrLevel(const InfoPanelsPopupRequest& request);

    engine::Ref<PopupHeader> _header;
    engine::Ref<InfoPanelFrameView> _infoPanelTemplate;
    engine::Ref<engine::SceneObject> _infoPanels, _levelRequirement;
    engine::Ref<VTLText> _bodyText;
    engine::Ref<VTLButton> _playButton;
    engine::Ref<engine::UIImage> _background;
    engine::Ref<LevelIconView> _levelIcon;
    engine::Ref<LiveOpsEventTimerView> _timer;
    // Empty until OnInitialized, because the pool needs the template, which isn't bound yet at
    // construction. Opening and closing use it without a check.
    std::optional<SceneObjectPool<InfoPanelFrameView>> _infoPanelObjectPool;
};

} // namespace vtl
