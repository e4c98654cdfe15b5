/*
 * Keeps the set of feature types that have been open once and hands out level requirements that
 * drop to 0 for them. A registered feature either joins that set at once or waits in _locked with
 * a pointer to its requirement. Each level-up moves the waiting ones that are now met into the
 * set. Serialize writes the set under the same key the constructor reads, so it carries over to
 * the next session.
 */
#include "Model/Core/GameplayFeatures/GameplayFeaturesUnlockManager.h"

#include "Engine/Base/Error.h"
#include "Model/Core/GameplayFeatures/GameplayFeaturesCollection.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include <fmt/format.h>

namespace vtl {

GameplayFeaturesUnlockManager::GameplayFeaturesUnlockManager(StorageDictionary storage,
                                                             GameplayFeaturesCollection& features, XPLevel& xpLevel,
                                                             UnlockableFeatureXPLevelManager& unlockableFeatures)
    : _storage(std::move(storage)),
      _xpLevel(xpLevel),
      _unlockableFeatures(unlockableFeatures) {
    const auto unlocked = _storage.GetList<std::int32_t>("UnlockedTypes");
    // The set is stored as plain numbers of GameplayFeatureType, so renumbering that enum would
    // open other features in existing saves.
    _unlocked.insert(unlocked.begin(), unlocked.end());
    features.RegisterFeatureEvent.Subscribe(this, &GameplayFeaturesUnlockManager::OnFeatureRegistered);
    features.DeregisterFeatureEvent.Subscribe(this, &GameplayFeaturesUnlockManager::OnFeatureDeregistered);
    _xpLevel.LevelUpEvent.Subscribe(this, &GameplayFeaturesUnlockManager::OnLevelUp);
}

StorageDictionary GameplayFeaturesUnlockManager::Serialize() {
    _storage.Set("UnlockedTypes", _unlocked);
    return _storage;
}

int GameplayFeaturesUnlockManager::GetUnlockLevel(GameplayFeatureType type, int unlockLevel) const {
    // With an asked level of 12, a type in the set gives 0 and any other gives 12. The two
    // factories below pass this result on once, so a requirement keeps the level it was created
    // with.
    return _unlocked.contains(std::int32_t(type)) ? 0 : unlockLevel;
}

std::unique_ptr<XPLevelRequirement> GameplayFeaturesUnlockManager::GetXPLevelRequirement(GameplayFeatureType type,
                                                                                         int unlockLevel) const {
    return std::make_unique<XPLevelRequirement>(_xpLevel, GetUnlockLevel(type, unlockLevel));
}

std::unique_ptr<UnlockableFeatureXPLevelRequirement>
GameplayFeaturesUnlockManager::GetUnlockableFeatureLevelRequirement(GameplayFeatureType type, int unlockLevel) const {
    return std::make_unique<UnlockableFeatureXPLevelRequirement>(_unlockableFeatures, _xpLevel,
                                                                 GetUnlockLevel(type, unlockLevel));
}

void GameplayFeaturesUnlockManager::OnFeatureRegistered(IGameplayFeature& feature) {
    const GameplayFeatureType type = feature.GetGameplayFeatureType();
    // A type that is already open never enters _locked, so registering it again does not reach the
    // throw below.
    if (_unlocked.contains(std::int32_t(type))) {
        return;
    }
    // A feature without a level requirement counts as open from its first registration.
    const auto* limited = dynamic_cast<const IHasLevelRequirement*>(&feature);
    if (!limited || limited->GetLevelRequirement().IsUnlocked()) {
        // emplace keeps an existing entry and reports false, which means that another feature of
        // this type is still waiting.
        _unlocked.insert(std::int32_t(type));
    } else if (!_locked.emplace(type, &limited->GetLevelRequirement()).second) {
        throw engine::Error(fmt::format("The feature '{}' is already registered.", engine::ToText(type)));
    }
}

void GameplayFeaturesUnlockManager::OnFeatureDeregistered(IGameplayFeature& feature) {
    // The pointer in _locked leads into the feature, so it has to go along with it. A type that
    // was not waiting is no error, and _unlocked keeps its entry.
    _locked.erase(feature.GetGameplayFeatureType());
}

void GameplayFeaturesUnlockManager::OnLevelUp(int) {
    // The level passed in is not used; each requirement is asked itself. The insertion goes into
    // the other container, so it does not disturb this erasing loop.
    std::erase_if(_locked, [this](const auto& entry) {
        const auto& [type, requirement] = entry;
        if (requirement->IsUnlocked()) {
            _unlocked.insert(std::int32_t(type));
        }
        return requirement->IsUnlocked();
    });
}

} // namespace vtl
