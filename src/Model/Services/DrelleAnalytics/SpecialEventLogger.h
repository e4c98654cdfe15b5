#pragma once

#include "Engine/Base/DateTime.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/DrelleAnalytics/DrelleAdjustData.h"

#include <optional>

namespace vtl::DrelleAnalyticsPackage {

class EventQueue;
class UserProperties;

// The library's own events, each sent only when it has something new to tell, and the properties that go with them.
class SpecialEventLogger {
public:
    SpecialEventLogger(StorageDictionary storage, EventQueue& queue, UserProperties& properties);
    void Serialize();

    void TrySendFirstOpen();
    void TrySendConsent(bool hasConsent, engine::DateTime timestamp);
    void TrySendAdjustData(const DrelleAdjustData& data);

private:
    StorageDictionary _storage;
    EventQueue& _queue;
    UserProperties& _properties;
    bool _hasSentFirstOpen;
    bool _lastSentConsentStatus;
    engine::DateTime _lastSentConsentTimestamp;
    std::optional<DrelleAdjustData> _lastSentAdjustData;
};

// Reports the time for which the game has the input: once a minute, and the rest when it loses it.
class EngagementTracker : public engine::Subscriber {
public:
    static constexpr double EventWaitTimeSeconds = 60;

    explicit EngagementTracker(EventQueue& queue);
    engine::Routine EngagementRoutine();

private:
    void OnFocusChanged(bool hasFocus);
    void SendEngagement();

    EventQueue& _queue;
    engine::DateTime _lastEventSentTime;
};

} // namespace vtl::DrelleAnalyticsPackage
