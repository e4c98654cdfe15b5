/*
 * Ties the HUD button to the wheel model: the level requirement decides whether it is unlocked,
 * and the model's event keeps the badge up to date. A click only asks the model for its popup.
 */
#include "Views/Screens/Wheel/HUDWheelOfFortuneButton.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Game/Game.h"
#include "Model/Economy/Wheel/WheelOfFortune.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

namespace vtl {

void HUDWheelOfFortuneButton::OnInitialized() {
    auto& wheel = GetGame().Get<WheelOfFortune>();
    const auto tokens = CurrencySpriteAssetCollection::GetSettings(CurrencyType::Token).GetPluralName();
    FollowRequirement(wheel.GetLevelRequirement(), Localization::Key("fortune_spinner"),
                      Localization::Format(Localization::Key("fortune_spinner_tooltip_description"), {tokens}));
    wheel.CanPlayChangedEvent.Subscribe(this, &HUDWheelOfFortuneButton::UpdateVisuals);
}

void HUDWheelOfFortuneButton::UpdateVisuals() {
    // Even when the wheel could be played, a locked button shows no badge.
    ShowBadge(IsUnlocked() && GetGame().Get<WheelOfFortune>().CanPlay());
}

void HUDWheelOfFortuneButton::OnClicked() {
    GetGame().Get<WheelOfFortune>().RequestPopup(false);
}

} // namespace vtl
