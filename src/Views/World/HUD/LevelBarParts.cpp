/*
 * Holds two parts of the level bar: a tooltip with the XP still needed for the next level, and the
 * look of the bar during an extra XP event. The tooltip's text is written when it is toggled or,
 * if it is visible, on request. The event view follows the active event from Initialize to
 * Deinitialize, and shows a multiplier when a flying currency has arrived.
 */
#include "Views/World/HUD/LevelBarParts.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/NotEnoughCurrencyPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Views/UI/Flights/FlyingObjectData.h"
#include "Views/World/Plings/Pling.h"
#include "Views/World/Plings/PlingManager.h"

namespace vtl {

void XPNeededTooltip::Initialize(XPLevel& xpLevel, PopupManager& popupManager) {
    _xpLevel = &xpLevel;
    _popupManager = &popupManager;
    _tooltipDisplayHandler->HideInstant();
}

void XPNeededTooltip::UpdateVisualsIfVisible() {
    // A hidden tooltip can be left out of date, because OnToggleClicked writes the text before it
    // shows it.
    if (_tooltipDisplayHandler->IsVisible()) {
        UpdateVisuals();
    }
}

void XPNeededTooltip::UpdateVisuals() {
    const bool isAtMaximum = _xpLevel->HasReachedMaxLevel();
    _text->SetLocalizedString(
        isAtMaximum ? Localization::Key("max_level_reached")
                    : Localization::Format(Localization::Key("xp_needed"),
                                           {Localization::Integer(_xpLevel->GetRemainingXpUntilLevelUp())}));
    // At the highest level there is no XP left to gain, so the button goes too.
    _buttonRoot->SetActive(!isAtMaximum);
}

void XPNeededTooltip::OnToggleClicked() {
    UpdateVisuals();
    _tooltipDisplayHandler->ToggleVisibility();
}

void XPNeededTooltip::OnShowMeClicked() {
    _popupManager->RequestInActiveSequence(std::make_shared<NotEnoughCurrencyPopupRequest>(Currency::XPCurrency(0)));
    _tooltipDisplayHandler->Hide();
}

void LevelExtraXPEventView::Initialize(LiveOpsEventQueryManager& queries) {
    _extraXpEventQuery = &queries.GetQuery(LiveOpsEventType::ExtraXP);
    _extraXpEventQuery->ActiveEventChangedEvent.Subscribe(this, &LevelExtraXPEventView::OnActiveEventChanged);
    // An event that is already running is applied at once, without waiting for the next change.
    OnActiveEventChanged(_extraXpEventQuery->GetActiveEvent());
}

void LevelExtraXPEventView::Deinitialize() {
    if (_extraXpEventQuery) {
        _extraXpEventQuery->ActiveEventChangedEvent.Unsubscribe(this, &LevelExtraXPEventView::OnActiveEventChanged);
    }
    // With the pointer cleared, a second call does nothing.
    _extraXpEventQuery = nullptr;
}

void LevelExtraXPEventView::OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event) {
    // A null event means that none is active, and brings the regular fill back.
    _levelProgressBar->SetSprite(event ? _extraXPFillSprite : _regularFillSprite);
}

void LevelExtraXPEventView::FlyingCurrencyFinishedPlaying(const FlyingObjectData& data) {
    const auto* currency = std::get_if<FlyingCurrencyData>(&data.kind);
    // Gives null for flights of another kind than currency, which show no multiplier. Nor does
    // anything appear while the object is inactive.
    if (currency && GetObject().IsActiveInHierarchy()) {
        PlingManager::ShowMultiplier(currency->multiplier, GetObject());
    }
}

} // namespace vtl
