#pragma once

#include "Engine/Scene/Component.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"

#include <map>
#include <vector>

namespace vtl {

struct FlyingObjectData;

// The displays of one part of the screen that icons can fly to. Of several, the visible one with the highest priority
// gets the icon; the HUD has 0.
//
//     <CurrencyAnimatorTargetFinder priority="10">
//         <currencyAnimationTargets><target currencyType="Gold" target="goldBar"/></currencyAnimationTargets>
//     </CurrencyAnimatorTargetFinder>
class CurrencyAnimatorTargetFinder : public engine::Component {
public:
    FIELDS(engine::Component, _priority, _currencyAnimationTargets, _optionalCurrencyFallbackTarget,
           _buildCancelledAnimationTargets, _optionalBuildingFallbackTarget)

    // It is asked between these two.
    void Initialize();
    void Deinitialize();

    int GetPriority() const { return _priority; }
    bool IsAvailable() const;

    // These come before those of the template, and a later one replaces an earlier one.
    void RegisterDynamicCurrencyAnimationTarget(CurrencyType type, CurrencyAnimationTarget& target);
    void RegisterDynamicCurrencyAnimationTarget(const auto& bar) {
        RegisterDynamicCurrencyAnimationTarget(bar.GetCurrencyType(), bar.GetCurrencyAnimationTarget());
    }
    void UnregisterDynamicCurrencyAnimationTarget(CurrencyType type) { _dynamicCurrencyAnimationTargets.erase(type); }
    void ClearDynamicCurrencyAnimationTargets() { _dynamicCurrencyAnimationTargets.clear(); }

    // For buttons that are made while the game runs.
    void AddBuildingTarget(BuildingSource source, CurrencyAnimationTarget& target);
    void SetCurrencyFallbackTarget(CurrencyAnimationTarget& target) { _optionalCurrencyFallbackTarget = &target; }

    CurrencyAnimationTarget* FindCurrencyAnimationTarget(const FlyingObjectData& data) const; // or null

private:
    struct SerializedCurrencyAnimationTarget {
        CurrencyType currencyType = CurrencyType::Unknown;
        engine::Ref<CurrencyAnimationTarget> target;
        RECORD_FIELDS(currencyType, target)
    };
    struct SerializedBuildingCurrencyAnimationTarget {
        BuildingSource buildingSource = BuildingSource::Shop;
        engine::Ref<CurrencyAnimationTarget> target;
        RECORD_FIELDS(buildingSource, target)
    };

    CurrencyAnimationTarget* Find(CurrencyType type) const;
    CurrencyAnimationTarget* Find(BuildingSource source) const;

    int _priority = 0;
    std::vector<SerializedCurrencyAnimationTarget> _currencyAnimationTargets;
    engine::OptionalRef<CurrencyAnimationTarget> _optionalCurrencyFallbackTarget;
    std::vector<SerializedBuildingCurrencyAnimationTarget> _buildCancelledAnimationTargets; // also for roads
    engine::OptionalRef<CurrencyAnimationTarget> _optionalBuildingFallbackTarget;
    std::map<CurrencyType, engine::Ref<CurrencyAnimationTarget>> _dynamicCurrencyAnimationTargets;
};

} // namespace vtl
