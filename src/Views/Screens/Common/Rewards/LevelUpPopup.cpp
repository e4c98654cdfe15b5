/*
 * Fills the popup for a reached level with two rows of cards, the currencies of its reward and the
 * things it unlocks. OnPopupOpen builds both lists, passes them to the groups and holds the
 * animation still until the popup has fully opened. A tap on close doesn't close anything
 * directly, but asks XPLevel for the reward and hands over the closer. The groups filled in
 * OnPopupOpen are emptied again in OnPopupClosed, so the two must stay in step.
 */
#include "Views/Screens/Common/Rewards/LevelUpPopup.h"

#include "Definitions/Buildings/BuildingPropertiesList.h"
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
namespace {

// Not those who roam any street, or came with a building of an earlier level.
std::vector<const WalkerProperties*> ListNewWalkers(const Game& game, int level) {
    // Sorts the shop's buildings by first unlock level. At level 5, one from level 3 goes to the
    // earlier ones, one from level 5 to the latest, and one from level 7 to neither.
    std::vector<const AnyBuildingProperties*> earlier, latest;
    for (const auto* kind :
         GetSection<BuildingPropertiesList>(game).GetBuildings(BuildingAvailability::Shop, BuildingType::All)) {
        if (kind->GetFirstUnlockLevel() <= level) {
            (kind->GetFirstUnlockLevel() == level ? latest : earlier).push_back(kind);
        }
    }
    const auto& all = GetSection<WalkerPropertiesList>(game);
    const auto known = RewardExtensions::GetAssociatedWalkers(earlier, all);
    // Walkers are compared by address, so a walker that belongs to both a new and an earlier
    // building is dropped.
    return QuorLinq::Where(RewardExtensions::GetAssociatedWalkers(latest, all), [&](const WalkerProperties* walker) {
        return walker->availability != WalkerAvailability::Island && std::ranges::count(known, walker) == 0;
    });
}

} // namespace

void LevelUpPopupRewardView::Initialize(const RewardElement& element, PopupManager& popups) {
    _rewardImage->Initialize(element.rewardImageData, popups);
    // Set in both cases, because a pooled card may still carry the badge of its last use.
    _newBadge->SetActive(element.isNew);
}

void LevelUpPopupRewardGroup::Initialize(std::vector<RewardElement> elements, PopupManager& popups) {
    // Must come before the list is moved into the cards below, after which its emptiness would
    // tell nothing.
    GetObject().SetActive(!elements.empty());
    _cards->Initialize<LevelUpPopupRewardView>(
        std::move(elements),
        [&popups](LevelUpPopupRewardView& view, const RewardElement& element) { view.Initialize(element, popups); });
    // The widths depend on the number of cards, so the layout has to be asked for again once that
    // has changed.
    RequestLayout();
}

// Five cards with a least room of 3 give a minimum of 3 * 228 + 30 = 714 and a preferred width of
// 5 * 228 + 30 = 1170. With fewer cards than the least room, both are the same. The height is left
// to others.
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
    // A hidden group has nothing to slide, and one that got its full preferred width already shows
    // all its cards.
    if (GetObject().IsActive() && GetRectTransform().GetSize().x < GetLayoutSizes(engine::Axis::Horizontal).preferred) {
        _cards->ScrollToElement(_cards->GetCount());
        // The time grows with the row, so that long rows don't rush by: five cards take 0.6 + 5 *
        // 0.3 = 2.1 seconds.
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
    // With the speed at 0 the animation is started but stands still, until OnPopupOpened sets the
    // speed to 1.
    _animator->SetSpeed(0);
    _animator->Play("LevelUpAnimation");
}

std::vector<LevelUpPopup::RewardElement> LevelUpPopup::ListGifts(const XPLevelProperties& level) const {
    std::vector<RewardElement> list;
    for (const Currency& currency : level.GetReward().ToCurrencyList()) {
        // The new flag keeps its default of false, so gifts carry no badge.
        list.push_back({RewardImageData::CreateFromCurrency(currency)});
    }
    return list;
}

// First what the city has never had, then what it gets one more of.
std::vector<LevelUpPopup::RewardElement> LevelUpPopup::ListNews(const XPLevelProperties& level) const {
    const Game& game = GetGame();
    const int number = level.GetLevel();
    auto buildings = RewardExtensions::SortBuildings(level.GetBuildings());
    // Puts the kinds first unlocked at this level in front and keeps the sorted order within both
    // parts: unlock levels 5, 3, 5, 2 become 5, 5, 3, 2 at level 5. The result is the second part,
    // a view into the same vector, so that vector must not change until both parts are listed.
    const auto more = std::ranges::stable_partition(
        buildings, [number](const BuildingProperties* kind) { return kind->GetFirstUnlockLevel() == number; });

    std::vector<RewardElement> list;
    const auto addBuildings = [&](const auto& kinds, bool areNew) {
        for (const BuildingProperties* kind : kinds) {
            const int look = game.Get<AccessoryIndexRegistrar>().GetNextAccessoryIndex(*kind);
            list.push_back(
                {BuildingRewardImageData{kind, {.accessoryIndex = look}, kind->GetShopObtainSource()}, areNew});
        }
    };
    for (const auto* feature : game.Get<GameplayFeaturesCollection>().GetGameplayFeaturesUnlockedAtLevel(number)) {
        list.push_back({GameplayFeatureRewardImageData{feature->GetGameplayFeatureType()}, true});
    }
    for (const RoadType road : game.Get<RoadsManager>().GetRoadTypesUnlockedAtLevel(number)) {
        list.push_back({RoadRewardImageData{road}, true});
    }
    addBuildings(std::ranges::subrange(buildings.begin(), more.begin()), true);
    for (const WalkerProperties* walker : ListNewWalkers(game, number)) {
        list.push_back({WalkerRewardImageData{walker}});
    }
    addBuildings(more, false);
    return list;
}

// The answer to a video offer comes when that has gone from the screen. Till then the level would be offered twice.
bool LevelUpPopup::CanCloseManually() const {
    const Popup* offer = GetObject().GetComponentInParents<PopupManagerView>()->GetPreviousPopup();
    // The popup before this one may be null, which doesn't hinder closing. If there is one, it
    // must not be in the middle of closing.
    return PopupFor::CanCloseManually() && IsInFocus() && !(offer && offer->IsClosing());
}

void LevelUpPopup::OnHandleCloseClicked() {
    AudioManager::PlayClip(Clip::PopupClose);
    // The closer goes along with the call, so this handler returns without having closed the popup
    // itself.
    GetGame().Get<XPLevel>().EarnLevelUpReward(GetRequest().GetXPLevelProperties().GetLevel(), GetCloser());
}

void LevelUpPopup::OnPopupClosed() {
    _gifts->Deinitialize();
    _news->Deinitialize();
}

} // namespace vtl
