/*
 * Holds what gameplay events share whatever their kind: the notification text, the daily report of
 * their popup and the version check. The check is a base class that comes before the settings, so
 * an event that needs a newer game throws before its settings are built.
 */
#include "Model/Services/GameplayEvents/GameplayLiveOpsEvent.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Error.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Time/AntiCheatDateTime.h"

#include <utility>

namespace vtl {

LocalizedString IGameplayLiveOpsEvent::GetNotificationText(const BuildingProperties& building) const {
    return Localization::Format(Localization::Key("play_now_and_win_x_for_collection"), {building.localizedName});
}

void IGameplayLiveOpsEvent::TrackEventPopupShown() {
    const auto now = AntiCheatDateTime::GetUtcNow();
    // The new time is stored on every call, but only a change of UTC date is reported: 08:00 and
    // 20:00 give one report, 23:59 and 00:01 give two.
    if (std::exchange(_eventPopupLastShownTime, now).GetDate() != now.GetDate()) {
        const auto& event = dynamic_cast<const LiveOpsEvent&>(*this);
        Analytics::LogEvent("live_ops_event_popup_shown",
                            {{"live_ops_event_type", std::string(engine::ToText(event.GetLiveOpsEventType()))},
                             {"presents_event_id", std::to_string(event.GetId())}});
    }
}

GameVersionCheck::GameVersionCheck(const PropertyDictionary& root) {
    const VTLGameVersion minimum = GameplayEventDefinitionProperties(root).minimumGameVersion;
    if (VTLGameVersion::Current < minimum) {
        throw engine::Error(fmt::format("This event is not supported on the current game version.\nEvent: {}\nGame: {}",
                                        ToText(minimum), ToText(VTLGameVersion::Current)));
    }
}

} // namespace vtl
