#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/EventIslands/Mission/M2MEventProperties.h"

#include <cstdint>

namespace vtl {

class Balance;
class CurrencyConversionManager;
class LiveOpsEvent;
struct FlyingCurrenciesData;

// The rocket of a mission. While it is active and parts are missing, the shops of the city can make them.
class M2MLaunchProgressor : public engine::Subscriber, public IStorable {
public:
    static constexpr CurrencyType TrackedCurrency = CurrencyType::M2M_RocketParts;

    M2MLaunchProgressor(StorageDictionary storage, const M2MLaunchProperties& properties,
                        const LiveOpsEvent& liveOpsEvent, Balance& balance, CurrencyConversionManager& cityConversions);
    StorageDictionary Serialize() override;

    engine::Event<> ProgressChangedEvent; // also when the shops begin or cease to make parts, and at the launch

    std::int64_t GetCurrentProgress() const;
    std::int64_t GetTargetProgress() const { return _properties.target; }
    float GetShareOf(std::int64_t parts) const; // of the target: 0 to 1
    const Currency& GetSkipPrice() const { return _properties.skipPrice; }
    bool IsReadyForLaunch() const { return GetCurrentProgress() >= GetTargetProgress(); }
    bool HasLaunched() const { return _hasLaunched; }
    bool IsActive() const { return _isActive; }
    bool IsWorthLaunching() const; // there is still time to dig anything up

    void SetActive(bool isActive);
    void SkipWithGold(); // buys the parts that are missing by the time it is paid
    void SetLaunched();

private:
    void OnBalanceChanged(const Currencies& before, const Currencies& now, const FlyingCurrenciesData& flying);
    void UpdateState();

    StorageDictionary _storage;
    const M2MLaunchProperties& _properties;
    const LiveOpsEvent& _liveOpsEvent;
    Balance& _balance;
    CurrencyConversionManager& _mainCurrencyConversionManager;
    bool _hasLaunched;
    bool _isActive = false;
    bool _isRegistered = false; // its recipe, in the city
};

} // namespace vtl
