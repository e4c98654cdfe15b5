/*
 * Describes the look and texts of the advent calendar and binds them, together with its
 * properties, to its live-ops event type. AdventCalendarEvent is built on the resulting alias and
 * reads these assets once they are loaded.
 */
#pragma once

#include "Definitions/AdventCalendar/AdventCalendarEventProperties.h"
#include "Model/Services/GameplayEvents/GameplayLiveOpsEvent.h"

#include <memory>

namespace vtl {

ENUM(AdventCalendarVFX, None, Sunshine, SnowFall)

// A present as a whole, and its lid and box for when it is opened.
struct AdventCalendarEventPresentAssets {
    std::shared_ptr<const engine::Sprite> present, top, bottom;
    RECORD_FIELDS(present, top, bottom)
};

struct AdventCalendarEventAssets : GameplayEventAssets {
    RemoteLocalizationAsset subtitle, panelThreeText, nextGiftText, chooseGiftText;
    std::shared_ptr<const engine::Sprite> hudIcon, popupHeader;
    RemoteHelpPanelAssets panelOneAssets, panelTwoAssets;
    AdventCalendarVFX vfx = AdventCalendarVFX::None;
    // One set for each value of PresentColours; a new colour needs a set here and a case in
    // GetPresentSpriteForItemIndex.
    AdventCalendarEventPresentAssets bluePresentAssets, greenPresentAssets, redPresentAssets, yellowPresentAssets;
    // The title is put into these.
    RemoteLocalizationAsset dailyNotificationText, forgotCollectNotificationText, lastDaysNotificationText;

    // Names all fields declared above, and also title and backgroundImage, which come from the
    // base struct.
    RECORD_FIELDS(title, backgroundImage, subtitle, panelThreeText, nextGiftText, chooseGiftText, hudIcon, popupHeader,
                  panelOneAssets, panelTwoAssets, vfx, bluePresentAssets, greenPresentAssets, redPresentAssets,
                  yellowPresentAssets, dailyNotificationText, forgotCollectNotificationText, lastDaysNotificationText)
};

using AdventCalendarLiveOpsEvent =
    GameplayLiveOpsEvent<LiveOpsEventType::AdventCalendar, AdventCalendarEventAssets, AdventCalendarEventProperties>;

} // namespace vtl
