/*
 * Opens things at player levels and tells listeners when that happens. Each requirement compares
 * the level before and after a paid level-up, while the manager keeps one sorted list of announced
 * unlock levels and derives the next one from it. The level-up event drives both.
 */
#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include "Model/Core/XPLevel/XPLevel.h"

#include <algorithm>
#include <utility>

namespace vtl {

XPLevelRequirement::XPLevelRequirement(XPLevel& xpLevel, int unlockLevel)
    : _xpLevel(xpLevel),
      _previousLevel(xpLevel.GetLevel()),
      _unlockLevel(unlockLevel) {
    _xpLevel.LevelUpEvent.Subscribe(this, &XPLevelRequirement::OnLevelUp);
}

bool XPLevelRequirement::IsUnlocked() const {
    return IsUnlockedAtLevel(_xpLevel.GetLevel());
}

void XPLevelRequirement::Release() {
    _xpLevel.LevelUpEvent.Unsubscribe(this, &XPLevelRequirement::OnLevelUp);
}

void XPLevelRequirement::OnLevelUp(int level) {
    // The exchange stores the new level and tests the old one, so crossing the unlock level raises
    // the event once. With unlock level 7, going from 6 to 7 raises it and 7 to 8 does not.
    if (IsUnlockedAtLevel(std::exchange(_previousLevel, level)) != IsUnlockedAtLevel(level)) {
        UnlockedEvent.Raise();
    }
}

UnlockableFeatureXPLevelManager::UnlockableFeatureXPLevelManager(XPLevel& xpLevel) : _xpLevel(xpLevel) {
    _xpLevel.LevelUpEvent.Subscribe(this, &UnlockableFeatureXPLevelManager::OnLevelUp);
}

void UnlockableFeatureXPLevelManager::SubscribeRequirement(int unlockLevel) {
    _levels.insert(std::ranges::upper_bound(_levels, unlockLevel), unlockLevel);
    Update();
}

void UnlockableFeatureXPLevelManager::Update() {
    // Strictly above the current level: at level 5, the list 3, 5, 8 gives 8.
    const auto above = std::ranges::upper_bound(_levels, _xpLevel.GetLevel());
    const int next = above == _levels.end() ? 0 : *above;
    if (std::exchange(_next, next) != next) {
        NextUnlockableFeatureLevelChangedEvent.Raise();
    }
}

UnlockableFeatureXPLevelRequirement::UnlockableFeatureXPLevelRequirement(UnlockableFeatureXPLevelManager& manager,
                                                                         XPLevel& xpLevel, int unlockLevel)
    : XPLevelRequirement(xpLevel, unlockLevel),
      _manager(manager) {
    // Registered before subscribing, so this object does not hear the change that its own level
    // causes.
    _manager.SubscribeRequirement(unlockLevel);
    _manager.NextUnlockableFeatureLevelChangedEvent.Subscribe(this,
                                                              &UnlockableFeatureXPLevelRequirement::OnNextLevelChanged);
}

} // namespace vtl
