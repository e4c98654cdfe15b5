#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"

#include <vector>

namespace vtl {

class XPLevel;

// Something that opens at a level of the player. It is open as soon as the level is reached; that it opened is told
// once the level's reward is paid.
class XPLevelRequirement : public engine::Subscriber {
public:
    XPLevelRequirement(XPLevel& xpLevel, int unlockLevel);
    virtual ~XPLevelRequirement() = default;
    XPLevelRequirement(const XPLevelRequirement&) = delete; // it wouldn't follow the levels
    XPLevelRequirement& operator=(const XPLevelRequirement&) = delete;

    engine::Event<> UnlockedEvent;

    int GetUnlockLevel() const { return _unlockLevel; }
    bool IsUnlocked() const;
    bool IsUnlockedAtLevel(int level) const { return level >= _unlockLevel; }
    // From now on levels are no longer followed.
    void Release();

private:
    void OnLevelUp(int level);

    XPLevel& _xpLevel;
    int _previousLevel;
    int _unlockLevel;
};

// Knows the next level at which a feature opens that is announced to the player.
class UnlockableFeatureXPLevelManager : public engine::Subscriber {
public:
    explicit UnlockableFeatureXPLevelManager(XPLevel& xpLevel);

    engine::Event<> NextUnlockableFeatureLevelChangedEvent;

    void SubscribeRequirement(int unlockLevel);
    int GetNextUnlockableFeatureLevel() const { return _next; } // 0 if there is none

private:
    void OnLevelUp(int) { Update(); }
    void Update();

    XPLevel& _xpLevel;
    std::vector<int> _levels; // ascending
    int _next = 0;
};

// The requirement of such a feature.
class UnlockableFeatureXPLevelRequirement : public XPLevelRequirement {
public:
    UnlockableFeatureXPLevelRequirement(UnlockableFeatureXPLevelManager& manager, XPLevel& xpLevel, int unlockLevel);

    // The next one is another one now, whether or not it is this one.
    engine::Event<> NextUnlockableFeatureChangedEvent;
    bool IsNextUnlockableFeature() const { return _manager.GetNextUnlockableFeatureLevel() == GetUnlockLevel(); }

private:
    void OnNextLevelChanged() { NextUnlockableFeatureChangedEvent.Raise(); }

    UnlockableFeatureXPLevelManager& _manager;
};

} // namespace vtl
