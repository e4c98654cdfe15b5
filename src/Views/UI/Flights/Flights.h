#pragma once

#include "Engine/Base/Event.h"
#include "Views/UI/Flights/FlyingObjectData.h"

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace vtl {

class CurrencyAnimationSource;
class CurrencyAnimationTarget;
class CurrencyAnimatorTargetFinder;

struct Flight {
    FlyingObjectData data;
    std::vector<engine::Ref<CurrencyAnimationTarget>> targets; // it flies to the first, and all hear of its arrival
};

// Where icons can take off and land, and what is in the air. A display never adds up arrivals: it shows what the model
// has, less what is still under way, and so can't go wrong. A service of the application.
class Flights {
public:
    static Flights& Get();

    engine::Event<> UnderWayChangedEvent;

    std::int64_t GetAmountUnderWay(CurrencyType type) const;
    std::int64_t GetAmountUnderWay(BuildingSource source) const; // of buildings

    // Null, after a warning, if there is nowhere to fly. It is under way until it lands, or until nobody holds it.
    std::shared_ptr<const Flight> Plan(FlyingObjectData data);
    void Land(const Flight& flight);

    void RegisterCurrencySource(const engine::Subscriber* earnSource, CurrencyAnimationSource& source);
    void UnregisterCurrencySource(const engine::Subscriber* earnSource, const CurrencyAnimationSource& source);
    const CurrencyAnimationSource* FindSource(const engine::Subscriber* earnSource) const; // the first, or null

    void RegisterCurrencyAnimationTargetFinder(CurrencyAnimatorTargetFinder& finder);
    void UnregisterCurrencyAnimationTargetFinder(const CurrencyAnimatorTargetFinder& finder);

private:
    std::vector<engine::Ref<CurrencyAnimationTarget>> FindTargets(const FlyingObjectData& data) const;
    template <class Kind, class Key>
    std::int64_t Sum(Key Kind::* field, Key key) const;

    std::unordered_map<const engine::Subscriber*, std::vector<engine::Ref<CurrencyAnimationSource>>> _animationSources;
    std::vector<engine::Ref<CurrencyAnimatorTargetFinder>> _finders; // the highest priority first
    std::vector<std::weak_ptr<const Flight>> _underWay;              // those that carry a value
};

} // namespace vtl
