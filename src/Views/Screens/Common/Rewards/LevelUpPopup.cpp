#include "Views/Screens/Common/Rewards/LevelUpPopup.h"

#include "Definitions/Rewards/RewardExtensions.h"
#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/Roads/RoadsManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Views/UI/Audio/AudioManager.h"

namespace vtl {

void LevelUpPopupRewardView::Initialize(const RewardElement& element, PopupManager& popups) {
    _rewardImage->Initialize(element.rewardImageData, popups);
    _newBadge->SetActive(element.isNew);
}

void LevelUpPopup::OnPopupOpen(LevelUpPopupRequest& request) {
    AudioManager::PlayClipWithLowerMusicVolume(Clip::LevelUp);
    const XPLevelProperties& level = request.GetXPLevelProperties();
    _levelText->SetLocalizedString(Localization::Integer(level.GetLevel()));
    _rewardList->Initialize<LevelUpPopupRewardView>(ListRewards(level),
                                                    [this](LevelUpPopupRewardView& view, const RewardElement& element) {
                                                        view.Initialize(element, GetPopupManager());
                                                    });
    _animator->SetSpeed(0);
    _animator->Play("LevelUpAnimation");
}

std::vector<LevelUpPopup::RewardElement> LevelUpPopup::ListRewards(const XPLevelProperties& level) const {
    const Game& game = GetGame();
    const int number = level.GetLevel();
    const auto buildings = RewardExtensions::SortBuildings(level.GetBuildings());

    std::vector<RewardElement> list;
    for (const Currency& currency : level.GetReward().ToCurrencyList()) {
        list.push_back({RewardImageData::CreateFromCurrency(currency)});
    }
    for (const auto* feature : game.Get<GameplayFeaturesCollection>().GetGameplayFeaturesUnlockedAtLevel(number)) {
        list.push_back({GameplayFeatureRewardImageData{feature->GetGameplayFeatureType()}, true});
    }
    for (const RoadType road : game.Get<RoadsManager>().GetRoadTypesUnlockedAtLevel(number)) {
        list.push_back({RoadRewardImageData{road}, true});
    }
    const std::vector<const AnyBuildingProperties*> kinds(buildings.begin(), buildings.end());
    for (const auto* walker : RewardExtensions::GetAssociatedWalkers(kinds, GetSection<WalkerPropertiesList>(game))) {
        list.push_back({WalkerRewardImageData{walker}});
    }
    for (const BuildingProperties* kind : buildings) {
        const int look = game.Get<AccessoryIndexRegistrar>().GetNextAccessoryIndex(*kind);
        list.push_back({BuildingRewardImageData{kind, {.accessoryIndex = look}, kind->GetShopObtainSource()},
                        kind->GetFirstUnlockLevel() == number});
    }
    return list;
}

void LevelUpPopup::OnHandleCloseClicked() {
    AudioManager::PlayClip(Clip::PopupClose);
    GetGame().Get<XPLevel>().EarnLevelUpReward(GetRequest().GetXPLevelProperties().GetLevel(), GetCloser());
}

void LevelUpPopup::OnPopupClosed() {
    _rewardList->Deinitialize();
}

} // namespace vtl
