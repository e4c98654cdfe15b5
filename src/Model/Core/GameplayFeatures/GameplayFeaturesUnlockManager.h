#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/GameplayFeatures/GameplayFeature.h"

#include <map>
#include <memory>
#include <set>

namespace vtl {

class GameplayFeaturesCollection;
class UnlockableFeatureXPLevelManager;
class UnlockableFeatureXPLevelRequirement;
class XPLevel;

// Remembers what was ever unlocked: a feature that the player once had never closes again, even if the balance asks
// for a higher level now.
class GameplayFeaturesUnlockManager : public engine::Subscriber, public IStorable {
public:
    GameplayFeaturesUnlockManager(StorageDictionary storage, GameplayFeaturesCollection& features, XPLevel& xpLevel,
                                  UnlockableFeatureXPLevelManager& unlockableFeatures);
    StorageDictionary Serialize() override;

    // 0 if the feature was unlocked before.
    int GetUnlockLevel(GameplayFeatureType type, int unlockLevel) const;
    std::unique_ptr<XPLevelRequirement> GetXPLevelRequirement(GameplayFeatureType type, int unlockLevel) const;
    // For features that are announced to the player.
    std::unique_ptr<UnlockableFeatureXPLevelRequirement> GetUnlockableFeatureLevelRequirement(GameplayFeatureType type,
                                                                                              int unlockLevel) const;

private:
    void OnFeatureRegistered(IGameplayFeature& feature);
    void OnFeatureDeregistered(IGameplayFeature& feature);
    void OnLevelUp(int level);

    StorageDictionary _storage;
    XPLevel& _xpLevel;
    UnlockableFeatureXPLevelManager& _unlockableFeatures;
    std::set<std::int32_t> _unlocked;                                 // feature types
    std::map<GameplayFeatureType, const XPLevelRequirement*> _locked; // those that are registered
};

} // namespace vtl
