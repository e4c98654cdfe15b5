#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Subscriber.h"
#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Services/CloudSave/ConflictResolver.h"
#include "Storage/SaveContext.h"

#include <cstdint>
#include <optional>
#include <string>

namespace vtl {

class PellorServer;
class StorageController;
struct PellorErrorResponse;
struct PellorGetCloudStorageResponse;

// Keeps a copy of the city in the player's account. Nothing is pushed before the backend has told what it has for that
// account, and before whatever stands against it is resolved: no city is overwritten unseen.
class CloudStorage : public engine::Subscriber {
public:
    CloudStorage(StorageController& storageController, PellorServer& pellorServer);
    // Stamps the save. Its time is that at which the city was played last: it stays when a game only ends to begin
    // anew, and while the player is being asked which city counts.
    void Serialize(SaveContext context);
    void Release() { EndLife(); }

    engine::Event<ConflictSolution> ConflictResolutionCompleteEvent; // a save made meanwhile is not pushed
    engine::Event<> CloudSaveAppliedEvent;
    engine::Event<> PushedEvent;

    const std::string& GetSaveGuid() const { return _saveGuid; } // the same through all saves of one city
    engine::DateTime GetUTCSaveTime() const { return _utcSaveTime; }
    std::string GetUserId() const; // empty while signed out, like the name
    std::string GetDisplayName() const;
    const std::optional<CloudGameState>& GetLastCloudGameState() const { return _lastCloudGameState; }
    ConflictSolution GetLastResolutionResult() const { return _lastResolutionResult; }
    bool KnowsTheCloud() const; // no longer once a download finds that another device has saved meanwhile
    bool IsAllowedToPull() const;
    bool IsAllowedToPush() const;

    engine::Routine SyncWithServer(); // waits ten seconds at most; a later answer counts all the same
    void EnablePullOnAuthenticationChange() { _pullOnAuthenticationChange = true; }
    void Pull();
    void ConflictResolved() { _lastResolutionResult = ConflictSolution::None; }
    bool IsPulling() const { return _isPulling; }
    bool IsCityInQuestion() const; // another may take its place, for the cloud doesn't have its last save
    bool IsAskingPlayer() const { return HasQuestion() && !_isQuestionPostponed; }
    void PostponeQuestion() { _isQuestionPostponed = true; } // until the next pull: the player plays on meanwhile

    // After every save; of the automatic ones every second is pushed. Pulls instead if that has not succeeded yet, or
    // if another device may have played on.
    void TryPush(SaveContext context, std::int32_t playerLevel);

    // Fetches the city that the last pull told of, ready to be played, and changes nothing. The error action is told
    // whether another try may help.
    void LoadLastCloudSaveGame(engine::Callback<const StorageDictionary&> onLoaded, engine::Callback<bool> onError);
    static std::optional<StorageDictionary> Unpack(const std::string& blob); // none if it can't be read or migrated
    // Puts it in the place of the save's city, while no game runs.
    void Apply(const StorageDictionary& cloudSave);

private:
    void LoadFromStorage();
    bool HasQuestion() const;
    bool HasBeenAway();
    void OnAuthenticationChanged();
    void OnApplicationPaused(bool paused);
    void OnPullCompleted(const PellorGetCloudStorageResponse& response);
    void OnPullError(const PellorErrorResponse& error);
    void OnNothingInTheCloud();
    bool IsAsShown(const PellorGetCloudStorageResponse& response);
    void Push(std::int32_t playerLevel);

    StorageController& _storageController;
    PellorServer& _pellorServer;

    std::string _saveGuid;
    std::string _saveStateGuid;
    std::string _pushedStateGuid; // of the save that the cloud has got
    engine::DateTime _utcSaveTime;
    std::optional<std::string> _signedUserId;
    // Of the save that was loaded or last pushed. Later ones don't make an old city newer than the cloud's.
    engine::DateTime _comparedSaveTime;

    std::optional<std::string> _pulledUserId; // whose cloud is known
    std::optional<CloudGameState> _lastCloudGameState;
    ConflictSolution _lastResolutionResult = ConflictSolution::None;
    int _lastPull = 0; // answers to earlier ones are dropped
    int _autoSaveCounter = 0;
    double _secondsWithoutFrames = 0; // since the application started
    bool _isQuestionPostponed = false;
    bool _isPulling = false;
    bool _isPushing = false;
    bool _pullOnAuthenticationChange = false;
};

} // namespace vtl
