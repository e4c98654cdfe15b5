#pragma once

#include "Engine/Scene/Fields.h"
#include "Foundation/Assets/RemoteAssets.h"
#include "Model/Services/GameplayEvents/GameplayLiveOpsEvent.h"

#include <memory>

namespace vtl {

// What the bundle of every mode holds. A mode derives from it, and visits these fields before its own.
struct EventIslandEventBaseAssets : GameplayEventAssets {
    using Picture = std::shared_ptr<const engine::Sprite>;

    Picture hudButton, tutorialCharacter;
    Picture popupHeaderBackgroundImage; // also behind the title in the HUD; may be missing
    RemoteCurrencyAssets eventCraneCurrencyAssets, eventCashCurrencyAssets;
    RemoteHelpPanelAssets panelOneAssets, panelTwoAssets;

    // All take the title; the first and the fourth also how many hours are left.
    RemoteLocalizationAsset startingNotificationText, startedNotificationText;
    RemoteLocalizationAsset ending1NotificationText, ending2NotificationText;
    RemoteLocalizationAsset profitReadyNotificationText, cranesReadyNotificationText;

    RECORD_FIELDS(title, backgroundImage, hudButton, tutorialCharacter, popupHeaderBackgroundImage,
                  eventCraneCurrencyAssets, eventCashCurrencyAssets, panelOneAssets, panelTwoAssets,
                  startingNotificationText, startedNotificationText, ending1NotificationText, ending2NotificationText,
                  profitReadyNotificationText, cranesReadyNotificationText)
};

} // namespace vtl
