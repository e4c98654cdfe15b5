#pragma once

#include "Views/World/Tiles/GridTileView.h"

namespace vtl {

// A tree or a rock. When its land is cleared it bursts, each at a moment of its own.
class SceneryView : public GridTileView {
public:
    static constexpr float MaxRemoveDelaySeconds = 1;

    bool IsTouchable() const override { return false; } // a roof in front of it is meant
    void OnGridObjectViewRemoved() override;

private:
    engine::Routine BurstAfter(float seconds);
    void Burst();

    bool _isWaitingToBurst = false;
};

} // namespace vtl
