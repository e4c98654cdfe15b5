/*
 * Leads a visit from the request to the way home. StartVisiting asks the server, and the answer
 * arrives in OnFetched, which swaps the city in, or in OnFailed, which tells the player. A set
 * _pendingVisit means loading and a set _visitingPlayer means visiting; both can be set at once
 * when the player goes from one city straight to the next. Apart from that, a routine writes the
 * player's own islands over several frames and sends them.
 */
#include "Model/World/Visiting/VisitingManager.h"

#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/CloudSave/CloudStorage.h"
#include "Model/Services/Visiting/PellorVisitingManager.h"
#include "Model/World/Visiting/VisitingDataWriter.h"
#include "Model/World/Visiting/VisitingPlayer.h"

namespace vtl {

// The likes read from the member _storage, as the parameter has been moved from by then. This
// needs _storage to stay declared before _likes.
VisitingManager::VisitingManager(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _likes(_storage.GetStorageDict("VisitingLikesManager"), dependencies.server),
      _publishing(dependencies.runner, [this] { return Publish(); }) {}

StorageDictionary VisitingManager::Serialize() {
    _likes.Serialize();
    return _storage;
}

void VisitingManager::StartVisiting(const std::string& userId) {
    // Both callbacks are tied to this object, and a second start replaces it. The local pointer
    // keeps it alive until the call returns, even if an answer comes at once and clears the
    // member.
    const auto visit = _pendingVisit = std::make_shared<PendingVisit>();
    LoadVisitingDataStartedEvent.Raise(userId);
    _dependencies.server.GetIslandVisitingData(
        userId, {visit.get(), std::bind_front(&VisitingManager::OnFetched, this, userId)},
        {visit.get(), [this] { OnFailed(); }});
}

void VisitingManager::OnFetched(const std::string& userId, const PellorVisitingData& data,
                                const std::shared_ptr<const GameProfileData>& profile) {
    auto player = VisitingPlayer::CreateFromVisitingDataAndProfile(data, profile, _dependencies.visited);
    if (!player) {
        _dependencies.server.RemoveFromCache(userId); // its owner may have published a better one by the next try
        return OnFailed();
    }
    _pendingVisit = nullptr;
    // Does nothing when the player comes from home; otherwise the earlier city is released before
    // the new one takes its place.
    LeaveCity();
    _visitingPlayer = std::move(player);
    _dependencies.popups.GetGreeting().SetPlayerAway(true);
    _dependencies.popups.RemovePopupsWithContext(GameContext::Visiting);
    _dependencies.popups.CloseAllOpenPopups(true);
    // Raised last, so that listeners already find the new player and no pending visit.
    VisitingPlayerChangedEvent.Raise();
}

void VisitingManager::OnFailed() {
    using Localization::Key;
    // Cleared before the event, so that listeners see IsLoading as false. A city that is being
    // visited at the time stays as it is.
    _pendingVisit = nullptr;
    LoadVisitingDataCancelledEvent.Raise();
    auto message = std::make_shared<GenericPopupRequest>("visit_failed");
    message->SetTexts(Key("leaderboard_visit"), Key("visit_failed")).SetLeftOkButton();
    _dependencies.popups.RequestInActiveSequence(std::move(message));
}

void VisitingManager::StopVisiting() {
    // The cancelled event is raised only if a fetch was under way; the changed event below comes
    // in either case.
    if (std::exchange(_pendingVisit, nullptr)) {
        LoadVisitingDataCancelledEvent.Raise();
    }
    LeaveCity();
    _dependencies.popups.GetGreeting().SetPlayerAway(false);
    _dependencies.popups.RemovePopupsWithContext(GameContext::Visiting);
    VisitingPlayerChangedEvent.Raise();
}

void VisitingManager::LeaveCity() {
    // The member is emptied before the game is released, so IsVisiting is already false by then.
    if (auto player = std::exchange(_visitingPlayer, nullptr)) {
        player->game->Release();
        _leftPlayers.push_back(std::move(player));
    }
}

void VisitingManager::TryPushIslandVisitingData() {
    if (_dependencies.server.IsAllowedToPush()) {
        _publishing.StartRoutine(false);
    }
}

engine::Routine VisitingManager::Publish() {
    // The copied struct holds references, so these names still stand for the live objects.
    const auto [islands, xpLevel, cloudStorage] = _dependencies.own;
    VisitingDataWriter writer(islands);
    do {
        // Waits before the first island as well, so nothing is written in the frame that started
        // the routine.
        co_yield engine::NextFrame();
    } while (writer.TryWriteNextIsland());
    // Level and save guid are read only now, after the last island, and so are those of the moment
    // of sending.
    _dependencies.server.TryPushIslandVisitingData(writer.Finish(), xpLevel.GetLevel(), cloudStorage.GetSaveGuid());
}

} // namespace vtl
