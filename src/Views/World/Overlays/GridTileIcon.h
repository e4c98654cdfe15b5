#pragma once

#include "Engine/Base/Callback.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Math.h"
#include "Engine/Interface/Button.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

namespace vtl {

// The template of each bears its name: overlays/lock-balloon.
ENUM(GridTileIconType, LockBalloon, MissingRoadBalloon, NoEmployeesBalloon, ProfitBalloon, MultiTapProfitBalloon,
     DemolishIcon, UpgradeArrowIcon, BuildingLevelBalloon, WalkerBalloon, OpeningBannerOverlay, CurrencyConversionIcon,
     UnlockLevelBalloon, CurrenciesTraderBalloon, ExpansionBalloon, CatchingCrooksBalloon, ProgressOverlay,
     NoResidentsBalloon, MissingRequirementBalloon, GeneratedOxygenIcon)

// Floats over something in the world. Its GridTileIconManager shows, hides and removes it.
class GridTileIcon : public VisibilityStateMachine {
public:
    FIELDS(VisibilityStateMachine, _priority, _room, _reach)

    int GetPriority() const { return _priority; } // the larger wins
    // What it covers, from the top of its object; nothing for one that needn't keep clear of others. None of its kind
    // shows nearer than its reach.
    const engine::Rect& GetRoom() const { return _room; }
    engine::Vector2 GetReach() const { return _reach; }
    virtual bool ShowWhileTilesHidden() const { return false; }

    // It is destroyed as soon as it can't be seen any more.
    void Remove();

protected:
    virtual void RemoveIcon() { Hide(); }
    virtual void OnIconRemoved();
    void OnHidden() override;

private:
    int _priority = 0;
    engine::Rect _room;
    engine::Vector2 _reach;
    bool _isRemoved = false;
};

class ButtonGridTileIcon : public GridTileIcon {
public:
    FIELDS(GridTileIcon, _button)

    // Again at any time, as with all icons. Without a callback it can't be tapped.
    void Initialize(engine::Callback<> onClicked);
    void OnClicked();

protected:
    void OnCreated() override;

private:
    engine::Ref<engine::Button> _button;
    engine::Callback<> _onClicked;
};

} // namespace vtl
