/*
 * Lays out and fills one page of the catalogue: header, progress, sale banner and a grid of cards.
 * Measure works out the columns and the full size from the template, before a view is needed;
 * Initialize later takes that result and gives each part its share of the height. The two must
 * therefore agree on what the height consists of, and both rely on GetHeightOfHead. Cards come
 * from a pool shared with other pages and go back in Deinitialize.
 */
#include "Views/Screens/Citydex/CitydexPopupCategoryView.h"

#include "Engine/Interface/RectTransform.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Features/BuildingPacks/BuildingPack.h"
#include "Model/Features/BuildingPacks/BuildingPackSaleLiveOpsEvent.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"

#include <algorithm>

namespace vtl {

void CitydexProgressInsetView::Initialize(CitydexRewards& rewards, const CitydexRewards::Progress& progress) {
    using Localization::Key;
    _rewards = &rewards;
    // Set before UpdateRewardItems, which reads the reward from here, now and whenever the
    // multiplier event is raised.
    _reward = progress.reward;
    _rewardSource->Initialize(rewards);
    rewards.RewardMultipliedEvent.Subscribe(this, &CitydexProgressInsetView::UpdateRewardItems);

    _inProgressRoot->SetActive(!progress.isCompleted);
    _collectRoot->SetActive(progress.isCompleted);
    _description->SetLocalizedString(!progress.HasReward() ? Key("citydex_progress_no_reward")
                                     : progress.tier == 1  ? Key("citydex_progress_tier_one")
                                                           : Key("citydex_progress_tier_two"));
    // The fraction is cut to a whole percent, not rounded: 0.456 gives 45 of 100, and 0.999 still
    // gives 99.
    _progressBar->SetProgress(std::int64_t(progress.progressPercentage * 100), 100);
    _progressBar->ApplyStyle(!progress.HasReward() ? ProgressBarType::Default_Blue
                             : progress.tier == 1  ? ProgressBarType::Default_Green
                                                   : ProgressBarType::Default_Orange);
    UpdateRewardItems();
}

void CitydexProgressInsetView::Deinitialize() {
    if (_rewards) {
        _rewards->RewardMultipliedEvent.Unsubscribe(this, &CitydexProgressInsetView::UpdateRewardItems);
    }
    _rewards = nullptr;
    _rewardSource->Deinitialize();
}

void CitydexProgressInsetView::UpdateRewardItems() {
    if (!_rewardPool) {
        _rewardPool.emplace(*_rewardTemplate, GetObject());
    }
    // Puts back the items of the last run, so that a second run replaces them instead of adding to
    // them.
    _rewardPool->PushAll();
    for (const Currency& currency : _reward->GetReward().WithoutEmpty().ToCurrencyList()) {
        _rewardPool->Pop(*_rewardsRoot).Initialize(currency);
    }
}

CitydexPopupCategoryData CitydexPopupCategoryView::Measure(CitydexCategory& category, float availableWidth) const {
    const CitydexRewards::Progress progress = category.GetRewards().GetProgress();
    // Goes away once the rewards are completed and none is waiting to be collected.
    const bool showsProgress = !progress.isCompleted || progress.IsPending();
    const engine::Vector2 spacing = _grid->GetSpacing();
    const engine::Vector2 step = _grid->GetCellSize() + spacing;
    const engine::Vector2 padding{float(_grid->GetPadding().GetSum(engine::Axis::Horizontal)),
                                  float(_grid->GetPadding().GetSum(engine::Axis::Vertical))};

    // With cells 100 wide, a spacing of 10 and a padding of 20 in total, a width of 470 gives 450
    // / 110, so 4 columns. A very narrow list still gets one. _maxColumns must be at least 1, as
    // clamp needs its bounds in order.
    const int columns = std::clamp(int((availableWidth - padding.x) / step.x), 1, _maxColumns);
    // Rounds up: 9 buildings in 4 columns give 12 / 4 = 3 rows, and 8 give 11 / 4 = 2.
    const int rows = (int(category.GetBuildings().size()) + columns - 1) / columns;
    // A step includes the gap after a cell, so the gap after the last one is taken off: 4 columns
    // are 440 - 10 + 20 = 450 wide.
    const engine::Vector2 grid = engine::Vector2{step.x * float(columns), step.y * float(rows)} - spacing + padding;

    const BuildingPack* pack = category.GetBuildingPack();
    const auto banner = pack && pack->HasSaleEvent() ? pack->GetSaleEvent()->GetAssets()->saleBanner : nullptr;
    engine::Vector2 bannerSize;
    if (banner) {
        // Narrows the banner to the cells and keeps its proportions: 600 by 120 over 4 cells of
        // 100 becomes 400 by 80.
        bannerSize.x = std::min(_grid->GetCellSize().x * float(columns), banner->rect.width);
        bannerSize.y = banner->rect.height * bannerSize.x / banner->rect.width;
    }
    // These go by position, so they must keep the order of the fields in CitydexPopupCategoryData.
    return {&category,
            progress,
            showsProgress,
            banner,
            bannerSize,
            columns,
            {grid.x, grid.y + GetHeightOfHead(showsProgress) + bannerSize.y}};
}

float CitydexPopupCategoryView::GetHeightOfHead(bool showsProgress) const {
    const auto& lowest =
        *(showsProgress ? _inset->GetObject() : _header->GetObject()).GetComponent<engine::RectTransform>();
    // The distance down to the lower edge, for a part hung by its top: 60 high at y = -70 gives
    // 130.
    return lowest.GetSizeDelta().y - lowest.GetAnchoredPosition().y;
}

void CitydexPopupCategoryView::Initialize(const CitydexPopupCategoryData& data, PopupManager& popups,
                                          CardPool& cardPool) {
    // ShowPack reads the category from here, so this comes first.
    _category = data.category;
    ShowHeader(data);
    ShowPack(data);
    _inset->GetObject().SetActive(data.showsProgress);
    _inset->Initialize(data.category->GetRewards(), data.progress);

    // Undoes the sum in Measure: of 560, a head of 130 and a banner of 80 leave 350 for the grid.
    _grid->GetRectTransform().SetSizeDelta({0, data.size.y - GetHeightOfHead(data.showsProgress) - data.bannerSize.y});
    _grid->SetColumns(data.columns);
    _cardPool = &cardPool;
    for (CitydexBuilding& building : data.category->GetBuildings()) {
        // _cards records which cards this page took, so that Deinitialize returns those and not
        // the ones of other pages.
        cardPool.Pop(_grid->GetObject(), _cards).Initialize(building, popups, data.progress.tier > 1);
    }
}

void CitydexPopupCategoryView::Deinitialize() {
    _inset->Deinitialize();
    if (_category) {
        _category->NotificationToggleChangedEvent.Unsubscribe(this,
                                                              &CitydexPopupCategoryView::UpdateNotificationToggle);
    }
    if (_cardPool) {
        _cardPool->PushAll(_cards);
    }
}

void CitydexPopupCategoryView::ShowHeader(const CitydexPopupCategoryData& data) {
    using namespace Localization;
    const auto style = CitydexCategoryStyles::GetAsset(data.category->GetCategoryType());
    const auto colours = PopupHeaderStyleSettingsAssetCollection::GetAsset(style->headerStyle);
    _frame->SetSprite(colours->frameSprite);
    _header->SetSprite(colours->backgroundSprite);
    _icon->SetSprite(style->iconSprite);
    _title->ApplyStyle(colours->textStyle);
    _title->SetLocalizedString(data.category->GetLocalizedTitle());

    const CitydexRewards& rewards = data.category->GetRewards();
    // A first tier goes without a number, and so does a page whose progress is hidden.
    _tierText->GetObject().SetActive(data.progress.tier > 1 && rewards.HasRewards() && data.showsProgress);
    _tierText->ApplyStyle(colours->textStyle);
    _tierText->SetLocalizedString(Format(Key("tier_x"), {Integer(data.progress.tier)}));
    _completedMark->SetActive(!data.showsProgress);
    // Asked of the rewards now, whereas the mark above follows the measured progress.
    _shine->SetActive(rewards.IsCompleted());
}

void CitydexPopupCategoryView::ShowPack(const CitydexPopupCategoryData& data) {
    const BuildingPack* pack = _category->GetBuildingPack();
    _packControls->SetActive(pack != nullptr);
    _saleBanner->GetObject().SetActive(data.saleBanner != nullptr);
    // The controls and the banner are switched by now, so a reused view does not keep those of an
    // earlier pack.
    if (!pack) {
        return;
    }
    _category->NotificationToggleChangedEvent.Subscribe(this, &CitydexPopupCategoryView::UpdateNotificationToggle);
    UpdateNotificationToggle();
    _saleBanner->SetSprite(data.saleBanner);
    _saleBanner->GetRectTransform().SetSizeDelta(data.bannerSize);
    _saleBanner->GetRectTransform().SetAnchoredPosition({0, -GetHeightOfHead(data.showsProgress) - 6});
    _saleBadge->SetActive(pack->IsOnSale());
}

} // namespace vtl
