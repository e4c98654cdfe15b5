#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Subscriber.h"

#include <vector>

namespace vtl {

class IBuildingPropertiesList;
class PopupManager;
class RewardDistributor;
class StoreProduct;

// Knows what a product that was paid grants. A manager whose row in the game names this interface is asked before the
// generic one.
class IProductConsumer {
public:
    virtual ~IProductConsumer() = default;
    virtual bool CanConsumeProduct(const StoreProduct& product) const = 0;
    // Calls back right after the goods were handed out, which may be much later. One that can't grant them drops the
    // callback: the purchase stays pending and is offered again.
    virtual void TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) = 0;
};

// Grants the content of any product as a reward.
class GenericProductConsumer : public engine::Subscriber, public IProductConsumer {
public:
    GenericProductConsumer(PopupManager& popups, const IBuildingPropertiesList& buildings, RewardDistributor& rewards)
        : _popups(popups),
          _buildings(buildings),
          _rewards(rewards) {}

    bool CanConsumeProduct(const StoreProduct&) const override { return true; }
    void TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) override;

private:
    PopupManager& _popups;
    const IBuildingPropertiesList& _buildings;
    RewardDistributor& _rewards;
};

class ProductConsumers {
public:
    ProductConsumers(std::vector<IProductConsumer*> special, GenericProductConsumer generic)
        : _special(std::move(special)),
          _generic(std::move(generic)) {}

    IProductConsumer& GetProductConsumer(const StoreProduct& product); // the first that takes it

private:
    std::vector<IProductConsumer*> _special;
    GenericProductConsumer _generic;
};

} // namespace vtl
