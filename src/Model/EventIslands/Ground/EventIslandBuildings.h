/*
 * Declares the building kinds that earn in ways particular to events: a shop collected in steps,
 * and a template that puts currency conversion on top of a community or residential building. The
 * template sits between the kind and the game, so it narrows what the kind allows and sees input
 * before it. The residential version adds one more condition to the same machinery.
 */
#pragma once

#include "Model/World/Buildings/HappinessBuilding.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Profit/CommercialBuilding.h"
#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"

namespace vtl {

// The kinds of buildings that only events have. Their shops and landmarks are of the same classes as the city's.

// A shop whose profit takes many taps.
class EventIslandRefineryBuilding : public CommercialBuilding {
public:
    static constexpr int CollectSteps = 10;

    using CommercialBuilding::CommercialBuilding;

protected:
    // Replaces only how a waiting profit is collected; the rest is that of an ordinary shop.
    std::shared_ptr<ProfitCollectBehaviour> CreateProfitCollectBehaviour(const Currencies& profit) const override;
};

// Lets a kind without a profit of its own convert currencies, as shops do. The yield waits in the building.
template <std::derived_from<AnyBuilding> Kind>
class EventIslandCurrencyConversionBuilding : public Kind, public IProfitBuilding, public ICurrencyConversionBuilding {
public:
    EventIslandCurrencyConversionBuilding(StorageDictionary storage, const AnyBuildingProperties& properties,
                                          GridIndex index, BuildingObtainSource source,
                                          const BuildingDependencies& dependencies);
    StorageDictionary Serialize() override;

    ProfitCollectionHandler& GetProfitCollectionHandler() const override { return *_profits; }
    CurrencyConverter& GetCurrencyConverter() const override { return *_converter; }
    // Decides whether a conversion may run at the moment, not whether one has been started. A
    // started one is kept and goes on when this becomes true again.
    bool CanConvertCurrencies() const override { return this->IsOperational() && !this->IsUpgrading(); }

    // A conversion under way blocks upgrading, storing and demolishing, even while it is halted,
    // so none of these can cut it short. The kind's own rules still apply as well.
    bool CanUpgrade() const override { return Kind::CanUpgrade() && !_converter->IsConverting(); }
    bool CanMoveToWarehouse() const override { return Kind::CanMoveToWarehouse() && !_converter->IsConverting(); }
    bool IsDestructible() const override { return Kind::IsDestructible() && !_converter->IsConverting(); }

    // These three go to the handler without a check for availability, unlike OnPressed.
    void OnPressDown(engine::Vector2 position) override { _profits->OnPressDown(position); }
    void OnPressUp() override { _profits->OnPressUp(); }
    void OnDrag(engine::Vector2 position) override { _profits->OnDrag(position); }
    void OnPressed() override;
    void OnLongPressed() override;

protected:
    void UpdateConversion();
    void UpdateBuildingBehaviour() override;
    void OnRequirementStateChanged() override;
    void OnDestroyed() override;

private:
    // The order of these two matters: the converter refers to the handler, so it must be created
    // after it and destroyed before it.
    std::unique_ptr<ProfitCollectionHandler> _profits;
    std::unique_ptr<CurrencyConverter> _converter;
};

// Keeps files that include this header from instantiating the template themselves, as its bodies
// aren't here.
extern template class EventIslandCurrencyConversionBuilding<CommunityBuilding>;
extern template class EventIslandCurrencyConversionBuilding<ResidentialBuilding>;

using EventIslandCommunityBuilding = EventIslandCurrencyConversionBuilding<CommunityBuilding>;

// Converts only while somebody lives in it.
class EventIslandResidentialBuilding : public EventIslandCurrencyConversionBuilding<ResidentialBuilding> {
public:
    EventIslandResidentialBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                                   BuildingObtainSource source, const BuildingDependencies& dependencies);

    bool CanConvertCurrencies() const override;
};

} // namespace vtl
