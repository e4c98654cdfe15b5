#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Views/Screens/Leaderboards/LeaderboardLineView.h"
#include "Views/Screens/League/LEILeaderboardData.h"
#include "Views/Screens/League/LEILeagueHeaderView.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"

#include <optional>
#include <vector>

namespace vtl {

// One player. Template: league/parts/entry.
class LEILeaderboardEntryView : public engine::Component {
public:
    FIELDS(engine::Component, _line, _trophy, _scoreIcon, _scoreText)

    void Initialize(const LEILeaderboardElement& element, EventLeaderboardScoreType scoreType);

private:
    engine::Ref<LeaderboardLineView> _line;
    engine::Ref<engine::UIImage> _trophy, _scoreIcon;
    engine::Ref<VTLText> _scoreText;
};

// Any row of the list, on the colour of its league.
class LEILeaderboardElementView : public engine::Component {
public:
    FIELDS(engine::Component, _background, _header, _entry, _entryGap)

    void Initialize(const LEILeaderboardElement& element, EventLeaderboardScoreType scoreType, PopupManager& popups);

private:
    engine::Ref<engine::UIImage> _background;
    engine::Ref<LEILeagueHeaderView> _header;
    engine::Ref<LEILeaderboardEntryView> _entry;
    engine::Ref<engine::SceneObject> _entryGap;
};

// All leagues in one list. What it must not lose from sight is pinned to its edges: the headers of the leagues above,
// and the player's own row. A tap on either scrolls there.
class LEILeaderboardRecyclerLayout : public engine::Component {
public:
    FIELDS(engine::Component, _rows, _topBackground, _bottomBackground, _headerTemplate, _pinnedHeaders, _pinnedEntry,
           _pinnedEntryParent, _headerHeight, _entryHeight, _lastEntryExtraHeight)
    METHODS(engine::Component, OnMyEntryClicked)

    void Initialize(const LEILeaderboardData& data, bool isExpired, PopupManager& popups);
    void Deinitialize();

    void OnMyEntryClicked();

private:
    void OnLateUpdate() override { UpdatePinnedHeaders(); }
    void ShowRows(const std::vector<LEILeaderboardElement>& elements, EventLeaderboardScoreType scoreType,
                  PopupManager& popups);
    void AddPinnedHeader(int row, const LEILeagueProperties& league, PopupManager& popups);
    void UpdatePinnedHeaders();
    RecyclerScrollRect::Offset BelowHeaders(int count) const;

    engine::Ref<RecyclerScrollRect> _rows;
    engine::Ref<engine::UIImage> _topBackground, _bottomBackground; // seen when the list is pulled beyond its ends
    engine::Ref<LEILeagueHeaderView> _headerTemplate;
    engine::Ref<engine::RectTransform> _pinnedHeaders, _pinnedEntryParent;
    engine::Ref<LEILeaderboardEntryView> _pinnedEntry;
    float _headerHeight = 122;
    float _entryHeight = 70;
    float _lastEntryExtraHeight = 12;

    std::optional<SceneObjectPool<LEILeagueHeaderView>> _headerPool;
    SceneObjectPool<LEILeagueHeaderView>::Instances _headerViews;
    std::vector<int> _headerRows;
    int _myRow = 0;
    int _headersAboveMe = 0;
    bool _isExpired = false;
};

} // namespace vtl
