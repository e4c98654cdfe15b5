/*
 * Shows the leaderboard as one scrolling list, with league headers that stay pinned at the top and
 * a second copy of the player's row that stands in when the real one is out of sight. Initialize
 * turns the data into elements, hands them to the recycler as rows of known height, and notes the
 * row numbers of the headers and of the player. UpdatePinnedHeaders compares the current positions
 * of those rows with the viewport and decides which pinned views show and how far they are pushed
 * up. It matches _headerViews with _headerRows by index, so the two must be filled and emptied
 * together.
 */
#include "Views/Screens/League/LEILeaderboardRecyclerLayout.h"

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/Screens/League/LEILooks.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

using LeagueRowType = LEILeaderboardElement::ContentType;

constexpr float LeagueScrollSeconds = 0.5f;
constexpr float RoomForContinueButton = 50;

struct SizedLeagueRow {
    engine::Vector2 GetSize() const { return {0, height}; }

    LEILeaderboardElement element;
    float height;
};

// How many pinned headers cover the list above this league's own header when it is scrolled to.
// Diamond comes first and has none; for the others one is enough, as only two headers stay pinned
// at a time.
int CountHeadersAbove(const LEILeagueProperties& league) {
    return league.leagueType == LEILeagueType::Diamond ? 0 : 1;
}

} // namespace

void LEILeaderboardEntryView::Initialize(const LEILeaderboardElement& element, EventLeaderboardScoreType scoreType) {
    const LEILeaderboardAssetSettings& look = GetLook(*element.league);
    _line->Show(element.entry, element.isMe);
    // The player's own row keeps the background that Show has left; the others get their league's.
    if (!element.isMe) {
        _line->GetBackground().SetRightSprite(look.entrySprite);
    }
    _trophy->SetSprite(look.trophySprite);
    _scoreIcon->SetSprite(ToScoreIcon(scoreType));
    _scoreText->SetLocalizedString(Localization::Integer(element.entry.eventScore));
}

void LEILeaderboardElementView::Initialize(const LEILeaderboardElement& element, EventLeaderboardScoreType scoreType,
                                           PopupManager& popups) {
    _background->SetColor(GetLook(*element.league).backgroundColor);
    // All three parts are switched either way, so a view that showed another kind of row before
    // doesn't keep its old part.
    _header->GetObject().SetActive(element.type == LeagueRowType::Header);
    _entry->GetObject().SetActive(element.type == LeagueRowType::Entry);
    _entryGap->SetActive(element.type == LeagueRowType::EntryGap);
    if (element.type == LeagueRowType::Header) {
        _header->Initialize(*element.league, popups);
    } else if (element.type == LeagueRowType::Entry) {
        _entry->Initialize(element, scoreType);
    }
}

void LEILeaderboardRecyclerLayout::Initialize(const LEILeaderboardData& data, bool isExpired, PopupManager& popups) {
    Deinitialize();
    // Set before ShowRows, which chooses the bottom padding by it.
    _isExpired = isExpired;
    const auto elements = LEILeaderboardElement::CreateAll(data);
    ShowRows(elements, data.scoreType, popups);
    // Counts every element, so row is the same index that the recycler uses. The data must contain
    // the player, or _myRow and _headersAboveMe keep their earlier values.
    for (int row = 0; const LEILeaderboardElement& element : elements) {
        if (element.type == LeagueRowType::Header) {
            AddPinnedHeader(row, *element.league, popups);
        } else if (element.isMe) {
            _myRow = row;
            // One more than for the header itself, because the player's row also has to clear its
            // own league's header.
            _headersAboveMe = CountHeadersAbove(*element.league) + 1;
            _pinnedEntry->Initialize(element, data.scoreType);
        }
        ++row;
    }
    _pinnedEntryParent->SetAnchoredPosition({0, isExpired ? RoomForContinueButton : 0});
    _rows->ScrollToElement(_myRow, BelowHeaders(_headersAboveMe));
    // Comes after the scrolling, since it reads where the rows are now.
    UpdatePinnedHeaders();
}

