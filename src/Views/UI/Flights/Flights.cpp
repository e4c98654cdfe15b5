/*
 * Keeps account of icons in flight and of the places they fly between. Plan asks the registered
 * finders for targets and remembers a flight that carries a value through a weak pointer, so the
 * caller's pointer alone keeps it alive. Amounts under way are summed afresh from those pointers
 * at each request. Land strikes the flight off first and then tells its targets. Sources form a
 * separate table, keyed by the subscriber they stand for.
 */
#include "Views/UI/Flights/Flights.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"

#include <algorithm>
#include <functional>

namespace vtl {

Flights& Flights::Get() {
    return engine::Application::Get().GetOrAddService<Flights>();
}

// Kind selects the alternative of the variant, so flights of another kind add nothing. With 30 and
// 20 under way in one currency and 5 in another, the first gives 50. An expired flight is skipped
// here even while its entry still waits to be erased.
template <class Kind, class Key>
std::int64_t Flights::Sum(Key Kind::* field, Key key) const {
    std::int64_t sum = 0;
    for (const auto& remembered : _underWay) {
        const auto flight = remembered.lock();
        if (const Kind* kind = flight ? std::get_if<Kind>(&flight->data.kind) : nullptr; kind && kind->*field == key) {
            sum += flight->data.value;
        }
    }
    return sum;
}

std::int64_t Flights::GetAmountUnderWay(CurrencyType type) const {
    return Sum(&FlyingCurrencyData::currencyType, type);
}

std::int64_t Flights::GetAmountUnderWay(BuildingSource source) const {
    return Sum(&FlyingBuildingData::buildingSource, source);
}

std::shared_ptr<const Flight> Flights::Plan(FlyingObjectData data) {
    auto targets = FindTargets(data);
    if (targets.empty()) {
        engine::Log::Warning("No CurrencyAnimationTarget found for FlyingObjectData: {}", ToText(data));
        return nullptr;
    }
    auto flight = std::make_shared<const Flight>(Flight{std::move(data), std::move(targets)});
    // An icon without a value changes no sum, so it is neither remembered nor announced. The entry
    // is added before the event, so that listeners who ask for the amount already find it
    // included.
    if (flight->data.value != 0) {
        _underWay.push_back(flight);
        engine::RaiseGuarded("Flights", UnderWayChangedEvent);
    }
    return flight;
}

void Flights::Land(const Flight& flight) {
    // Must come before the targets are told: a display that asks for the amount on arrival would
    // otherwise still subtract this flight. Expired entries are swept out too, and they alone are
    // enough to raise the event.
    if (std::erase_if(_underWay, [&](const auto& other) { return other.expired() || other.lock().get() == &flight; })) {
        engine::RaiseGuarded("Flights", UnderWayChangedEvent);
    }
    for (const auto& target : flight.targets) {
        if (target) {
            engine::Guard("Flights", [&] { target->FlyingCurrencyFinishedPlaying(flight.data); });
        }
    }
}

std::vector<engine::Ref<CurrencyAnimationTarget>> Flights::FindTargets(const FlyingObjectData& data) const {
    std::vector<engine::Ref<CurrencyAnimationTarget>> targets;
    // Available finders go first, whatever their priority. If one of priority 10 is unavailable
    // and one of priority 5 is available, and both find a target, the icon flies to that of the
    // second.
    for (const bool isVisible : {true, false}) {
        for (const auto& finder : _finders) {
            if (!finder || finder->IsAvailable() != isVisible) {
                continue;
            }
            if (CurrencyAnimationTarget* target = finder->FindCurrencyAnimationTarget(data)) {
                targets.emplace_back(target);
            }
        }
    }
    return targets;
}

void Flights::RegisterCurrencySource(const engine::Subscriber* earnSource, CurrencyAnimationSource& source) {
    _animationSources[earnSource].emplace_back(&source);
}

void Flights::UnregisterCurrencySource(const engine::Subscriber* earnSource, const CurrencyAnimationSource& source) {
    // The lookup creates an empty list for an unknown key; the check below removes it again.
    auto& sources = _animationSources[earnSource];
    std::erase_if(sources, [&](const auto& other) { return !other || other == &source; });
    if (sources.empty()) {
        _animationSources.erase(earnSource);
    }
}

const CurrencyAnimationSource* Flights::FindSource(const engine::Subscriber* earnSource) const {
    if (const auto found = _animationSources.find(earnSource); found != _animationSources.end()) {
        for (const auto& source : found->second) {
            if (source && source->GetAnimationSource() == earnSource) { // and not a former object of that address
                return source.Get();
            }
        }
    }
    return nullptr;
}

void Flights::RegisterCurrencyAnimationTargetFinder(CurrencyAnimatorTargetFinder& finder) {
    // Keeps a finder from being listed twice, and drops dead references, which the sort below
    // would otherwise dereference.
    UnregisterCurrencyAnimationTargetFinder(finder);
    _finders.emplace_back(&finder);
    // Finders of equal priority stay in the order they registered. Priorities are read here, so a
    // later change has no effect on the order until the next registration.
    std::ranges::stable_sort(_finders, std::greater(), [](const auto& each) { return each->GetPriority(); });
}

void Flights::UnregisterCurrencyAnimationTargetFinder(const CurrencyAnimatorTargetFinder& finder) {
    std::erase_if(_finders, [&](const auto& other) { return !other || other == &finder; });
}

} // namespace vtl
