/*
 * Fills a league's header from its properties. Colours, cup and name come from the look that
 * GetLook finds, the rank line from DescribeRanks, and the reward places from PickHeaderRewards.
 * Initialize begins with Deinitialize, so a view can be filled again without keeping the callback
 * or the rewards of the league before.
 */
#include "Views/Screens/League/LEILeagueHeaderView.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/Screens/League/LEILooks.h"
#include "Views/World/RewardImages/RewardImageData.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

LocalizedString DescribeRanks(const Range<std::int64_t>& ranks) {
    using namespace Localization;
    // The stored maximum is inclusive and one less than the rank shown: a maximum of 9 reads as
    // 10. An unbounded maximum takes the first branch, so it never gets the + 1. The no-break
    // spaces keep both ends of a range on one line.
    const std::int64_t first = ShiftRank(ranks.minimum, 1);
    const LocalizedString range = ranks.AreEqual() || ranks.maximum == LEILeagueProperties::Unbounded
                                      ? Integer(first, NumberFormatting::XPlus)
                                      : Format("{0}\u00A0-\u00A0{1}", {Integer(first), Integer(ranks.maximum + 1)});
    return Concat({Key("REZE_RANK"), LiteralSpace(), range});
}

// The rarest building, the first road, the currencies.
std::vector<RewardImageData> PickHeaderRewards(const Reward& reward) {
    std::vector<RewardImageData> images;
    if (reward.HasBuildings()) {
        // Of equally rare buildings the first wins. The result is dereferenced below, which needs
        // the HasBuildings check above.
        const auto rarest = std::ranges::max_element(
            reward.GetBuildings(), {}, [](const auto& building) { return building->buildingProperties.rarity; });
        images.emplace_back(BuildingRewardImageData::OfGroup(
            {*rarest}, BuildingObtainSource::LeaderboardEventIslandEvent, GameContext::LeaderboardEventIslandEvent));
    }
    if (reward.HasRoads()) {
        images.emplace_back(RoadRewardImageData{reward.GetRoads().front()});
    }
    for (const Currency& currency : reward.GetCurrencies().ToCurrencyList()) {
        images.push_back(RewardImageData::CreateFromCurrency(currency));
    }
    return images;
}

} // namespace

void LEILeagueHeaderView::Initialize(const LEILeagueProperties& league, PopupManager& popups,
                                     engine::Callback<> onClicked) {
    // Must come before the new callback is stored, since it empties _onClicked.
    Deinitialize();
    _onClicked = std::move(onClicked);

    const LEILeaderboardAssetSettings& look = GetLook(league);
    _headerTop->SetColor(look.headerTopColor);
    _headerBottom->SetColor(look.headerBottomColor);
    _trophy->SetSprite(look.trophySprite);
    _shineEffect->SetActive(_allowShineEffect && look.showShineEffect);
    _rankRangeText->SetLocalizedString(DescribeRanks(league.range));
    look.ShowName(*_leagueNameText);

    const auto images = PickHeaderRewards(league.reward);
    // The order of the images decides what is dropped: with five images and three places, the last
    // two are not shown. With one image, the other two places stay hidden, as Deinitialize left
    // them.
    for (std::size_t i = 0; i < std::min(images.size(), _rewards.size()); ++i) {
        _rewards[i]->GetObject().SetActive(true);
        _rewards[i]->Initialize(images[i], popups);
    }
}

void LEILeagueHeaderView::Deinitialize() {
    _onClicked = {};
    for (const auto& reward : _rewards) {
        reward->Deinitialize();
        reward->GetObject().SetActive(false);
    }
}

} // namespace vtl
