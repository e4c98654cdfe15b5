/*
 * Shows what a request gives as a list of reward images, with a text, a background and a share
 * button that suit its origin. ListRewards turns the reward into image data, and OnPopupOpen hands
 * that to the list, whose elements are given up again in OnPopupClosed. The animation is prepared
 * at opening but runs only from OnPopupOpened on. Paying isn't done here, but in the close handler
 * of RewardPopup.
 */
#include "Views/Screens/Common/Rewards/ReceiveRewardPopup.h"

#include "Definitions/Rewards/RewardExtensions.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Services/GameplayEvents/GameplayEventManager.h"
#include "Views/World/RewardImages/RewardDistributorView.h"
#include "Views/World/RewardImages/RewardImage.h"

namespace vtl {

void ReceiveRewardPopup::OnPopupOpen(ReceiveRewardPopupRequest& request) {
    // A request without a text of its own falls back to the general one.
    _bodyText->SetLocalizedString(request.GetBodyText() ? request.GetBodyText()
                                                        : Localization::Key("daily_reward_received"));
    _rewardList->Initialize<RewardImage>(ListRewards(request), [this](RewardImage& image, const RewardImageData& data) {
        image.Initialize(data, GetPopupManager());
    });
    const auto* event = GetGame().Get<GameplayEventManagerCollection>().TryGetEventFromContext(request.GetContext());
    // There may be no event for the context, or one whose assets aren't loaded yet. Both give a
    // null background, and the image object is then switched off instead of showing an empty
    // sprite.
    const auto background = event && event->HasLoadedAssets() ? event->GetGameplayAssets()->backgroundImage : nullptr;
    _backgroundImage->SetSprite(background);
    _backgroundImage->GetObject().SetActive(background != nullptr);
    const bool isWeeklyPrize = request.GetParameters().context == GameContext::ChallengesEvent;
    _share->SetButtonType(isWeeklyPrize ? NativeSharingButtonType::ChallengeReward
                                        : NativeSharingButtonType::IAPReward);
    // Speed 0 keeps the started animation waiting until the popup has opened.
    _animator->SetSpeed(0);
    _animator->Play("ReceiveRewardAnimation");
}

std::vector<RewardImageData> ReceiveRewardPopup::ListRewards(const ReceiveRewardPopupRequest& request) const {
    using namespace RewardExtensions;
    // The lists below are all made from the exchanged reward, not from the one in the request, so
    // that the cards agree with each other.
    const Reward reward = GetGame().Get<Balance>().GetRewardWorth().Exchange(request.GetReward());
    std::vector<RewardImageData> list;
    for (const Currency& currency : reward.GetCurrencies().ToCurrencyList()) {
        // Currencies that the distributor view can't show get no card, so the list may be shorter
        // than the reward.
        if (GetViews().Get<RewardDistributorView>().CanShowCurrency(currency)) {
            list.push_back(RewardImageData::CreateFromCurrency(currency));
        }
    }
    for (const auto* walker : GetAssociatedWalkers(reward, GetSection<WalkerPropertiesList>(GetGame()))) {
        list.emplace_back(WalkerRewardImageData{walker});
    }
    for (const RoadType road : reward.GetRoads()) {
        // A road type that is already unlocked is left out, as it would bring nothing new.
        if (!GetGame().Get<RoadsManager>().IsRoadTypeUnlocked(road)) {
            list.emplace_back(RoadRewardImageData{road});
        }
    }
    // Grouping comes before sorting, and one card stands for a whole group, so there can be fewer
    // cards than buildings.
    for (const auto& group : SortBuildings(GroupBuildings(reward.GetBuildings(), request.GetBuildingGroupingType()))) {
        list.emplace_back(BuildingRewardImageData::OfGroup(group, request.GetParameters().buildingObtainSource,
                                                           request.GetContext()));
    }
    return list;
}

void ReceiveRewardPopup::OnPopupOpened() {
    _animator->SetSpeed(1);
    AudioManager::PlayClip(Clip::ShowReward);
}

void ReceiveRewardPopup::OnPopupClosed() {
    _rewardList->Deinitialize();
}

} // namespace vtl
