#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Analytics/OutsideEvents.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

// The social network's library. A service of the application; any of its calls may fail.
class ISocialSdk {
public:
    virtual ~ISocialSdk() = default;

    virtual bool IsInitialized() const = 0;
    virtual void SetConsent(bool hasConsent) = 0; // without it the SDK leaves the device's ids alone
    virtual void Initialize(engine::Callback<> onInitialized) = 0;
    virtual void ActivateApp() = 0;
    virtual void LogAppEvent(const std::string& name, std::optional<float> valueToSum,
                             const AnalyticsParameters& parameters) = 0;
};

// Tells the social network of its standard events. What happens before its library is ready is dropped.
class FacebookManager : public engine::Subscriber, public ISocialEvents {
public:
    static FacebookManager& Get();

    engine::Routine Initialize(); // ten seconds at most
    bool IsInitialized() const;

    void ReturnedToGame();
    void LevelUp(std::int32_t level) override;
    void CompleteTutorial();
    void SpentCredits(const std::string& currencyName, float amount) override;
    void AchievedQuest(const std::string& description) override;
    void CompleteRegistration(const std::string& method);

private:
    void LogAppEvent(const std::string& name, const AnalyticsParameters& parameters,
                     std::optional<float> valueToSum = {});

    ISocialSdk* _sdk = nullptr; // once it is ready
};

} // namespace vtl
