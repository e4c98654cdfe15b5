#pragma once

#include "Model/World/Leaderboards/LeaderboardEntries.h"
#include "Views/Screens/Leaderboards/LeaderboardLineView.h"

namespace vtl {

class PellorServer;
class VisitingManager;
struct ScoreStyleSetting;

// One of the three scores of a row.
class LeaderboardScoreView : public engine::Component {
public:
    FIELDS(engine::Component, _background, _icon, _text)

    void Show(std::int32_t score, const ScoreStyleSetting& style);

private:
    engine::Ref<engine::UIImage> _background, _icon;
    engine::Ref<VTLText> _text;
};

// Says above the list what one of them counts.
class LeaderboardLegendView : public engine::Component {
public:
    FIELDS(engine::Component, _icon, _text)

    void Show(const ScoreStyleSetting& style);

private:
    engine::Ref<engine::UIImage> _icon;
    engine::Ref<VTLText> _text;
};

// A row of the leaderboard popup. If that player's city can be visited, a tap goes there.
class LeaderboardItemView : public engine::Component {
public:
    FIELDS(engine::Component, _line, _primaryScore, _secondaryScore, _tertiaryScore, _likes, _likesText, _visitButton)
    METHODS(engine::Component, OnVisitButtonClicked)

    void Initialize(const SimpleLeaderboardEntry& entry, LeaderboardType type, PellorServer& server,
                    VisitingManager& visiting);
    void OnVisitButtonClicked();

private:
    engine::Ref<LeaderboardLineView> _line;
    engine::Ref<LeaderboardScoreView> _primaryScore, _secondaryScore, _tertiaryScore;
    engine::Ref<VTLText> _likesText;
    engine::Ref<engine::SceneObject> _likes, _visitButton;
    VisitingManager* _visitingManager = nullptr;
    std::optional<std::string> _userToVisit;
};

} // namespace vtl
