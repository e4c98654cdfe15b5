#pragma once

#include "Definitions/Chests/TreasureChestType.h"
#include "Model/Services/Store/Purchase.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"
#include "Views/UI/Store/IAPButtons.h"

#include <optional>

namespace vtl {

class TreasureChest;
class TreasureChestManager;

// The ways to get a chest: keys and money for the paid ones, a video for the wooden one; none before its level.
// Template: chests/buttons.
class TreasureChestButtons : public engine::Component {
public:
    FIELDS(engine::Component, _keysRoot, _keysButton, _moneyButton, _videoRoot, _freeText, _timer, _watchVideoButton,
           _lockRoot, _levelIcon)
    METHODS(engine::Component, OnKeysClicked)

    // Without the override it is on sale when the shop says so. An offer has one, and sells the chest at any level.
    void Initialize(TreasureChest& chest, TreasureChestManager& manager, PurchaseHandler& purchases, IapSource source,
                    std::optional<bool> isOnSaleOverride = {});
    void Deinitialize();
    // The one for keys or a video, never the one for money.
    engine::RectTransform& GetOpenButtonTutorialMask() const;

private:
    void OnKeysClicked();
    void UpdateLock();
    void OnChestUnlocked(TreasureChestType) { UpdateLock(); }
    void OnChestOpenableChanged(TreasureChestType type);

    engine::Ref<engine::SceneObject> _keysRoot, _videoRoot, _freeText;
    engine::Ref<CurrencyButton> _keysButton;
    engine::Ref<IAPSaleButton> _moneyButton;
    bool _isInOffer = false;
    engine::Ref<TimerView> _timer;
    engine::Ref<WatchVideoButton> _watchVideoButton;
    engine::Ref<engine::SceneObject> _lockRoot;
    engine::Ref<LevelIconViewWithTooltip> _levelIcon;

    engine::Ref<TreasureChest> _chest;
    engine::Ref<TreasureChestManager> _manager;
};

// What a chest holds for sure of the currency of a running event. Hidden without one.
class TreasureChestEventCurrencyView : public engine::Component {
public:
    FIELDS(engine::Component, _currencyView)

    void Initialize(const TreasureChest& chest);

private:
    engine::Ref<CurrencyView> _currencyView;
};

} // namespace vtl
