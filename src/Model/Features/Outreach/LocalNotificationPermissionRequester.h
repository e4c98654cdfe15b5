#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"

#include <array>

namespace vtl {

class AnyBuilding;
class CurrencyConverter;
class DailyProgressManager;
class IslandsManager;
class LocalNotificationManager;
class PopupManager;
class TreasureChestManager;

ENUM(NotificationPermissionRequestSource, DailyReward, WoodenChest, CurrencyConversion)

// Asks for the leave to send notifications at the moments in which one would plainly help, until the system has the
// player's answer. Each moment counts once a round, and none before the first daily reward. A day lies between two
// questions, and a week between two rounds.
class LocalNotificationPermissionRequester : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        LocalNotificationManager& notifications;
        PopupManager& popups;
        DailyProgressManager& dailyProgress;
        TreasureChestManager& chests;
        IslandsManager& islands;
    };

    LocalNotificationPermissionRequester(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

private:
    using Source = NotificationPermissionRequestSource;

    struct Trigger {
        bool hasBeenFired = false;
        bool hasBeenFiredSinceReset = false;
    };

    void FollowConversions(AnyBuilding& building);
    void OnConverterStateChanged(CurrencyConverter& converter);
    void TryFireTrigger(Source source);
    void RequestNotificationPermission(Source source);
    void OnResponse(bool isAllowed, Source source);

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::array<Trigger, 3> _triggers; // by their sources
    Moment _cooldownDateTime;
};

} // namespace vtl
