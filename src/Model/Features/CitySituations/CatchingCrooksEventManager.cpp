/*
 * Fits the general manager to the hunt for crooks. Whatever can make an island suitable, such as
 * opening it, a new building or changed roads, is turned into RequirementsChangedEvent, so that
 * the owner looks again. CanStartOnIsland then does the counting, CreateEvent builds the hunt from
 * the cast, and earned rewards are shown in a popup.
 */
#include "Model/Features/CitySituations/CatchingCrooksEventManager.h"

#include "Definitions/CitySituations/CitySituationsProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Islands/IslandsManager.h"
#include "Model/World/Traffic/RoadAgentManager.h"

#include <utility>

namespace vtl {

CatchingCrooksEventManager::CatchingCrooksEventManager(StorageDictionary storage,
                                                       const CatchingCrooksProperties& properties,
                                                       const CitySituationDependencies& dependencies)
    : BaseCitySituationEventManager(std::move(storage), properties, dependencies),
      _crooksProperties(properties),
      _cast(dependencies.walkers) {
    // Only a warning: IsEnabled stays false, but construction goes on, so rewards from earlier
    // sessions are still offered.
    if (!_cast.IsComplete()) {
        engine::Log::Warning("'{}' is switched off: the balance has no police car or no robber for it.",
                             properties.identifier);
    }

    // Takes any arguments, so that one lambda fits events with different signatures.
    const auto announce = [this](auto&&...) { RequirementsChangedEvent.Raise(); };
    dependencies.islands.IslandChangedEvent.Subscribe(this, [announce](BaseIsland*, BaseIsland* opened) {
        // When an island is merely closed, opened is null and nothing could start.
        if (opened) {
            announce();
        }
    });
    dependencies.islands.BuildingAddedEvent.Subscribe(this, announce);
    for (const auto& island : dependencies.islands.GetIslands()) {
        island->RoadsChangedEvent.Subscribe(this, announce);
    }
    // Can't be done by the base constructor, because EarnPendingReward is still pure virtual
    // there.
    EarnPendingRewards();
}

std::shared_ptr<BaseCitySituationEvent> CatchingCrooksEventManager::CreateEvent() {
    // The event keeps references to the cast and the properties, so it must not outlive this
    // manager.
    return std::make_shared<CatchingCrooksEvent>(_crooksProperties, _cast, GetDependencies());
}

bool CatchingCrooksEventManager::CanStartOnIsland(const BaseIsland* island) const {
    // The base check comes first, as it rules out null before the island is used. Both minimums
    // are inclusive: with minPaths 10 and minBuildings 5, an island with exactly 10 and 5 will do.
    return BaseCitySituationEventManager::CanStartOnIsland(island) &&
           island->GetRoadAgentManager().GetSpawnableIndicesCount(WalkerType::Pedestrian) >=
               _crooksProperties.minPaths &&
           std::ssize(island->GetGridObjectCollection().GetBuildings()) >= _crooksProperties.minBuildings;
}

NotificationData CatchingCrooksEventManager::GetNotificationData(double seconds) const {
    return {NotificationId::CatchingCrooks, NotificationChannelId::Events, seconds,
            Localization::Format(_crooksProperties.notificationText, {Localization::Key("crook$n")})};
}

void CatchingCrooksEventManager::EarnPendingReward(const Reward& reward, engine::Callback<const Reward&> onCollected) {
    const RewardEarnParameters parameters{.buildingObtainSource = BuildingObtainSource::CatchingCrooks,
                                          .currenciesEarnedReason = CurrenciesEarnedReason::CatchingCrooks};
    // The callback travels with the popup request, so the reward stays pending until the popup
    // reports it as collected.
    GetDependencies().popups.RequestInActiveSequence(
        std::make_shared<ReceiveRewardPopupRequest>(reward, parameters, std::move(onCollected), GameContext::Default));
}

} // namespace vtl
