#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Services/Store/IAPManager.h"
#include "Model/Services/Store/IAPWatcher.h"

#include <functional>
#include <memory>
#include <optional>

namespace vtl {

class IIconSettings;
class LiveOpsEvent;
class LiveOpsEventQuery;
class LiveOpsEventQueryManager;
class NoAdsSaleLiveOpsEvent;
class PopupManager;
struct NoAdsManagerProperties;

// The products that are the pass. Each may be null.
class NoAdsIAPManager final : public IAPManager {
public:
    NoAdsIAPManager(const NoAdsManagerProperties& properties, IAPStore& store, const LiveOpsEventQuery& sales);

    const StoreProduct* GetDefaultProduct() const;
    const StoreProduct* GetSaleProduct() const; // of the sale that runs, once its pictures are there
    bool IsOnSale() const;                      // and really cheaper

private:
    bool IAPPredicate(const StoreProduct& product) const override;

    const NoAdsManagerProperties& _properties;
    const LiveOpsEventQuery& _sales;
};

// The pass whose owner gets the reward of every ad without the ad. It is bought or given, and never taken away.
class NoAdsManager : public engine::Subscriber, public IStorable {
public:
    NoAdsManager(StorageDictionary storage, const NoAdsManagerProperties& properties, PopupManager& popups,
                 IAPStore& store, LiveOpsEventQueryManager& queries);
    StorageDictionary Serialize() override;
    void Release();

    engine::Event<> NoAdsEnabledChangedEvent;
    engine::Event<> AvailabilityChangedEvent; // the pass, its products, its sale or the sale's pictures have changed

    bool HasNoAdsPass() const { return _hasNoAdsPass; }
    void EnableNoAdsPass();
    const NoAdsIAPManager& GetNoAdsIAPManager() const { return _products; }
    std::shared_ptr<NoAdsSaleLiveOpsEvent> GetNoAdsSaleLiveOpsEvent() const; // null if none runs

    // Whether the player is asked before a video. Whoever says yes is left alone for a while.
    bool TryShowWatchAdConfirmation(const engine::Callback<>& onConfirmed, const std::function<bool()>& isStillWanted,
                                    std::shared_ptr<IIconSettings> icon);
    engine::DateTime GetNextConfirmationDate() const;

private:
    void OnIAPPurchased();
    void OnActiveEventChanged(const std::shared_ptr<LiveOpsEvent>& event);
    void OnAvailabilityChanged() { AvailabilityChangedEvent.Raise(); }

    StorageDictionary _storage;
    const NoAdsManagerProperties& _properties;
    PopupManager& _popups;
    LiveOpsEventQuery& _sales;
    NoAdsIAPManager _products;
    NonConsumableIAPPurchaseListener _purchases;
    bool _hasNoAdsPass;
    std::optional<Moment> _lastConfirmationShownDate;
    std::shared_ptr<NoAdsSaleLiveOpsEvent> _followedSale;
};

} // namespace vtl
