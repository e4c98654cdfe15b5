/*
 * Lays out what a chest held and keeps the buttons in step with the video offer. Initialize()
 * stores the services, Show() fills the view for one chest, and Deinitialize() clears it for the
 * next. A wooden chest gets a plain list of currency cards; for the others, rewards pass through a
 * highlight, then the special cards, then the ordinary list, and each step removes what it has
 * shown from working copies. When the rewards are doubled, the existing cards get new amounts and
 * nothing is laid out again.
 */
#include "Views/Screens/Chests/TreasureChestPopupContentOverview.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Interface/RebuildRegistry.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Collections/InPlace.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/Core/Ads/RewardedAdsManager.h"
#include "Model/Economy/Chests/TreasureChest.h"
#include "Views/Screens/Chests/TreasureChestAssetSettings.h"
#include "Views/World/RewardImages/RewardDistributorView.h"
#include "Views/World/RewardImages/RewardImageData.h"

#include <algorithm>
#include <utility>

namespace vtl {

// Wraps the building as a group of one, the form in which RewardImage takes it. The popup uses
// this for its landmarks as well.
void ShowChestBuilding(RewardImage& image, const std::shared_ptr<const BuildingReward>& building,
                       PopupManager& popups) {
    image.Initialize(BuildingRewardImageData::OfGroup({building}, BuildingObtainSource::Chest, GameContext::Default),
                     popups);
}

void TreasureChestPopupContentOverview::Initialize(RewardedAdsManager& rewardedAds, PopupManager& popups,
                                                   const RewardDistributorView& distributor) {
    _rewardedAds = &rewardedAds;
    _popups = &popups;
    _distributor = &distributor;
    // Reads _rewards when it is called, so a single setup serves every later chest. It needs a
    // Show() before it.
    _watchVideoButton->Initialize(rewardedAds, [this] { return _rewards->MultiplyRewardsWithVideo(); });
    _watchVideoButton->Show();
}

void TreasureChestPopupContentOverview::Show(std::shared_ptr<TreasureChestRewards> rewards) {
    _rewards = std::move(rewards);
    _header->ApplyStyle(GetLooks(_rewards->GetTreasureChestType())->headerStyle);
    _header->SetTitle(TreasureChest::GetName(_rewards->GetTreasureChestType()));
    _woodenChestRoot->SetActive(IsWooden());
    _otherChestsRoot->SetActive(!IsWooden());
    if (IsWooden()) {
        // Deinitialize() undoes this for every chest type, subscribed or not.
        _rewards->RewardsDoubledEvent.Subscribe(this, &TreasureChestPopupContentOverview::OnRewardsDoubled);
        ListCurrencies(_rewards->GetReward().GetCurrencies(), *_cardTemplate, *_woodenCurrencyParent);
    } else {
        ShowGroups();
    }
    // Reads the buildings afresh from the rewards, so a landmark that ShowGroups() took out of its
    // copy still counts.
    ShowValues(_rewards->GetReward().GetBuildings());
    // Measures the cards, so it has to come after all of them have been made.
    FitStrips();
    UpdateLook();
    _openTweener->PlayFromStart();
}

// Also runs when the popup closes before the overview was shown. _rewards is null then, and there
// is nothing to unsubscribe from.
void TreasureChestPopupContentOverview::Deinitialize() {
    DestroyAll(_currencyItems);
    _buildingParent->DestroyChildren();
    _landmark->Deinitialize();
    if (const auto rewards = std::exchange(_rewards, nullptr)) {
        rewards->RewardsDoubledEvent.Unsubscribe(this, &TreasureChestPopupContentOverview::OnRewardsDoubled);
    }
}

void TreasureChestPopupContentOverview::ShowGroups() {
    // Copies, since the steps below remove entries and the rewards themselves must stay whole for
    // collecting.
    BuildingRewards buildings = _rewards->GetReward().GetBuildings();
    Currencies currencies = _rewards->GetReward().GetCurrencies();
    ShowHighlight(buildings, currencies);

    _buildingsRoot->SetActive(!buildings.empty());
    for (const auto& building : buildings) {
        ShowChestBuilding(Instantiate(*_buildingTemplate, *_buildingParent), building, *_popups);
    }
    ShowSpecialCurrencies(currencies);
    ListCurrencies(currencies, *_currencyTemplate, *_currencyParent);
    _currencyParent->SetSiblingIndex(MaxSpecialCurrencies);
}

// Picks at most one thing to stand out: a landmark, or else the gold of a gold chest.
void TreasureChestPopupContentOverview::ShowHighlight(BuildingRewards& buildings, Currencies& currencies) {
    const auto isLandmark = [](const auto& building) {
        return building->buildingProperties.buildingType == BuildingType::Landmark;
    };
    // Null without a landmark. One is taken out; any further ones stay in the list and appear
    // among the ordinary buildings.
    const auto landmark = QuorLinq::Pop(buildings, QuorLinq::FindIndex(buildings, isLandmark));
    const bool showsGold = !landmark && _rewards->GetTreasureChestType() == TreasureChestType::Gold &&
                           currencies.ContainsPositive(CurrencyType::Gold);
    _landmark->GetObject().SetActive(bool(landmark));
    _goldStack->GetObject().SetActive(showsGold);
    if (landmark) {
        ShowChestBuilding(*_landmark, landmark, *_popups);
    } else if (showsGold) {
        _goldStack->Initialize(currencies.GetCurrency(CurrencyType::Gold));
        // Otherwise the same gold would turn up again among the special or ordinary currencies.
        currencies.Remove(CurrencyType::Gold);
    }
}

// Moves up to MaxSpecialCurrencies kinds onto large cards, in the order tried here, and leaves the
// rest for the ordinary list. With Crane24h, Crane12h, LevelUp and Token, all showable, Crane24h
// and LevelUp get the two cards, while Crane12h and Token stay behind.
void TreasureChestPopupContentOverview::ShowSpecialCurrencies(Currencies& currencies) {
    using enum CurrencyType;
    Currencies special;
    const auto take = [&](CurrencyType type) {
        // A type that fails here stays in currencies, so being refused a card doesn't lose it.
        const bool isTaken = currencies.ContainsPositive(type) && _distributor->CanShowCurrency(type) &&
                             special.GetKeyCount() < MaxSpecialCurrencies;
        if (isTaken) {
            special += currencies.GetCurrency(type);
            currencies.Remove(type);
        }
        return isTaken;
    };
    // At most one kind of crane gets a card, so that cranes can't fill both places.
    for (const CurrencyType crane : {Crane, Crane168h, Crane72h, Crane48h, Crane24h, Crane18h, Crane12h}) {
        if (take(crane)) {
            break;
        }
    }
    for (const CurrencyType type : {LevelUp, DiamondKey, Gold, Token}) {
        take(type);
    }
    ListCurrencies(special, *_cardTemplate, *_specialCurrencyParent);
}

// Skips amounts that aren't positive and currencies the distributor can't show. Every view made
// goes into _currencyItems, whatever its parent, for doubling and clean-up.
void TreasureChestPopupContentOverview::ListCurrencies(const Currencies& currencies, const CurrencyView& original,
                                                       engine::SceneObject& parent) {
    for (const Currency& currency : currencies.OnlyPositive().ToCurrencyList()) {
        if (_distributor->CanShowCurrency(currency)) {
            _currencyItems.emplace_back(&Instantiate(original, parent))->Initialize(currency);
        }
    }
}

// Nobody looks for more beyond the edge of the last screen.
void TreasureChestPopupContentOverview::FitStrips() {
    engine::RebuildRegistry::Get().RebuildLayout(); // it tells how wide the cards are
    for (const auto& cards : _strips) {
        const float room = cards->GetParent()->GetSize().x;
        // Shrinks but never enlarges: 800 wide in a room of 600 gives 0.75, while 400 would give
        // 1.5 and stays at 1. The lower bound of 1 keeps an empty strip from dividing by zero.
        const float scale = std::min(1.0f, room / std::max(1.0f, cards->GetSize().x));
        cards->GetTransform().SetLocalScale({scale, scale, 1});
    }
}

// What the buildings would cost in the shop.
void TreasureChestPopupContentOverview::ShowValues(const BuildingRewards& buildings) {
    Currencies value;
    int rareCount = 0;
    for (const auto& building : buildings) {
        value += building->buildingProperties.baseConstructionCost;
        rareCount += building->buildingProperties.rarity == BuildingRarity::Rare ? 1 : 0;
    }
    // Covers the whole group; within it, gold and cash each show only if some building costs them.
    _values->SetActive(!IsWooden() && !buildings.empty());
    for (const auto& [view, type] : {std::pair(_goldValue, CurrencyType::Gold), {_cashValue, CurrencyType::Cash}}) {
        view->GetObject().SetActive(value.ContainsPositive(type));
        view->Initialize(value.GetCurrency(type));
    }
    _rareBuildingsGroup->SetActive(rareCount > 0);
    _rareBuildingsAmountText->SetLocalizedString(Localization::Integer(rareCount));
}

// With the pass the video is over at once, so there is no reason to take less while there is one.
void TreasureChestPopupContentOverview::UpdateLook() {
    // Asked anew on each call, since doubling changes the answer while the overview is open.
    const bool canDouble = _rewards->CanMultiplyWithVideo();
    _watchVideoButton->GetObject().SetActive(canDouble);
    _collectButton->SetLeadsOn(!canDouble);
    _collectButton->SetStyle(canDouble ? ButtonStyleType::RectangleLarge_Blue : ButtonStyleType::RectangleLarge_Green);
    // Hidden only if all three hold. With the pass but no video ready, collecting has to stay
    // possible, or the player would have no button to go on with.
    _collectButton->GetObject().SetActive(!(canDouble && _rewardedAds->HasNoAdsPass() && _rewardedAds->IsReady()));
    if (IsWooden() && !canDouble) {
        _multiplierBadge->ShowMultiplier(TreasureChestRewards::Multiplier, true);
    } else {
        _multiplierBadge->Hide();
    }
}

void TreasureChestPopupContentOverview::OnRewardsDoubled() {
    UpdateLook();
    for (const auto& view : _currencyItems) {
        // Reads the new total instead of multiplying the shown number. That fits because a wooden
        // chest's cards each stand for the full amount of their currency.
        view->SetAmount(_rewards->GetReward().GetCurrencies().GetValue(view->GetCurrencyType()));
    }
}

} // namespace vtl
