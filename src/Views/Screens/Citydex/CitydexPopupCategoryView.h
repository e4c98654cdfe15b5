#pragma once

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Model/Features/Citydex/CitydexCategory.h"
#include "Views/Screens/Citydex/CitydexCards.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"

#include <memory>
#include <optional>

namespace vtl {

struct CitydexPopupCategoryStyleSettings {
    PopupHeaderStyleType headerStyle = PopupHeaderStyleType::Square_Blue;
    std::shared_ptr<const engine::Sprite> iconSprite;

    RECORD_FIELDS(headerStyle, iconSprite)
};

struct CitydexCategoryStyles
    : AssetCollection<CitydexCategoryStyles, CitydexCategoryType, CitydexPopupCategoryStyleSettings> {
    static constexpr auto File = "ui/citydex-categories";
};

// How far a tier is, what it pays, and the button that collects it.
class CitydexProgressInsetView : public engine::Component {
public:
    FIELDS(engine::Component, _rewardTemplate, _rewardsRoot, _rewardSource, _inProgressRoot, _description, _progressBar,
           _collectRoot)
    METHODS(engine::Component, OnClaimClicked)

    void Initialize(CitydexRewards& rewards, const CitydexRewards::Progress& progress);
    void Deinitialize();

private:
    void UpdateRewardItems();
    void OnClaimClicked() { _rewards->TryCollectNextReward(); }

    engine::Ref<CurrencyView> _rewardTemplate;
    engine::Ref<engine::SceneObject> _rewardsRoot, _inProgressRoot, _collectRoot;
    engine::Ref<CurrencyAnimationSource> _rewardSource;
    engine::Ref<VTLText> _description;
    engine::Ref<ProgressBarWithText> _progressBar;

    std::optional<SceneObjectPool<CurrencyView>> _rewardPool;
    engine::Ref<CitydexRewards> _rewards;
    CitydexRewards::Reward _reward;
};

// A category as the list lays it out, with the progress that it had then.
struct CitydexPopupCategoryData {
    engine::Vector2 GetSize() const { return size; }

    CitydexCategory* category;
    CitydexRewards::Progress progress;
    bool showsProgress;
    std::shared_ptr<const engine::Sprite> saleBanner; // may be null
    engine::Vector2 bannerSize;
    int columns;
    engine::Vector2 size;
};

// A page of the catalogue: a title, the progress, and a card for each kind.
class CitydexPopupCategoryView : public engine::Component, public IObjectPoolElement {
public:
    using CardPool = SceneObjectPool<CitydexPopupBuildingView>;

    FIELDS(engine::Component, _maxColumns, _frame, _header, _icon, _title, _tierText, _completedMark, _shine, _inset,
           _grid, _packControls, _notifyToggle, _saleBanner, _saleBadge)
    METHODS(engine::Component, OnPackClicked, OnNotifyClicked)

    // Asked of the template, so that a list needs no views to know how long it is.
    CitydexPopupCategoryData Measure(CitydexCategory& category, float availableWidth) const;

    void Initialize(const CitydexPopupCategoryData& data, PopupManager& popups, CardPool& cardPool);
    void Deinitialize() override;

private:
    float GetHeightOfHead(bool showsProgress) const; // the header, and the progress below it
    void ShowHeader(const CitydexPopupCategoryData& data);
    void ShowPack(const CitydexPopupCategoryData& data);
    void UpdateNotificationToggle() { _notifyToggle->Toggle(_category->AreNotificationsEnabled()); }
    void OnPackClicked() { _category->ShowBuildingPack(); }
    void OnNotifyClicked() { _category->RequestToggleNotifications(); }

    int _maxColumns = 6;
    engine::Ref<engine::UIImage> _frame, _header, _icon, _saleBanner;
    engine::Ref<VTLText> _title, _tierText;
    engine::Ref<engine::SceneObject> _completedMark, _shine, _packControls, _saleBadge;
    engine::Ref<NotifyToggle> _notifyToggle;
    engine::Ref<CitydexProgressInsetView> _inset;
    engine::Ref<engine::GridLayoutGroup> _grid;

    engine::Ref<CitydexCategory> _category;
    CardPool* _cardPool = nullptr;
    CardPool::Instances _cards;
};

} // namespace vtl
