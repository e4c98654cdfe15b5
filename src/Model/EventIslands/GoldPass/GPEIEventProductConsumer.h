#pragma once

#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Model/EventIslands/GoldPass/GoldPassEventIslandEvent.h"
#include "Model/Services/Store/ProductConsumers.h"

namespace vtl {

// The way of a gold pass from the store to the track: the product is one unit of a currency in a gift box, and that is
// spent as soon as there is an event that can take it.
class GPEIEventProductConsumer : public engine::Subscriber, public IProductConsumer, public ISpecialRewards {
public:
    GPEIEventProductConsumer(GoldPassEventIslandEventManager& manager, PopupManager& popups,
                             const IBuildingPropertiesList& buildings);

    engine::Event<> AvailabilityChangedEvent;
    GoldPassEventIslandEvent* FindEventOnOffer() const; // whose pass the shop sells now, or null

    bool CanConsumeProduct(const StoreProduct& product) const override;
    void TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) override;

    std::optional<Spending> FindSpending(const Currency& held) const override;
    void EarnReward(const Currency& spent) override;

private:
    struct Waiting {
        const StoreProduct& product;
        engine::Callback<> onConsumed;
    };

    void OnStateChanged();
    bool IsEventChanging() const;                // it still loads, or its end hasn't been noticed
    GoldPassEventIslandEvent* FindEvent() const; // that is enabled or expired, or null
    void TellThatItWaits() const;

    GoldPassEventIslandEventManager& _manager;
    PopupManager& _popups;
    const IBuildingPropertiesList& _buildings;
    std::vector<Waiting> _waiting; // for what the event is about to become, or for the next one
};

} // namespace vtl
