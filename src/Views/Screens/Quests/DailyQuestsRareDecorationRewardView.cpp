/*
 * Shows how near the player is to the next locked rare decoration, and leads to it in the shop.
 * Initialize has to come first, as it stores the game and subscribes to the flights. Show picks
 * the decoration and sets the bar at once; changes in the flights then move it with an animation,
 * until Hide clears the decoration.
 */
#include "Views/Screens/Quests/DailyQuestsRareDecorationRewardView.h"

#include "Definitions/Buildings/BuildingImageData.h"
#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/AccessoryIndexRegistrar.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Ownership/BuildingsManager.h"
#include "Views/UI/Flights/Flights.h"

#include <algorithm>

namespace vtl {

void DailyQuestsRareDecorationRewardView::Initialize(Game& game) {
    _game = &game;
    Flights::Get().UnderWayChangedEvent.Subscribe(this, &DailyQuestsRareDecorationRewardView::OnUnderWayChanged);
}

void DailyQuestsRareDecorationRewardView::Show() {
    using namespace Localization;
    _decoration = _game->Get<BuildingsManager>().TryGetFirstLockedRareDecoration();
    // Hide also drops the decoration found above if the feature is switched off.
    if (!_decoration || !GetSection<FeatureFlagProperties>(*_game).rareDecorationsEnabled) {
        return Hide();
    }
    GetObject().SetActive(true);
    _text->SetLocalizedString(Format(Key("unlock_x_with_daily_quests"), {Key("rare_decorations")}));
    const int look = _game->Get<AccessoryIndexRegistrar>().GetNextAccessoryIndex(*_decoration);
    _buildingImage->Initialize(_decoration, {.accessoryIndex = look});
    _targetFinder->Initialize();
    ShowProgress(false);
}

void DailyQuestsRareDecorationRewardView::Hide() {
    _decoration = nullptr;
    _targetFinder->Deinitialize();
    _buildingImage->Deinitialize();
    GetObject().SetActive(false);
}

void DailyQuestsRareDecorationRewardView::ShowProgress(bool animated) {
    // The subscription to the flights outlasts Hide, so calls also arrive while nothing is shown.
    if (!_decoration) {
        return;
    }
    const CurrencyType type = _decoration->unlockCurrency.ToCurrencyType();
    const std::int64_t target = _decoration->unlockCurrency.GetValue();
    // What is still in flight is taken off the balance: with 48 owned, 5 of them under way and a
    // target of 50, the bar shows 43. With 60 owned and none under way it stops at 50, and the
    // unlock button appears.
    const std::int64_t landed =
        std::min(target, _game->Get<Balance>().GetValue(type) - Flights::Get().GetAmountUnderWay(type));
    animated ? _progressBar->AnimateProgress(landed, target) : _progressBar->SetProgress(landed, target);
    _unlockButton->GetObject().SetActive(landed >= target);
    landed >= target ? _lockTweener->PlayIfStopped() : _lockTweener->StopAndReset();
}

void DailyQuestsRareDecorationRewardView::OnViewClicked() {
    auto& popups = _game->Get<PopupManager>();
    // Needs a decoration, so this may run only while the view is shown.
    const auto shop = std::make_shared<BuildingShopPopupRequest>(*_decoration);
    // The shop is requested first, because the popups to close are those below it.
    popups.RequestInActiveSequence(shop);
    popups.CloseAllPopupsBelow(shop, false);
}

} // namespace vtl
