/*
 * Declares the popup that explains a league event and ties a pool of league headers to its life:
 * built once on initializing, drawn from on opening and refilled on closing.
 */
#pragma once

#include "Engine/Interface/RectTransform.h"
#include "Foundation/SceneObjects/SceneObjectPool.h"
#include "Model/EventIslands/League/LEIPopupRequests.h"
#include "Views/Screens/League/LEILeagueHeaderView.h"
#include "Views/UI/Popups/Popup.h"

#include <optional>
#include <string>

namespace vtl {

// How to score, what each league wins, and when.
class LEILeaderboardInfoPopup : public PopupFor<LEILeaderboardInfoPopupRequest> {
public:
    FIELDS(PopupFor, _earnScoreText, _earnRewardText, _headerTemplate, _leagues)

    std::string GetAnalyticsScreenName() const override { return "lei_leaderboard_info"; }
    engine::RectTransform& GetTutorialTarget() const { return *_leagues; }

protected:
    void OnInitialized() override { _viewPool.emplace(*_headerTemplate, GetObject()); }
    void OnPopupOpen(LEILeaderboardInfoPopupRequest& request) override;
    void OnPopupClosed() override { _viewPool->PushAll(); }

private:
    engine::Ref<VTLText> _earnScoreText, _earnRewardText;
    engine::Ref<LEILeagueHeaderView> _headerTemplate;
    engine::Ref<engine::RectTransform> _leagues;

    // Optional because the pool is built from _headerTemplate, which has to be set first. The
    // other methods dereference it unchecked, so OnInitialized must come before any opening or
    // closing.
    std::optional<SceneObjectPool<LEILeagueHeaderView>> _viewPool;
};

} // namespace vtl
