#pragma once

#include "Views/Screens/Mission/M2MEventPopup.h"

#include <string>

namespace vtl {

class CurrencyAnimatorTargetFinder;
class CurrencyBarView;
class M2MRewardTrackView;

// The rewards of a mission. Once its time is over, the only way out is to collect them.
class M2MRewardTrackPopup : public M2MEventPopup<M2MRewardTrackPopupRequest> {
public:
    void VisitFields(engine::FieldBinder& binder) override;
    METHODS(M2MEventPopup, OnCollectRewardsClick)

    std::string GetAnalyticsScreenName() const override { return "m2m_reward_track"; }

private:
    void OnPopupOpen(M2MRewardTrackPopupRequest& request) override;
    void OnPopupOpened() override;
    void OnPopupClose(bool instant) override;
    void OnPopupClosed() override;
    bool CanCloseManually() const override { return M2MEventPopup::CanCloseManually() && !HasExpired(); }

    bool HasExpired() const { return GetEvent().GetCurrentState() == GameplayEventState::Expired; }
    void UpdateHeader();
    void OnStateChanged(GameplayEventState state);
    void OnProgressChanged();
    void OnCollectRewardsClick();

    engine::Ref<engine::UIImage> _backgroundImage;
    engine::Ref<CurrencyAnimatorTargetFinder> _targetFinder;
    engine::Ref<CurrencyBarView> _currencyBar; // what is mined, or gold for the last chance
    engine::Ref<engine::SceneObject> _buttonsBar;
    engine::Ref<VTLText> _hintText;
    engine::Ref<M2MRewardTrackView> _rewardTrackView;
};

} // namespace vtl
