#pragma once

#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Traffic/RoadAgentView.h"

#include <memory>

namespace vtl {

class WalkerBalloon;

// A walker with the balloon that it carries. What a balloon gave rises from it.
class WalkerView : public RoadAgentView {
public:
    FIELDS(RoadAgentView, _gridTileIconManager, _plingManager)

protected:
    void OnInitialized(const RoadAgentViewDependencies& dependencies) override;

private:
    void OnBalloonChanged(const std::shared_ptr<WalkerBalloon>& balloon);
    void OnCurrenciesCollected(const Currency& currency, const engine::Decimal& multiplier);

    engine::Ref<GridTileIconManager> _gridTileIconManager;
    engine::Ref<PlingManager> _plingManager;

    engine::Ref<engine::SceneObject> _plingParent;
};

} // namespace vtl
