/*
 * Describes the popup that collects a reward, multiplied if the player watches a video. Its rows
 * are pooled: taken out when the popup opens, kept in _currencyViews meanwhile and given back once
 * it is closed. GetReward reads through the request, so the methods that use it need a request
 * with a reward.
 */
#pragma once

#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/Core/Rewards/CollectVideoMultipliedRewardPopupRequest.h"
#include "Views/Screens/Common/Rewards/VideoMultipliedCurrencyView.h"
#include "Views/UI/Popups/Popup.h"

#include <optional>
#include <vector>

namespace vtl {

class PopupHeader;
class TextBadge;
class WatchVideoButton;

class CollectVideoMultipliedRewardPopup : public ToggleableInteractionPopup<CollectVideoMultipliedRewardPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(ToggleableInteractionPopup, OnCollectClicked)

    void OnCollectClicked();
    std::string GetAnalyticsScreenName() const override;

protected:
    // The pool needs the bound template, which is not there yet at construction.
    void OnInitialized() override { _currencyPool.emplace(*_currencyTemplate, GetObject()); }
    void OnPopupOpen(CollectVideoMultipliedRewardPopupRequest& request) override;
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;

private:
    IVideoMultipliedReward& GetReward() const { return *GetRequest().videoMultipliedReward; }
    void UpdateButtons();
    void OnRewardMultiplied();
    bool IsAnimating() const;
    engine::Routine AnimateMultiplying();
    engine::Routine AnimateCollecting();

    engine::Ref<PopupHeader> _header;
    engine::Ref<engine::SceneObject> _currencies, _smallCollectButton, _bigCollectButton;
    engine::Ref<VideoMultipliedCurrencyView> _currencyTemplate;
    engine::Ref<TextBadge> _multiplierBadge;
    engine::Ref<TextBadge> _videoMultiplierBadge; // what the video would do
    engine::Ref<WatchVideoButton> _watchVideoButton;
    std::optional<SceneObjectPool<VideoMultipliedCurrencyView>> _currencyPool;
    // The rows taken from the pool; both animations and IsAnimating go through them.
    std::vector<engine::Ref<VideoMultipliedCurrencyView>> _currencyViews;
};

} // namespace vtl
