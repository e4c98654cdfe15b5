/*
 * Answers where a flying currency or building should land in one part of the screen. Registering
 * with Flights makes it known there. A lookup first tells currencies from buildings, then searches
 * the matching targets and ends with a fallback, which may be null.
 */
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Flights/Flights.h"

#include <algorithm>

namespace vtl {

void CurrencyAnimatorTargetFinder::Initialize() {
    Flights::Get().RegisterCurrencyAnimationTargetFinder(*this);
}

void CurrencyAnimatorTargetFinder::Deinitialize() {
    Flights::Get().UnregisterCurrencyAnimationTargetFinder(*this);
}

bool CurrencyAnimatorTargetFinder::IsAvailable() const {
    return GetObject().IsActiveInHierarchy();
}

void CurrencyAnimatorTargetFinder::RegisterDynamicCurrencyAnimationTarget(CurrencyType type,
                                                                          CurrencyAnimationTarget& target) {
    _dynamicCurrencyAnimationTargets.insert_or_assign(type, &target);
}

void CurrencyAnimatorTargetFinder::AddBuildingTarget(BuildingSource source, CurrencyAnimationTarget& target) {
    // The search takes the first match, so an earlier entry for the same source, such as one from
    // the template, wins over this one.
    _buildCancelledAnimationTargets.push_back({source, &target});
}

CurrencyAnimationTarget* CurrencyAnimatorTargetFinder::FindCurrencyAnimationTarget(const FlyingObjectData& data) const {
    if (const auto* currency = std::get_if<FlyingCurrencyData>(&data.kind)) {
        return Find(currency->currencyType);
    }
    const auto* building = std::get_if<FlyingBuildingData>(&data.kind);
    // What is neither a currency nor a building is looked up as a road.
    return Find(building ? building->buildingSource : BuildingSource::Road);
}

CurrencyAnimationTarget* CurrencyAnimatorTargetFinder::Find(CurrencyType type) const {
    const auto dynamic = _dynamicCurrencyAnimationTargets.find(type);
    // An entry with an empty reference is passed over, and the template's list decides.
    if (dynamic != _dynamicCurrencyAnimationTargets.end() && dynamic->second) {
        return dynamic->second.Get();
    }
    const auto found =
        std::ranges::find(_currencyAnimationTargets, type, &SerializedCurrencyAnimationTarget::currencyType);
    // The fallback serves only types that are not listed; a listed type gives whatever its own
    // target holds.
    return found == _currencyAnimationTargets.end() ? _optionalCurrencyFallbackTarget.Get() : found->target.Get();
}

CurrencyAnimationTarget* CurrencyAnimatorTargetFinder::Find(BuildingSource source) const {
    const auto& targets = _buildCancelledAnimationTargets;
    const auto found = std::ranges::find(targets, source, &SerializedBuildingCurrencyAnimationTarget::buildingSource);
    return found == targets.end() ? _optionalBuildingFallbackTarget.Get() : found->target.Get();
}

} // namespace vtl
