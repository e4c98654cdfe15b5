/*
 * Asks the player to allow notifications at moments when they would be of use: a daily reward, a
 * wooden chest or a currency conversion. Events from these sources all reach TryFireTrigger, which
 * lets each source through once per round and asks if the permission is still undecided and the
 * pause is over. The game's own popup comes first, and the system's request follows when the
 * player agrees. The triggers and the end of the pause are saved.
 */
#include "Model/Features/Outreach/LocalNotificationPermissionRequester.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Economy/DailyProgress/DailyProgressManager.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Profit/CurrencyConverter.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace {

// The order must match the values of the source enum, since TryFireTrigger uses the value as an
// index into _triggers and the loops pair that index with these keys. A changed order would load
// the flags of another source.
constexpr const char* TriggerKeys[] = {"DailyRewardTrigger", "WoodenChestTrigger", "CurrencyConversionTrigger"};

LocalizedString GetRequestText(NotificationPermissionRequestSource source) {
    switch (source) {
    case NotificationPermissionRequestSource::DailyReward:
        return Localization::Key("notification_permission_request_daily_reward");
    case NotificationPermissionRequestSource::WoodenChest:
        return Localization::Key("notification_permission_request_chest");
    // Serves currency conversion, the one source without a case of its own.
    default:
        return Localization::Key("notification_permission_request_exchange");
    }
}

} // namespace

// With nothing stored, the pause ends at the moment of construction, so a new player needn't wait
// for it.
LocalNotificationPermissionRequester::LocalNotificationPermissionRequester(StorageDictionary storage,
                                                                           const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _cooldownDateTime(_storage, "CooldownDateTime", AntiCheatDateTime::GetUtcNow()) {
    for (std::size_t i = 0; i < _triggers.size(); ++i) {
        const StorageDictionary stored = _storage.GetStorageDict(TriggerKeys[i]);
        _triggers[i] = {stored.Get("TriggerHasBeenFired", false), stored.Get("TriggerHasBeenFiredSinceReset", false)};
    }
    dependencies.dailyProgress.RewardCollectedEvent.Subscribe(this, [this] { TryFireTrigger(Source::DailyReward); });
    dependencies.chests.OpenedWoodenChestEvent.Subscribe(this, [this] { TryFireTrigger(Source::WoodenChest); });
    dependencies.islands.BuildingAddedEvent.Subscribe(
        this, [this](AnyBuilding& building, IslandId) { FollowConversions(building); });
    // The event above tells of buildings added from now on; those that stand already have to be
    // picked up here.
    for (AnyBuilding* building : dependencies.islands.FindBuildings<AnyBuilding>()) {
        FollowConversions(*building);
    }
}

StorageDictionary LocalNotificationPermissionRequester::Serialize() {
    _cooldownDateTime.Write(_storage, "CooldownDateTime");
    for (std::size_t i = 0; i < _triggers.size(); ++i) {
        StorageDictionary stored = _storage.GetStorageDict(TriggerKeys[i]);
        stored.Set("TriggerHasBeenFired", _triggers[i].hasBeenFired);
        stored.Set("TriggerHasBeenFiredSinceReset", _triggers[i].hasBeenFiredSinceReset);
    }
    return _storage;
}

void LocalNotificationPermissionRequester::FollowConversions(AnyBuilding& building) {
    // Buildings that don't convert currency fail the cast and are passed over.
    if (const auto* shop = dynamic_cast<const ICurrencyConversionBuilding*>(&building)) {
        shop->GetCurrencyConverter().StateChangedEvent.Subscribe(
            this, &LocalNotificationPermissionRequester::OnConverterStateChanged);
    }
}

void LocalNotificationPermissionRequester::OnConverterStateChanged(CurrencyConverter& converter) {
    // The state also changes when a conversion stops, and that is no moment to ask.
    if (converter.IsConverting()) {
        TryFireTrigger(Source::CurrencyConversion);
    }
}

// A moment is used up for its round even if nothing is asked.
void LocalNotificationPermissionRequester::TryFireTrigger(Source source) {
    Trigger& trigger = _triggers.at(std::size_t(source));
    // The chest and the conversion wait until a daily reward has been collected at least once.
    // hasBeenFired outlasts the rounds, while hasBeenFiredSinceReset blocks a repeat within one.
    if (trigger.hasBeenFiredSinceReset || (source != Source::DailyReward && !_triggers.front().hasBeenFired)) {
        return;
    }
    trigger = {true, true};
    const engine::DateTime now = AntiCheatDateTime::GetUtcNow();
    // Once the player has decided in the system's request, for or against, there is nothing left
    // to ask.
    if (_dependencies.notifications.GetPermissionStatus() != NotificationPermissionStatus::NotDetermined ||
        _cooldownDateTime > now) {
        return;
    }
    RequestNotificationPermission(source);
    // The current trigger was marked above, so it counts here. If the three sources ask on days 0,
    // 1 and 2, the first two set a pause of one day and the third sets seven, up to day 9.
    const bool isRoundOver = std::ranges::all_of(_triggers, &Trigger::hasBeenFiredSinceReset);
    _cooldownDateTime = now.AddDays(isRoundOver ? 7 : 1);
    if (isRoundOver) {
        // Opens a new round: the sources may fire again, and since hasBeenFired stays true, the
        // chest and the conversion needn't wait for another daily reward.
        _triggers.fill({.hasBeenFired = true});
    }
}

void LocalNotificationPermissionRequester::RequestNotificationPermission(Source source) {
    auto request = std::make_shared<GenericPopupRequest>("notification_permission_request");
    request->SetTexts(Localization::Key("settings_notifications"), GetRequestText(source))
        .SetIcon(IIconSettings::Sprite(UISpriteType::Notifications))
        .SetLeftButton({.text = Localization::Key("timewarp_confirm"),
                        .action = {this, [this, source] { OnResponse(true, source); }}})
        .SetRightButton(Localization::Key("timewarp_cancel"), {this, [this, source] { OnResponse(false, source); }});
    // This just queues the popup; the pause is set by the caller without waiting for the answer.
    _dependencies.popups.RequestSinglePopup(request);
}

void LocalNotificationPermissionRequester::OnResponse(bool isAllowed, Source source) {
    // A refusal here doesn't reach the system, so the permission stays undecided and a later
    // trigger may ask again.
    if (isAllowed) {
        _dependencies.notifications.RequestNotificationPermissions();
    }
    // Logs the answer to the game's own popup, yes or no, and not what the player then tells the
    // system.
    Analytics::LogEvent("notification_permission_request", {{"notification_permission_response", isAllowed},
                                                            {"notification_request_source", engine::ToText(source)}});
}

} // namespace vtl
