#pragma once

#include "Foundation/Routines/RestartableRoutine.h"
#include "Model/Services/Visiting/VisitingLikesManager.h"

#include <memory>
#include <vector>

namespace vtl {

class CloudStorage;
class GameProfileData;
class IslandsManager;
class PopupManager;
class XPLevel;
struct PellorVisitingData;
struct VisitingGameDependencies;
struct VisitingPlayer;

// What of the player's own game others get to see.
struct VisitingGameStorageDependencies {
    const IslandsManager& islands;
    const XPLevel& xpLevel;
    const CloudStorage& cloudStorage;
};

// Takes the player to another player's city and home again, and publishes the player's own. Of a visit only the likes
// are saved.
class VisitingManager : public engine::Subscriber, public IStorable {
public:
    struct Dependencies {
        PellorVisitingManager& server;
        PopupManager& popups;
        RoutineRunner& runner;
        const VisitingGameDependencies& visited;
        VisitingGameStorageDependencies own;
    };

    VisitingManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    // Every start ends in one of the other two, unless another start replaces it.
    engine::Event<const std::string&> LoadVisitingDataStartedEvent; // with the user's id
    engine::Event<> LoadVisitingDataCancelledEvent;
    engine::Event<> VisitingPlayerChangedEvent;

    void StartVisiting(const std::string& userId);
    void StopVisiting(); // also a visit that is still being fetched
    bool IsVisiting() const { return _visitingPlayer != nullptr; }
    bool IsLoading() const { return _pendingVisit != nullptr; }
    bool IsOnAVisit() const { return IsVisiting() || IsLoading(); }
    const std::shared_ptr<VisitingPlayer>& GetVisitingPlayer() const { return _visitingPlayer; } // null at home
    VisitingLikesManager& GetVisitingLikesManager() { return _likes; }

    // A city that was left stands still, but is kept until the views say that they no longer show it.
    void ForgetLeftCities() { _leftPlayers.clear(); }

    // After a save. The work is spread over the next frames.
    void TryPushIslandVisitingData();

private:
    struct PendingVisit : engine::Subscriber {}; // the answer is for whoever holds it

    void OnFetched(const std::string& userId, const PellorVisitingData& data,
                   const std::shared_ptr<const GameProfileData>& profile);
    void OnFailed();
    void LeaveCity();
    engine::Routine Publish();

    StorageDictionary _storage;
    Dependencies _dependencies;
    VisitingLikesManager _likes;
    std::shared_ptr<PendingVisit> _pendingVisit;
    std::shared_ptr<VisitingPlayer> _visitingPlayer;
    std::vector<std::shared_ptr<VisitingPlayer>> _leftPlayers;
    RestartableRoutine _publishing;
};

} // namespace vtl
