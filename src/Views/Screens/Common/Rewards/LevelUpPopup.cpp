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
#include "Views/UI/Popups/PopupManagerView.h"

#include <algorithm>

namespace vtl {

void LevelUpPopupRewardView::Initialize(const RewardElement& element, PopupManager& popups) {
    _rewardImage->Initialize(element.rewardImageData, popups);
    _newBadge->SetActive(element.isNew);
}

void LevelUpPopupRewardGroup::Initialize(std::vector<RewardElement> elements, PopupManager& popups) {
    GetObject().SetActive(!elements.empty());
    _cards->Initialize<LevelUpPopupRewardView>(
        std::move(elements),
        [&popups](LevelUpPopupRewardView& view, const RewardElement& element) { view.Initialize(element, popups); });
    RequestLayout();
}

engine::LayoutSizes LevelUpPopupRewardGroup::GetLayoutSizes(engine::Axis axis) const {
    constexpr float CardWidth = 228, Padding = 30; // with the gap to the next one
    if (axis == engine::Axis::Vertical) {
        return {};
    }
    const int count = _cards->GetCount();
    return {float(std::min(count, _leastRoom)) * CardWidth + Padding, float(count) * CardWidth + Padding, 0};
}

void LevelUpPopupRewardGroup::SlideThrough() {
    constexpr float SecondsPerCard = 0.3f;
    if (GetObject().IsActive() && GetRectTransform().GetSize().x < GetLayoutSizes(engine::Axis::Horizontal).preferred) {
        _cards->ScrollToElement(_cards->GetCount());
        _cards->ScrollToElementOverTime(0, 0.6f + SecondsPerCard * float(_cards->GetCount()), {},
                                        {.withPadding = true});
    }
}

void LevelUpPopup::OnPopupOpen(LevelUpPopupRequest& request) {
    AudioManager::PlayClipWithLowerMusicVolume(Clip::LevelUp);
    const XPLevelProperties& level = request.GetXPLevelProperties();
    _levelText->SetLocalizedString(Localization::Integer(level.GetLevel()));
    _gifts->Initialize(ListGifts(level), GetPopupManager());
    _news->Initialize(ListNews(level), GetPopupManager());
    _animator->SetSpeed(0);
    _animator->Play("LevelUpAnimation");
}

std::vector<LevelUpPopup::RewardElement> LevelUpPopup::ListGifts(const XPLevelProperties& level) const {
    std::vector<RewardElement> list;
    for (const Currency& currency : level.GetReward().ToCurrencyList()) {
        list.push_back({RewardImageData::CreateFromCurrency(currency)});
    }
    for (const auto* feature :
         GetGame().Get<GameplayFeaturesCollection>().GetGameplayFeaturesUnlockedAtLevel(level.GetLevel())) {
        list.push_back({GameplayFeatureRewardImageData{feature->GetGameplayFeatureType()}, true});
    }
    return list;
}

std::vector<LevelUpPopup::RewardElement> LevelUpPopup::ListNews(const XPLevelProperties& level) const {
    const Game& game = GetGame();
    const int number = level.GetLevel();
    const auto buildings = RewardExtensions::SortBuildings(level.GetBuildings());

    std::vector<RewardElement> list;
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

// The answer to a video offer comes when that has gone from the screen. Till then the level would be offered twice.
bool LevelUpPopup::CanCloseManually() const {
    const Popup* offer = GetObject().GetComponentInParents<PopupManagerView>()->GetPreviousPopup();
    return PopupFor::CanCloseManually() && IsInFocus() && !(offer && offer->IsClosing());
}

void LevelUpPopup::OnHandleCloseClicked() {
    AudioManager::PlayClip(Clip::PopupClose);
    GetGame().Get<XPLevel>().EarnLevelUpReward(GetRequest().GetXPLevelProperties().GetLevel(), GetCloser());
}

void LevelUpPopup::OnPopupClosed() {
    _gifts->Deinitialize();
    _news->Deinitialize();
}

} // namespace vtl
