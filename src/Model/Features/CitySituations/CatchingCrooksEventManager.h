#pragma once

#include "Model/Features/CitySituations/BaseCitySituationEventManager.h"
#include "Model/Features/CitySituations/CatchingCrooksEvent.h"

#include <memory>

namespace vtl {

// Crooks come to islands with enough paths and buildings. A balance without a police car or a robber switches them off.
class CatchingCrooksEventManager : public BaseCitySituationEventManager {
public:
    CatchingCrooksEventManager(StorageDictionary storage, const CatchingCrooksProperties& properties,
                               const CitySituationDependencies& dependencies);

    bool IsEnabled() const override { return BaseCitySituationEventManager::IsEnabled() && _cast.IsComplete(); }

protected:
    std::shared_ptr<BaseCitySituationEvent> CreateEvent() override;
    bool CanStartOnIsland(const BaseIsland* island) const override;
    NotificationData GetNotificationData(double seconds) const override;
    void EarnPendingReward(const Reward& reward, engine::Callback<const Reward&> onCollected) override;

private:
    const CatchingCrooksProperties& _crooksProperties;
    CatchingCrooksCast _cast;
};

} // namespace vtl
