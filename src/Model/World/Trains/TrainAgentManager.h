#pragma once

#include "Engine/Base/Event.h"

#include <memory>
#include <vector>

namespace vtl {

class ITrainStationBuilding;
class TrafficSettings;
class TrainRegistration;
class WalkerPropertiesList;

// Gives every station of an island its train.
class TrainAgentManager {
public:
    explicit TrainAgentManager(const WalkerPropertiesList& kinds);

    engine::Event<const std::shared_ptr<TrainRegistration>&> RegistrationAddedEvent;
    engine::Event<const std::shared_ptr<TrainRegistration>&> RegistrationRemovedEvent;

    const std::vector<std::shared_ptr<TrainRegistration>>& GetTrainRegistrations() const { return _registrations; }

    // Null, with a warning, if the balance has no engine, wagon or required tail for the station.
    std::shared_ptr<TrainRegistration> RegisterBuilding(ITrainStationBuilding& station, bool requireTailSection);
    void DeregisterBuilding(const ITrainStationBuilding& station);

private:
    std::shared_ptr<TrainRegistration> FindRegistration(const ITrainStationBuilding& station) const;

    const WalkerPropertiesList& _kinds;
    std::shared_ptr<const TrafficSettings> _settings;
    std::vector<std::shared_ptr<TrainRegistration>> _registrations;
};

} // namespace vtl
