/*
 * Gives event buildings their special ways of earning. The refinery only swaps the collect
 * behaviour, while the conversion template adds a converter and a profit handler to an ordinary
 * kind of building. Changes in the converter, the building, its requirements or its residents all
 * lead to UpdateConversion, which lets the conversion run or halts it. Input goes to the profit
 * handler first and to the underlying kind afterwards.
 */
#include "Model/EventIslands/Ground/EventIslandBuildings.h"

#include <utility>

namespace vtl {

std::shared_ptr<ProfitCollectBehaviour>
EventIslandRefineryBuilding::CreateProfitCollectBehaviour(const Currencies& profit) const {
    return std::make_shared<MultiTapProfitCollectBehaviour>(profit, CurrenciesEarnedReason::BuildingCollect,
                                                            CollectSteps);
}

// Storage is copied into Kind and not moved, because both members still take their sections from
// it. The converter is given the handler, so the handler has to be created first.
template <std::derived_from<AnyBuilding> Kind>
EventIslandCurrencyConversionBuilding<Kind>::EventIslandCurrencyConversionBuilding(
    StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index, BuildingObtainSource source,
    const BuildingDependencies& dependencies)
    : Kind(storage, properties, index, source, dependencies),
      _profits(std::make_unique<ProfitCollectionHandler>(storage.GetStorageDict("ProfitCollectionHandler"), *this,
                                                         dependencies)),
      _converter(std::make_unique<CurrencyConverter>(storage.GetStorageDict("CurrencyConverter"),
                                                     CurrencyConverterSettings::Of(properties), *_profits,
                                                     dependencies)) {
    _converter->StateChangedEvent.Subscribe(this, [this](CurrencyConverter&) {
        UpdateConversion();
        this->StatsChangedEvent.Raise(BuildingProperty::TimeUntilProfit);
    });
}

template <std::derived_from<AnyBuilding> Kind>
StorageDictionary EventIslandCurrencyConversionBuilding<Kind>::Serialize() {
    _profits->Serialize();
    _converter->Serialize();
    return Kind::Serialize();
}

// The handler is asked only if the building is available. If it makes no use of the press, the
// press counts as an ordinary one.
template <std::derived_from<AnyBuilding> Kind>
void EventIslandCurrencyConversionBuilding<Kind>::OnPressed() {
    if (!this->IsAvailableForInteraction() || !_profits->OnPressed()) {
        Kind::OnPressed();
    }
}

template <std::derived_from<AnyBuilding> Kind>
void EventIslandCurrencyConversionBuilding<Kind>::OnLongPressed() {
    // A long press is swallowed while the handler is busy, so that it doesn't interrupt
    // collecting.
    if (!_profits->IsBusy()) {
        Kind::OnLongPressed();
    }
}

template <std::derived_from<AnyBuilding> Kind>
void EventIslandCurrencyConversionBuilding<Kind>::UpdateConversion() {
    // Without a conversion there is no process to run. CanConvertCurrencies is virtual, so the
    // rule of the residential building about its people applies here too.
    if (const auto conversion = _converter->GetCurrencyConversionProcess()) {
        this->SetRunning(*conversion, CanConvertCurrencies());
    }
}

template <std::derived_from<AnyBuilding> Kind>
void EventIslandCurrencyConversionBuilding<Kind>::UpdateBuildingBehaviour() {
    UpdateConversion();
    Kind::UpdateBuildingBehaviour();
}

template <std::derived_from<AnyBuilding> Kind>
void EventIslandCurrencyConversionBuilding<Kind>::OnRequirementStateChanged() {
    UpdateConversion();
    Kind::OnRequirementStateChanged();
}

// A yield has been paid for, and is the player's.
template <std::derived_from<AnyBuilding> Kind>
void EventIslandCurrencyConversionBuilding<Kind>::OnDestroyed() {
    // The converter depends on the handler and is released first. Collecting has to come before
    // the handler's own release, and all of it before Kind takes the building down.
    _converter->Release();
    _profits->CollectAll();
    _profits->Release();
    Kind::OnDestroyed();
}

// The template's bodies are visible only in this file, so another kind needs a line here and an
// extern one in the header.
template class EventIslandCurrencyConversionBuilding<CommunityBuilding>;
template class EventIslandCurrencyConversionBuilding<ResidentialBuilding>;

EventIslandResidentialBuilding::EventIslandResidentialBuilding(StorageDictionary storage,
                                                               const AnyBuildingProperties& properties, GridIndex index,
                                                               BuildingObtainSource source,
                                                               const BuildingDependencies& dependencies)
    : EventIslandCurrencyConversionBuilding(std::move(storage), properties, index, source, dependencies) {
    // The first person to move in lets a waiting conversion run, and the last to leave halts it.
    CitizenCountChangedEvent.Subscribe(this, [this](int, int) { UpdateConversion(); });
}

bool EventIslandResidentialBuilding::CanConvertCurrencies() const {
    return EventIslandCurrencyConversionBuilding::CanConvertCurrencies() && GetPeople() > 0;
}

} // namespace vtl
