#pragma once

#include "Model/World/Trains/TrainAgent.h"

#include <memory>
#include <vector>

namespace vtl {

class TrafficSettings;

// The train of one station: a head, wagons that grow in number with its level, and perhaps a tail.
class TrainRegistration {
public:
    using Section = std::shared_ptr<TrainAgent>;

    struct Kinds {
        const TrainAgentProperties& head;
        WalkerPropertiesList::TrainAgents middles; // at least one; they repeat
        const TrainAgentProperties* tail;
    };

    TrainRegistration(ITrainStationBuilding& station, Kinds kinds, const TrafficSettings& settings);

    engine::Event<const Section&> WagonAddedEvent;
    engine::Event<> UpgradedEvent;

    ITrainStationBuilding& GetTrainStationBuilding() const { return _station; }
    const Section& GetHeadSection() const { return _head; }
    const std::vector<Section>& GetMiddleSections() const { return _middleSections; }
    const Section& GetTailSection() const { return _tail; } // may be null
    std::vector<Section> GetSections() const;               // from the head to the tail
    int GetLength() const { return int(GetSections().size()); }

    // One for each kind of section; wagons that come with later levels have no agent yet.
    RoadAgentReservations GetReservations() const;

    void OnTrainStationUpgradeFinished();
    void Release();

private:
    Section CreateSection(const TrainAgentProperties& kind) const;
    void UpdateWagonCount();

    ITrainStationBuilding& _station;
    const TrafficSettings& _settings;
    WalkerPropertiesList::TrainAgents _middleKinds;
    Section _head;
    std::vector<Section> _middleSections;
    Section _tail;
};

} // namespace vtl
