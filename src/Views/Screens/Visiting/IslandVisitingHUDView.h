/*
 * Declares the HUD of a visit: a view with level and city stats, its header with name and likes,
 * and a button that closes the current island. The view hands the header its managers and the
 * visited player once, when it is initialized itself. The header then updates itself through
 * events and doesn't need the view again.
 */
#pragma once

#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/CityStats/CityStatsBar.h"
#include "Views/World/HUD/HUDBase.h"
#include "Views/World/HUD/HUDButton.h"

namespace vtl {

class PopupManager;
class VisitingManager;
struct VisitingPlayer;

// Whose city this is, the heart to give it, and the way home.
class IslandVisitingHUDHeader : public engine::Component {
public:
    FIELDS(engine::Component, _hasNotLikedYetTweener, _likedTweener, _likeButton, _likeCountLabel, _playerNameLabel)
    METHODS(engine::Component, OnLikeClicked, OnCloseClicked)

    void Initialize(VisitingManager& visiting, std::shared_ptr<const VisitingPlayer> player, PopupManager& popups);
    void OnLikeClicked();
    void OnCloseClicked();

private:
    // Draws the heart only, and changes nothing in the model.
    void ShowLikes(bool hasLiked);
    // Takes the id of any player and does nothing unless it is the one shown.
    void OnLikesChanged(const std::string& userId);

    // The first runs for as long as this city has no like from the player, the second starts anew
    // with a click on the heart.
    engine::Ref<Tweener> _hasNotLikedYetTweener, _likedTweener;
    engine::Ref<VTLButton> _likeButton;
    engine::Ref<VTLText> _likeCountLabel, _playerNameLabel;
    // Unset until Initialize, which has to come before any click.
    engine::Ref<VisitingManager> _visitingManager;
    engine::Ref<PopupManager> _popups;
    std::weak_ptr<const VisitingPlayer> _player;
};

class IslandVisitingWorldMapButton : public HUDButton {
public:
    void OnClicked() override;
};

// The HUD while another player's city is visited.
class IslandVisitingHUDView : public HUDBase {
public:
    FIELDS(HUDBase, _header, _levelLabel, _cityStats)

    void UpdateVisibility() override;

private:
    void OnInitialized() override;

    engine::Ref<IslandVisitingHUDHeader> _header;
    engine::Ref<VTLText> _levelLabel;
    engine::Ref<CityStatsBarsGroup> _cityStats;
};

} // namespace vtl
