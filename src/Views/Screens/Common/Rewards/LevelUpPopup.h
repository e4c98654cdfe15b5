#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Layout.h"
#include "Model/Core/XPLevel/LevelUpPopupRequest.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <vector>

namespace vtl {

// A card of what a level brings.
class LevelUpPopupRewardView : public engine::Component, public IObjectPoolElement {
public:
    struct RewardElement {
        RewardImageData rewardImageData;
        bool isNew = false;
    };

    FIELDS(engine::Component, _rewardImage, _newBadge)

    void Initialize(const RewardElement& element, PopupManager& popups);
    void Deinitialize() override { _rewardImage->Deinitialize(); }

private:
    engine::Ref<RewardImage> _rewardImage;
    engine::Ref<engine::SceneObject> _newBadge;
};

// A heading over a row of them, which is only there if there are some. As many as `leastRoom` are always seen whole.
class LevelUpPopupRewardGroup : public engine::InterfaceElement, public engine::ILayoutElement {
public:
    using RewardElement = LevelUpPopupRewardView::RewardElement;

    FIELDS(engine::InterfaceElement, _cards, _leastRoom)

    void Initialize(std::vector<RewardElement> elements, PopupManager& popups);
    void Deinitialize() { _cards->Deinitialize(); }
    void SlideThrough(); // from the last card to the first, if they don't all fit

    engine::LayoutSizes GetLayoutSizes(engine::Axis axis) const override;

private:
    engine::Ref<RecyclerScrollRect> _cards;
    int _leastRoom = 1;
};

// Stays until the level is paid, which may wait for the answer to a video offer.
class LevelUpPopup : public PopupFor<LevelUpPopupRequest> {
public:
    FIELDS(PopupFor, _animator, _levelText, _gifts, _news)
    METHODS(PopupFor, SlideThroughNews)

    std::string GetAnalyticsScreenName() const override { return "level_up"; }

protected:
    void OnPopupOpen(LevelUpPopupRequest& request) override;
    void OnPopupOpened() override { _animator->SetSpeed(1); }
    bool CanCloseManually() const override;
    void OnHandleCloseClicked() override;
    void OnPopupClosed() override;

private:
    using RewardElement = LevelUpPopupRewardView::RewardElement;

    std::vector<RewardElement> ListGifts(const XPLevelProperties& level) const;
    std::vector<RewardElement> ListNews(const XPLevelProperties& level) const;
    void SlideThroughNews() { _news->SlideThrough(); }

    engine::Ref<engine::Animator> _animator;
    engine::Ref<VTLText> _levelText;
    engine::Ref<LevelUpPopupRewardGroup> _gifts, _news; // what is the player's now, and what can be bought from now on
};

} // namespace vtl
