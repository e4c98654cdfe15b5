/*
 * Declares the last step of a chest, where its rewards are listed and may be doubled before they
 * are collected. The order of calls is Initialize() once, then Show() and Deinitialize() for each
 * chest. Between those two _rewards is set, and most private methods read it without a check. The
 * popup holds the same rewards object, so what is doubled here is also what it collects.
 */
#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Model/Economy/Chests/TreasureChestRewards.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/RewardImages/RewardImage.h"

#include <memory>
#include <vector>

namespace vtl {

class RewardDistributorView;

void ShowChestBuilding(RewardImage& image, const std::shared_ptr<const BuildingReward>& building, PopupManager& popups);

// Everything that a chest held, above the button that collects it. The wooden chest's can be doubled here.
class TreasureChestPopupContentOverview : public engine::Component {
public:
    // Counts kinds of currency, not amounts: 500 gold takes one place.
    static constexpr int MaxSpecialCurrencies = 2;

    FIELDS(engine::Component, _openTweener, _header, _multiplierBadge, _watchVideoButton, _collectButton,
           _woodenChestRoot, _woodenCurrencyParent, _otherChestsRoot, _goldStack, _landmark, _buildingsRoot,
           _buildingParent, _specialCurrencyParent, _currencyParent, _values, _goldValue, _cashValue,
           _rareBuildingsGroup, _rareBuildingsAmountText, _buildingTemplate, _cardTemplate, _currencyTemplate, _strips)

    void Initialize(RewardedAdsManager& rewardedAds, PopupManager& popups, const RewardDistributorView& distributor);
    // Needs rewards that aren't null, since it reads their type at once.
    void Show(std::shared_ptr<TreasureChestRewards> rewards);
    void Deinitialize();

private:
    // Only valid between Show() and Deinitialize(), as it reads _rewards unchecked.
    bool IsWooden() const { return _rewards->GetTreasureChestType() == TreasureChestType::Wooden; }
    void ShowGroups();
    // Both take what they show out of what they are given.
    void ShowHighlight(BuildingRewards& buildings, Currencies& currencies);
    void ShowSpecialCurrencies(Currencies& currencies);
    // Adds a copy of original under parent for each currency it shows.
    void ListCurrencies(const Currencies& currencies, const CurrencyView& original, engine::SceneObject& parent);
    void FitStrips();
    void ShowValues(const BuildingRewards& buildings);
    void UpdateLook();
    void OnRewardsDoubled();

    engine::Ref<Tweener> _openTweener;
    engine::Ref<PopupHeader> _header;
    engine::Ref<TextBadge> _multiplierBadge;
    engine::Ref<WatchVideoButton> _watchVideoButton;
    engine::Ref<VTLButton> _collectButton;
    engine::Ref<engine::SceneObject> _woodenChestRoot, _woodenCurrencyParent, _otherChestsRoot, _buildingsRoot,
        _buildingParent, _specialCurrencyParent, _currencyParent, _values, _rareBuildingsGroup;
    engine::Ref<CurrencyView> _goldStack, _goldValue, _cashValue, _cardTemplate, _currencyTemplate;
    engine::Ref<RewardImage> _landmark, _buildingTemplate;
    engine::Ref<VTLText> _rareBuildingsAmountText;
    // Rows that FitStrips() scales down to the width of their parents.
    std::vector<engine::Ref<engine::RectTransform>> _strips;

    // Not owned. Set by Initialize(), and they have to outlive this view.
    RewardedAdsManager* _rewardedAds = nullptr;
    PopupManager* _popups = nullptr;
    const RewardDistributorView* _distributor = nullptr;
    std::shared_ptr<TreasureChestRewards> _rewards;
    // The cards of all lists together, wooden, special and ordinary.
    std::vector<engine::Ref<CurrencyView>> _currencyItems;
};

} // namespace vtl
