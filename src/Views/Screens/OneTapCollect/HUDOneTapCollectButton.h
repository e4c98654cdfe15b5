#pragma once

#include "Views/World/HUD/HUDButton.h"

namespace vtl {

class BaseIsland;
class BaseIslandView;
class OneTapCollect;

// Opens the offer when the player arrives on an island where profit waits, and again on a tap for as long as it does.
class HUDOneTapCollectButton : public HUDButton {
public:
    void OnClicked() override;

private:
    void OnInitialized() override;
    void OnIslandChanged(BaseIsland*, BaseIsland*);
    void FollowCurrentIsland();
    void OnArrived(BaseIslandView* view); // null on the map
    void OnGainUpdated();
    void UpdateVisibility();

    engine::Ref<OneTapCollect> _oneTapCollect;
    bool _canShow = false; // once it is all collected, not before the next arrival
};

} // namespace vtl
