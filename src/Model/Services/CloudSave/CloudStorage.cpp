/*
 * Compares the local city with the account's copy and pushes saves once the local one is agreed to
 * count. A pull fetches the cloud's metadata, the resolver's verdict becomes the standing, and
 * pushing depends on that standing. Signing in, returning after a long absence and saving can
 * start a pull; its answer is dropped if a later pull or a sign-out has come between. Taking over
 * the cloud's city is a separate path: fetch it, check it against the metadata of the last pull,
 * unpack it, then Apply it, which rereads the fields here from the new root.
 */
#include "Model/Services/CloudSave/CloudStorage.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Log.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Routines/ApplicationLifecycleEvents.h"
#include "Foundation/Utilities/Guid.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/NativeBindings.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/Backend/IfOK.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/Backend/SaveBlob.h"
#include "Storage/SaveFormat.h"
#include "Storage/StorageController.h"

#include <algorithm>
#include <utility>

namespace vtl {

namespace {

// These keys are part of the save format, and two differ from the fields they fill: the agreed
// time is stored as ComparedSaveTimeTicks, the signed user as UserId. Changing a key makes
// existing saves fall back to defaults; a lost SaveGuid, for instance, gives the city a new
// identity that no longer matches the cloud's.
constexpr auto SaveGuidKey = "SaveGuid";
constexpr auto SaveStateGuidKey = "SaveStateGuid";
constexpr auto UTCSaveTimeTicksKey = "SaveTimeTicks";
constexpr auto AgreedSaveTimeTicksKey = "ComparedSaveTimeTicks";
constexpr auto SignedUserIdKey = "UserId";
constexpr double SecondsToWaitForCloud = 10;
constexpr double SecondsToPlayElsewhere = 60; // shorter absences are ads and the like

// None for an answer that tells of no city.
std::optional<CloudGameState> ReadCloudGameState(const PellorGetCloudStorageResponse& response) {
    const auto& data = response.cloudSaveData;
    // An OK answer without an owner is refused too, so that its empty fields don't reach the
    // resolver as if they were a city.
    if (!response.IsOK() || data.ownerMasterAccountId.empty()) {
        return std::nullopt;
    }
    return CloudGameState{.userId = data.ownerMasterAccountId,
                          .displayName = data.displayName,
                          .playerLevel = data.playerLevel,
                          .gameVersion = ParseRemoteGameVersion(data.gameVersion),
                          .saveGuid = data.saveGuid,
                          .lastPushedDeviceId = data.lastPushedDeviceId,
                          .pushedDateTime = data.GetPushedDateTime()};
}

Standing ToStanding(ConflictSolution solution) {
    switch (solution) {
    case ConflictSolution::PickLocal:
        return Standing::Agreed;
    case ConflictSolution::InvalidGameVersion:
        return Standing::CloudIsNewer;
    // This includes the resolver's Unknown, the same city last pushed by another device: the
    // player is asked there as well.
    default:
        return Standing::Disputed;
    }
}

} // namespace

CloudStorage::CloudStorage(StorageController& storageController, PellorServer& pellorServer)
    : _storageController(storageController),
      _pellorServer(pellorServer) {
    // Both events lead to the same handler, which pulls only after
    // EnablePullOnAuthenticationChange. Until then a sign-in changes nothing here, while a
    // sign-out is still noticed.
    pellorServer.GetAPI().GetAuthenticationAPI().AuthenticatingStateChangedEvent.Subscribe(
        this, &CloudStorage::OnAuthenticationChanged);
    pellorServer.CachedMasterAccountDataChangedEvent.Subscribe(this, &CloudStorage::OnAuthenticationChanged);
    ApplicationLifecycleEvents::ApplicationPausedEvent().Subscribe(this, &CloudStorage::OnApplicationPaused);
    LoadFromStorage();
}

void CloudStorage::LoadFromStorage() {
    const StorageDictionary& root = _storageController.GetCloudStorageRoot();
    // A save without a guid gets a fresh one, which becomes lasting with the next Serialize. The
    // agreed time falls back to the save time read just before, so the order of these lines
    // matters.
    _saveGuid = root.Get(SaveGuidKey, CreateGuid());
    _saveStateGuid = root.Get(SaveStateGuidKey, "");
    _utcSaveTime = root.GetDateTime(UTCSaveTimeTicksKey, AntiCheatDateTime::GetUtcNow());
    _agreedSaveTime = root.GetDateTime(AgreedSaveTimeTicksKey, _utcSaveTime);
    _signedUserId = root.Get<std::string>(SignedUserIdKey);
    Analytics::SetUserProperty("save_guid", _saveGuid);
}

void CloudStorage::Serialize(SaveContext context) {
    StorageDictionary root = _storageController.GetCloudStorageRoot();
    // Each save gets a new state guid, even one that keeps its time; Push sends it along with the
    // city's lasting guid.
    _saveStateGuid = CreateGuid();
    if (context != SaveContext::ModelReload && _standing != Standing::Disputed) {
        _utcSaveTime = AntiCheatDateTime::GetUtcNow();
    }
    // Only an agreed standing moves the owner and the agreed time. Saves made while signed out or
    // in dispute leave both as they were, so the next pull still compares with the last agreed
    // state.
    if (_standing == Standing::Agreed) {
        _signedUserId = GetOwner();
        // With an agreed time of 12:10 and a clock now showing 12:00, 12:10 is kept; the agreed
        // time never goes back here.
        _agreedSaveTime = std::max(_agreedSaveTime, _utcSaveTime); // the clock may have been ahead, or be behind
    }
    root.Set(SaveGuidKey, _saveGuid);
    root.Set(SaveStateGuidKey, _saveStateGuid);
    root.SetDateTime(UTCSaveTimeTicksKey, _utcSaveTime);
    root.SetDateTime(AgreedSaveTimeTicksKey, _agreedSaveTime);
    root.SetOrRemove(SignedUserIdKey, _signedUserId);
}

void CloudStorage::OnAccountDeleted() {
    // Without a signed user no cloud city matches in the resolver, until a save under an agreed
    // standing records an owner again.
    _signedUserId.reset();
    StandingChangedEvent.Raise();
}

std::string CloudStorage::GetUserId() const {
    const auto& account = _pellorServer.GetCachedMasterAccountUserData();
    return account ? account->userId : "";
}

std::string CloudStorage::GetOwner() const {
    // Once agreed, the account itself is asked, because the stored id catches up only with the
    // next Serialize.
    return _standing == Standing::Agreed ? _pellorServer.GetAPI().GetMasterAccountId() : _signedUserId.value_or("");
}

std::string CloudStorage::GetDisplayName() const {
    const auto& account = _pellorServer.GetCachedMasterAccountUserData();
    return account ? account->displayName : "";
}

void CloudStorage::Enter(Standing next) {
    // The standing is set before the event, so listeners read the new one. The event is raised
    // even if the standing is the same as before.
    _standing = next;
    StandingChangedEvent.Raise();
}

void CloudStorage::Answer(Standing next) {
    // An answer may come late, after a sign-out or a new verdict has replaced the question; it
    // must not overwrite that.
    if (_standing == Standing::Disputed) {
        Enter(next);
    }
}

bool CloudStorage::IsAllowedToPull() const {
    return _pellorServer.IsAuthenticated();
}

bool CloudStorage::IsAllowedToPush() const {
    // A push during a pull could replace a city that the answer is about to report, and a second
    // push has to wait for the first.
    return _standing == Standing::Agreed && IsAllowedToPull() && !_isPulling && !_isPushing &&
           !_pellorServer.IsBusyLinking() && _storageController.GetStorageWarning() == StorageWarning::None;
}

void CloudStorage::TryPush(SaveContext context, std::int32_t playerLevel) {
    if (context == SaveContext::ModelReload) {
        return; // it has kept its time, and would be older than the cloud's
    }
    // HasBeenAway stands first because it also moves its own mark; behind the other condition it
    // would be skipped at times and report an old absence later. A pull started here sets
    // _isPulling, so the check below holds this save back.
    if (HasBeenAway() || (_standing == Standing::Unknown && !_isPulling)) {
        Pull();
    }
    if (!IsAllowedToPush()) {
        // The counter lets automatic saves through at 0, 2, 4 and so on. Starting again from 0
        // makes the next permitted one go out at once. Other saves skip the count and leave it
        // unchanged.
        _autoSaveCounter = 0; // what had to wait goes with the first save that may be pushed
    } else if (context != SaveContext::AutoSave || _autoSaveCounter++ % 2 == 0) {
        Push(playerLevel);
    }
}

void CloudStorage::Push(std::int32_t playerLevel) {
    const auto onAnswer = [this](const PellorBaseAPIResponse&) { _isPushing = false; };
    const OnPellorError onError(this, [this](const PellorErrorResponse& error) {
        LogErrorResponse(error, "CloudStorage", "Failed to push cloud storage.");
        _isPushing = false;
    });
    // Only the bytes have to be taken in this frame.
    std::string bytes = SerializeObject(_storageController.GetCloudStorageRoot().GetInternalDictionary());
    // The city is already serialized at this point, so the lambda owns a fixed snapshot and the
    // Base64 work can be done later without touching the live storage.
    PellorCloudGameState state{.saveGame = [bytes = std::move(bytes)] { return engine::ToBase64(bytes); },
                               .saveGuid = _saveGuid,
                               .playerLevel = playerLevel};
    // Set before the request, so that an answer arriving at once isn't overwritten. Both the
    // answer and the error clear it; otherwise no later push would be allowed.
    _isPushing = true;
    _pellorServer.GetAPI().GetCloudSavingAPI().PushCloudStorage(
        std::move(state), _saveStateGuid, NativeBindings::GetUniqueID(), {this, IfOK(onAnswer, onError)}, onError);
}

engine::Routine CloudStorage::SyncWithServer() {
    Pull();
    engine::RealSeconds patience(SecondsToWaitForCloud);
    // Ends at once if no pull could start. Running out of patience doesn't cancel the pull, whose
    // handler still sets the standing.
    co_yield engine::WaitWhile([&] { return _isPulling && patience.KeepWaiting(); });
}

void CloudStorage::OnAuthenticationChanged() {
    if (!IsAllowedToPull()) {
        // Raising the number makes answers still on their way outdated, so none of them can
        // replace SignedOut. As they then no longer clear _isPulling, it is cleared here.
        ++_lastPull;
        _isPulling = false;
        Enter(Standing::SignedOut);
    } else if (_pullOnAuthenticationChange) {
        Pull();
    }
}

void CloudStorage::OnApplicationPaused(bool paused) {
    // Testing the pause first leaves the measure untouched when a pause begins, so the absence is
    // still there to be found on return.
    if (!paused && HasBeenAway()) { // a pause begins with a save, which asks for itself
        Pull();
    }
}

// Since this was asked last. A device may also sleep while its window is open, and nobody pauses the game.
bool CloudStorage::HasBeenAway() {
    const auto& application = engine::Application::Get();
    const double withoutFrames = application.GetClock().GetSecondsSinceStart() - application.GetTime().unscaled;
    // The clock's lead over frame time grows while no frames run. If it was 5 seconds at the last
    // call and is 70 now, the 65 in between count as an absence; asking again at once gives 0,
    // since the exchange has stored 70.
    return withoutFrames - std::exchange(_secondsWithoutFrames, withoutFrames) > SecondsToPlayElsewhere;
}

void CloudStorage::Pull() {
    if (!IsAllowedToPull()) {
        return;
    }
    // The number is taken once per pull and shared by both handlers, so success and error are
    // judged alike.
    const auto handle = [this, pull = ++_lastPull](auto method) {
        return [this, pull, method](const auto& answer) {
            if (pull == _lastPull) {
                engine::Guard("CloudStorage", [&] { (this->*method)(answer); });
                // _isPulling stays true while the handler runs, so listeners of the standing can't
                // push yet. If one of them starts another pull, the flag belongs to that one and
                // must stay set.
                if (pull == _lastPull) { // or else the answer has led to the next one
                    _isPulling = false;
                }
            }
        };
    };
    // Set before Enter, so that a listener that saves on the change to Unknown doesn't make
    // TryPush start a second pull.
    _isPulling = true;
    if (_standing != Standing::Disputed) { // the question stays open meanwhile
        Enter(Standing::Unknown);
    }
    _pellorServer.GetAPI().GetCloudSavingAPI().GetCloudStorageMetadata({this, handle(&CloudStorage::OnPullCompleted)},
                                                                       {this, handle(&CloudStorage::OnPullError)});
}

void CloudStorage::OnPullCompleted(const PellorGetCloudStorageResponse& response) {
    if (const auto cloud = ReadCloudGameState(response)) {
        // Stored before Enter, because listeners may want to show this city, and IsAsShown later
        // compares with it.
        _lastCloudGameState = *cloud;
        Enter(ToStanding(ConflictResolver::Resolve(
            {_signedUserId, _saveGuid, NativeBindings::GetUniqueID(), VTLGameVersion::Current, _agreedSaveTime},
            *cloud)));
    } else if (response.responseCode == PellorAPIResponseCode::CloudStorageNotFound) {
        // With no city in the cloud there is nothing to overwrite, so the local one counts.
        // OnPullError treats the same code alike.
        Enter(Standing::Agreed);
    } else {
        engine::Log::Error("[{}]: Pulling cloud storage returned an error: {}: {}", "CloudStorage",
                           engine::ToText(response.responseCode), response.responseMessage);
        Enter(Standing::Unknown);
    }
}

void CloudStorage::OnPullError(const PellorErrorResponse& error) {
    if (error.errorCode == PellorAPIResponseCode::CloudStorageNotFound) {
        Enter(Standing::Agreed);
        return;
    }
    LogErrorResponse(error, "CloudStorage", "Failed to pull cloudstorage");
    const bool isNewer = error.errorCode == PellorAPIResponseCode::CloudStorageIncompatibleSystemVersion;
    Enter(isNewer ? Standing::CloudIsNewer : Standing::Unknown); // a question may be out of date by now
}

void CloudStorage::LoadLastCloudSaveGame(engine::Callback<const StorageDictionary&> onLoaded,
                                         engine::Callback<bool> onError) {
    // The error action is copied here because the failure handler below needs it too; moving it
    // already would leave that one empty.
    const auto onBlob = [this, onLoaded = std::move(onLoaded), onError](const PellorGetCloudStorageResponse& response) {
        // False goes to the error action both for a changed city and for an unreadable one, as
        // fetching the same again wouldn't help; a failed request gives true.
        const auto save = IsAsShown(response) ? Unpack(response.cloudSaveData.gamePayloadBase64) : std::nullopt;
        save ? onLoaded(*save) : onError(false);
    };
    const auto onFailure = [onError = std::move(onError)](const PellorErrorResponse& error) {
        LogErrorResponse(error, "CloudStorage", "Failed to pull cloudstorage");
        onError(true);
    };
    _pellorServer.GetAPI().GetCloudSavingAPI().GetCloudStorage({this, onBlob}, {this, onFailure});
}

// Only the city that the player was shown may take the place of theirs.
bool CloudStorage::IsAsShown(const PellorGetCloudStorageResponse& response) {
    // Every field of the metadata is compared, the push time included, so even a newer save of the
    // same city is refused. An answer without a city equals none.
    const bool isAsShown = ReadCloudGameState(response) == _lastCloudGameState;
    if (!isAsShown) {
        Enter(Standing::Unknown);
    }
    return isAsShown;
}

std::optional<StorageDictionary> CloudStorage::Unpack(const std::string& blob) {
    try {
        const auto text = TryDecompressSaveData(blob);
        // Damage to the blob already comes back as empty; the catch is for text that unpacks well
        // but can't be read as a save.
        return text ? std::optional(StorageController::ReadCloudStorage(*text)) : std::nullopt;
    } catch (const std::exception& failure) {
        engine::Log::Error("Failed to read the cloud save: {}", failure.what());
        return std::nullopt;
    }
}

void CloudStorage::Apply(const StorageDictionary& cloudSave) {
    _storageController.SetCloudStorageRoot(cloudSave);
    // Guid, times and owner now come from the applied save. The standing isn't touched.
    LoadFromStorage();
}

} // namespace vtl
