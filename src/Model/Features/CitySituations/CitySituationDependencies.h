#pragma once

#include <functional>

namespace vtl {

class DialogManager;
class GameState;
class IBuildingPropertiesList;
class IslandsManager;
class LocalNotificationManager;
class PopupManager;
class RoutineRunner;
class Timing;
class TutorialIntermediary;
class WalkerPropertiesList;
class XPLevel;

// What situations and their managers work with.
struct CitySituationDependencies {
    const GameState& state;
    XPLevel& xpLevel;
    PopupManager& popups;
    DialogManager& dialogs;
    IslandsManager& islands;
    RoutineRunner& runner;
    const Timing& timing;
    const WalkerPropertiesList& walkers;
    const IBuildingPropertiesList& buildings;
    LocalNotificationManager& notifications;
    const TutorialIntermediary& tutorials;
    std::function<bool()> isPlayerAway; // in another city, while an island at home stays open
};

} // namespace vtl
