/*
 * Shows one table at a time, chosen by a leaderboard type and an entries type. A tab leads to
 * ShowTable, which stores the scroll position of the old table, switches, subscribes to the
 * manager of the new type and requests the table. The answer arrives as an event, and
 * OnLeaderboardChanged or OnLeaderboardError fills the list. The choice and the scroll positions
 * are kept in fields that closing leaves alone.
 */
#include "Views/Screens/Leaderboards/LeaderboardPopup.h"

#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Device/Device.h"
#include "Model/Core/Game/Game.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Services/Backend/PellorServer.h"
#include "Model/Services/GameServer/GameServer.h"
#include "Model/World/Leaderboards/SimpleLeaderboardsManagers.h"
#include "Model/World/Visiting/VisitingManager.h"
#include "Views/Screens/Leaderboards/LeaderboardInfoPopup.h"
#include "Views/Screens/Leaderboards/LeaderboardItemView.h"
#include "Views/Screens/Leaderboards/LeaderboardStyles.h"

namespace vtl {

void LeaderboardPopup::OnInitialized() {
    // Each row of tabs changes one half of the choice and passes the other half on as it is.
    _typeTabs->Initialize(engine::Callback<LeaderboardType>(
        this, [this](LeaderboardType type) { ShowTable(type, _leaderboardEntriesType); }));
    _entriesTabs->Initialize(engine::Callback<LeaderboardEntriesType>(
        this, [this](LeaderboardEntriesType entriesType) { ShowTable(_leaderboardType, entriesType); }));
}

void LeaderboardPopup::OnPopupOpen(LeaderboardPopupRequest&) {
    // A notification would run ShowTable, which pushes a screen view and repeats the two calls
    // below.
    _typeTabs->SelectTabWithoutNotify(_leaderboardType);
    _entriesTabs->SelectTabWithoutNotify(_leaderboardEntriesType);
    // Subscribes before the request goes out, so that the answer isn't missed however soon it
    // comes.
    Follow();
    UpdateContent();
}

void LeaderboardPopup::OnPopupClose(bool) {
    // The position has to be read while the rows are still filled; OnPopupClosed empties them.
    // Ending the subscriptions here keeps a late answer from refilling a list that is closing.
    StoreScrollPosition();
    _whileOpen.Clear();
}

void LeaderboardPopup::OnPopupClosed() {
    _list->GetRows().Deinitialize();
}

std::string LeaderboardPopup::GetAnalyticsScreenName() const {
    return engine::ToLowerAscii(
        fmt::format("leaderboards_{}_{}", engine::ToText(_leaderboardType), engine::ToText(_leaderboardEntriesType)));
}

PellorServer& LeaderboardPopup::GetServer() const {
    return GetGame().GetSurroundings().gameServer.GetPellorServer();
}

BaseSimpleLeaderboardsManager& LeaderboardPopup::GetManager() const {
    // The manager depends on the chosen type, so Follow must run again whenever that type changes.
    if (_leaderboardType == LeaderboardType::LEI) {
        return GetGame().Get<LEILeaderboardsManager>();
    }
    return GetGame().Get<SimpleLeaderboardsManager>();
}

void LeaderboardPopup::Follow() {
    const auto update = [this] {
        // Updating empties the list, so the position must be stored first for the refilled table
        // to return to it.
        StoreScrollPosition();
        UpdateContent();
    };
    // Without this, the manager followed before could still deliver its table, which would be
    // shown as one of the new type, since the handlers compare only the entries type.
    _whileOpen.Clear();
    _whileOpen.AddPlain(GetServer().CachedMasterAccountDataChangedEvent, update);
    _whileOpen.AddPlain(GetGame().GetSurroundings().device.GetSettings().SettingChangedEvent, update);
    _whileOpen.Add(GetManager().LeaderboardChangedEvent,
                   std::bind_front(&LeaderboardPopup::OnLeaderboardChanged, this));
    _whileOpen.Add(GetManager().LeaderboardErrorEvent, std::bind_front(&LeaderboardPopup::OnLeaderboardError, this));
}

void LeaderboardPopup::UpdateContent() {
    // Also reached when the account data change while the popup is open, so it closes if the
    // player is then no longer authenticated.
    if (!GetServer().IsAuthenticated()) {
        return ClosePopup();
    }
    const auto style = LeaderboardStyleAssetCollection::GetAsset(_leaderboardType);
    _header->ApplyStyle(style->headerStyle);
    _header->SetTitle(Localization::Key(style->titleLocalizationKey));
    _primaryLegend->Show(style->primary);
    _secondaryLegend->Show(style->secondary);
    _tertiaryLegend->Show(style->tertiary);
    _list->ShowLoading();
    GetManager().GetLeaderboard(_leaderboardEntriesType, false);
}

void LeaderboardPopup::ShowTable(LeaderboardType type, LeaderboardEntriesType entriesType) {
    // Must come before the fields change, because the position is stored under the current choice.
    StoreScrollPosition();
    _leaderboardType = type;
    _leaderboardEntriesType = entriesType;
    // Comes after the change, because the screen name is made from both fields.
    PushScreenView();
    Follow();
    UpdateContent();
}

void LeaderboardPopup::StoreScrollPosition() {
    // While loading or after an error there are no rows, and a position stored earlier must not be
    // overwritten then.
    if (const RecyclerScrollRect& rows = _list->GetRows(); rows.IsInitialized() && rows.GetCount() > 0) {
        _scrollPositions[{_leaderboardType, _leaderboardEntriesType}] = rows.GetNormalizedPosition();
    }
}

void LeaderboardPopup::OnLeaderboardChanged(const SimpleLeaderboard& leaderboard, LeaderboardEntriesType entriesType) {
    // The manager's event tells which entries type it is for, so an answer for a tab already left
    // is dropped.
    if (entriesType != _leaderboardEntriesType) {
        return;
    }
    const bool isAroundMe = entriesType == LeaderboardEntriesType::Around;
    const auto [shown, myEntry] = leaderboard.WithLocalEntry(GetManager().GetScoreSyncer().GetLocalEntry(), isAroundMe);
    const auto& entries = shown.GetEntries();
    _list->Show<LeaderboardItemView>(entries, [this](LeaderboardItemView& row, const SimpleLeaderboardEntry& entry) {
        row.Initialize(entry, _leaderboardType, GetServer(), GetGame().Get<VisitingManager>());
    });
    if (entries.empty()) {
        return;
    }
    if (const auto stored = _scrollPositions.find({_leaderboardType, entriesType}); stored != _scrollPositions.end()) {
        _list->GetRows().ScrollToNormalizedPosition(stored->second);
    } else {
        // With no stored position, the top list starts at index 0 and the other at the player's
        // own row. If that entry weren't among the rows, the index would be their number, one past
        // the last.
        _list->ScrollToMiddle(isAroundMe ? int(std::ranges::find(entries, myEntry) - entries.begin()) : 0);
    }
}

void LeaderboardPopup::OnLeaderboardError(LeaderboardEntriesType entriesType) {
    // An error for the other tab leaves the table on screen alone.
    if (entriesType == _leaderboardEntriesType) {
        _list->ShowError();
    }
}

void LeaderboardPopup::OnInfoClicked() {
    GetPopupManager().RequestInActiveSequence(
        std::make_shared<LeaderboardInfoPopupRequest>(_leaderboardType, GetManager().GetInfoText()));
}

} // namespace vtl
