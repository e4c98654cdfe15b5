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

// How the city of this device stands to the one that the player's account has.
// Unknown: the cloud has yet to tell of it. Agreed: this one counts. Disputed: the player has to choose. Postponed: the
// player couldn't load the other one and plays on, until the cloud is asked again. CloudIsNewer: only a newer game can
// read the other one.
ENUM(Standing, SignedOut, Unknown, Agreed, Disputed, Postponed, CloudIsNewer)

// Keeps a copy of the city in the player's account. Only a city that counts is pushed, so none is overwritten unseen.
class CloudStorage : public engine::Subscriber {
public:
    CloudStorage(StorageController& storageController, PellorServer& pellorServer);
    // Stamps the save. Its time is that at which the city was played last: it stays when a game only ends to begin
    // anew, and while the player is being asked which city counts.
    void Serialize(SaveContext context);
    void OnAccountDeleted();
    void Release() { EndLife(); }

    engine::Event<> StandingChangedEvent; // also when the cloud has confirmed it, or the account is gone
    engine::Event<> CloudSaveAppliedEvent;

    const std::string& GetSaveGuid() const { return _saveGuid; } // the same through all saves of one city
    engine::DateTime GetUTCSaveTime() const { return _utcSaveTime; }
    std::string GetUserId() const; // empty while signed out, like the name
    std::string GetOwner() const;  // the account for which the city counts, or did last; empty if for none
    std::string GetDisplayName() const;
    const CloudGameState& GetLastCloudGameState() const { return _lastCloudGameState; } // of the latest city there
    Standing GetStanding() const { return _standing; }
    bool IsAllowedToPull() const;
    bool IsAllowedToPush() const;

    engine::Routine SyncWithServer(); // waits ten seconds at most; a later answer counts all the same
    void EnablePullOnAuthenticationChange() { _pullOnAuthenticationChange = true; }
    void Pull(); // if that is allowed
    bool IsPulling() const { return _isPulling; }
    // The player's answers, unless the question is over by now.
    void ConflictResolved() { Answer(Standing::Agreed); }
    void PostponeQuestion() { Answer(Standing::Postponed); }

    // After every save; of the automatic ones every second is pushed. Pulls instead if that has not succeeded yet, or
    // if another device may have played on.
    void TryPush(SaveContext context, std::int32_t playerLevel);

    // Fetches the city that the last pull told of, ready to be played. The error action is told whether another try may
    // help. The standing is Unknown again if another device has saved meanwhile.
    void LoadLastCloudSaveGame(engine::Callback<const StorageDictionary&> onLoaded, engine::Callback<bool> onError);
    static std::optional<StorageDictionary> Unpack(const std::string& blob); // none if it can't be read or migrated
    // Puts it in the place of the save's city, while no game runs.
    void Apply(const StorageDictionary& cloudSave);

private:
    void LoadFromStorage();
    void Enter(Standing next);
    void Answer(Standing next);
    bool HasBeenAway();
    void OnAuthenticationChanged();
    void OnApplicationPaused(bool paused);
    void OnPullCompleted(const PellorGetCloudStorageResponse& response);
    void OnPullError(const PellorErrorResponse& error);
    bool IsAsShown(const PellorGetCloudStorageResponse& response);
    void Push(std::int32_t playerLevel);

    StorageController& _storageController;
    PellorServer& _pellorServer;

    std::string _saveGuid;
    std::string _saveStateGuid;
    engine::DateTime _utcSaveTime;
    // Whose city it was when it last counted, and when that was. Later saves don't make an old city newer than the
    // cloud's, whatever the clock says.
    std::optional<std::string> _signedUserId;
    engine::DateTime _agreedSaveTime;

    Standing _standing = Standing::SignedOut; // only Enter changes it
    CloudGameState _lastCloudGameState;
    int _lastPull = 0; // answers to earlier ones are dropped
    int _autoSaveCounter = 0;
    double _secondsWithoutFrames = 0; // since the application started
    bool _isPulling = false;
    bool _isPushing = false;
    bool _pullOnAuthenticationChange = false;
};

} // namespace vtl
