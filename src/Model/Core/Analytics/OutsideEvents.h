#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"

#include <cstdint>
#include <string>

// Outside services that want to hear of single moments in a form of their own. They are services of the application;
// where one isn't there, nobody hears.
namespace vtl {

// Finds out which advertisement brought the player.
class IAttributionService {
public:
    virtual ~IAttributionService() = default;
    virtual void SetInstallId(const std::string& installId) = 0;
    // Waits until the answer is there and tells the analytics.
    virtual engine::Routine SetUserProperties() = 0;
    virtual void SendLevelUpEvent(std::int32_t level) = 0;
    virtual void SendUnverifiedIAPEvent(const engine::Decimal& dollarPrice) = 0;
    virtual void SendAdMobAdRevenueEvent(std::int64_t micros, const std::string& currencyCode) = 0;
};

// The social network's standard events.
class ISocialEvents {
public:
    virtual ~ISocialEvents() = default;
    virtual void LevelUp(std::int32_t level) = 0;
    virtual void SpentCredits(const std::string& currencyName, float amount) = 0;
    virtual void AchievedQuest(const std::string& description) = 0;
};

// Reports of crashes, with what is known of the player and the game at that moment.
class IFirebaseCrashlytics {
public:
    virtual ~IFirebaseCrashlytics() = default;
    virtual void SetUserId(const std::string& userId) = 0;
    virtual void SetLogMetadata(const std::string& key, const std::string& value) = 0;
    virtual void LogCaughtException(const engine::LogMessage& exception) = 0; // one that the game survived
};

// Calls the function with the service if there is one.
template <class Service, class Function>
void TellIfThere(Function&& function) {
    if (auto* service = engine::Application::Get().FindService<Service>()) {
        function(*service);
    }
}

} // namespace vtl
