#pragma once

#include "Foundation/Utilities/GameContext.h"
#include "Model/Tutorials/Tutorial.h"

#include <string>

namespace vtl {

class GameplayEvent;
class GameplayEventManager;

// The lesson of a gameplay event. It runs only while that can be played, and once for every new event of its kind.
class EventTutorial : public Tutorial {
public:
    EventTutorial(const TutorialSetup& setup, GameContext context);
    StorageDictionary Serialize() override;

    const std::string& GetLastShownIdentifier() const { return _lastShownIdentifier; }
    GameplayEvent* GetCurrentEvent() const; // never null while it runs

protected:
    bool HasMetSoftStartRequirements() const override;
    bool IsRepeatable() const override { return true; }
    void OnFinished() override; // overrides call it

private:
    bool IsEventActive() const;
    bool IsWorthwhile() const;
    void OnEventStateChanged();

    GameplayEventManager& _eventManager;
    std::string _lastShownIdentifier;
};

} // namespace vtl