void LEILeaderboardRecyclerLayout::ShowRows(const std::vector<LEILeaderboardElement>& elements,
                                            EventLeaderboardScoreType scoreType, PopupManager& popups) {
    std::vector<SizedLeagueRow> rows;
    for (const LEILeaderboardElement& element : elements) {
        const float height = element.type == LeagueRowType::Header ? _headerHeight : _entryHeight;
        rows.push_back({element, height + (element.isLastRow ? _lastEntryExtraHeight : 0)});
    }
    // After expiry the pinned entry stays on screen, raised above the room for the button. The
    // padding lets the last row be scrolled clear of both.
    _rows->UpdateDynamicPadding({.bottom = _isExpired ? int(_entryHeight + RoomForContinueButton) : 0});
    // The callback keeps a reference to popups and may run whenever a row needs a view, so the
    // manager must outlive the initialized list.
    _rows->Initialize<LEILeaderboardElementView>(
        std::move(rows), [scoreType, &popups](LEILeaderboardElementView& view, const SizedLeagueRow& row) {
            view.Initialize(row.element, scoreType, popups);
        });
    // CreateAll starts with a header even when there are no entries, so front and back are valid
    // here.
    _topBackground->SetColor(GetLook(*elements.front().league).backgroundColor);
    _bottomBackground->SetColor(GetLook(*elements.back().league).backgroundColor);
}

void LEILeaderboardRecyclerLayout::AddPinnedHeader(int row, const LEILeagueProperties& league, PopupManager& popups) {
    if (!_headerPool) {
        _headerPool.emplace(*_headerTemplate, GetObject());
    }
    // The row and the offset are captured by value because the callback runs on a later click. The
    // offset leaves the header just below the one pinned above it.
    const auto scrollThere = [this, row, offset = BelowHeaders(CountHeadersAbove(league))] {
        _rows->ScrollToElementOverTime(row, LeagueScrollSeconds, {}, offset);
    };
    _headerPool->Pop(_pinnedHeaders->GetObject(), _headerViews).Initialize(league, popups, {this, scrollThere});
    _headerRows.push_back(row);
}

void LEILeaderboardRecyclerLayout::Deinitialize() {
    // The pool is made with the first pinned header, so it doesn't exist yet when Initialize calls
    // this for the first time.
    if (_headerPool) {
        _headerPool->PushAll(_headerViews);
    }
    _headerRows.clear();
    _rows->Deinitialize();
}

void LEILeaderboardRecyclerLayout::OnMyEntryClicked() {
    _rows->ScrollToElementOverTime(_myRow, LeagueScrollSeconds, {}, BelowHeaders(_headersAboveMe));
}

// Shifts a scroll target down by that many header heights, so the row isn't hidden behind the
// pinned headers.
RecyclerScrollRect::Offset LEILeaderboardRecyclerLayout::BelowHeaders(int count) const {
    return {.inViewport = {0, _headerHeight * float(count)}};
}

void LEILeaderboardRecyclerLayout::UpdatePinnedHeaders() {
    // Without rows there are no positions to read.
    if (!_rows->IsInitialized()) {
        return;
    }
    const auto getTop = [this](int row) { return _rows->GetNormalizedPositionInViewport(row).y; };
    const float listHeight = _rows->GetViewport().GetSize().y;
    std::vector<float> tops(_headerRows.size());
    std::ranges::transform(_headerRows, tops.begin(), getTop);

    // The tops are shares of the viewport's height, so the header's height is converted to the
    // same unit.
    const auto pinned = LEIPinnedHeaders::Find(tops, _headerHeight / listHeight);
    // The running number of a view is also its index in tops, which is what pinned.shown lists.
    for (int league = 0; const auto& view : _headerViews) {
        view->GetObject().SetActive(std::ranges::count(pinned.shown, league++) > 0);
    }
    _pinnedHeaders->SetAnchoredPosition({0, _headerHeight * pinned.pushedUp});

    // Back to the list's own units, to compare with the row heights.
    const float myTop = getTop(_myRow) * listHeight;
    // With a list of 800, entries of 80 and two pinned headers of 60, the copy shows when the
    // row's top is beyond 720 or before 40. So at the bottom it appears as soon as the row is cut
    // off, but at the top only once the headers cover the row completely. The count is limited to
    // two because it includes a third header that is still pushing its way in.
    const bool isOutOfSight =
        myTop > listHeight - _entryHeight || myTop < _headerHeight * float(std::min(pinned.count, 2)) - _entryHeight;
    _pinnedEntryParent->GetObject().SetActive(_isExpired || isOutOfSight);
}

} // namespace vtl
