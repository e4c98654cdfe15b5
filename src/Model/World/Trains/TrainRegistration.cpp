/*
 * Builds the sections of one train and lengthens it as its station grows. The constructor makes
 * head and tail, then UpdateWagonCount fills in the wagons between them, as it does again after an
 * upgrade. Offsets run from head to tail, so the tail has to be placed anew behind the last wagon.
 */
#include "Model/World/Trains/TrainRegistration.h"

#include "Definitions/Traffic/TrafficSettings.h"
#include "Foundation/Collections/InPlace.h"
#include "Model/World/Trains/ITrainStationBuilding.h"

namespace vtl {

// CreateSection reads _station and _settings, so these must stay declared before _head and _tail.
TrainRegistration::TrainRegistration(ITrainStationBuilding& station, Kinds kinds, const TrafficSettings& settings)
    : _station(station),
      _settings(settings),
      _middleKinds(std::move(kinds.middles)),
      _head(CreateSection(kinds.head)),
      _tail(kinds.tail ? CreateSection(*kinds.tail) : nullptr) {
    UpdateWagonCount();
}

std::vector<TrainRegistration::Section> TrainRegistration::GetSections() const {
    std::vector<Section> sections{_head};
    QuorLinq::ConcatNonAlloc(sections, _middleSections);
    QuorLinq::AddIfNotNull(sections, _tail);
    return sections;
}

RoadAgentReservations TrainRegistration::GetReservations() const {
    RoadAgentReservations reservations;
    const auto reserve = [&](const RoadAgentProperties& kind, const Section& section) {
        reservations.push_back(std::make_shared<RoadAgentReservation>(kind, section));
    };
    reserve(_head->GetProperties(), _head);
    for (std::size_t i = 0; i < _middleKinds.size(); ++i) {
        // Goes by kind and not by wagon. With 3 kinds and 2 wagons, the third reservation has no
        // agent; with 5 wagons, the last two appear in none.
        reserve(*_middleKinds[i], i < _middleSections.size() ? _middleSections[i] : nullptr);
    }
    if (_tail) {
        reserve(_tail->GetProperties(), _tail);
    }
    return reservations;
}

void TrainRegistration::OnTrainStationUpgradeFinished() {
    UpdateWagonCount();
    UpgradedEvent.Raise();
}

void TrainRegistration::Release() {
    // GetSections returns a copy, so listeners to the removal cannot disturb this loop.
    for (const Section& section : GetSections()) {
        section->Remove();
    }
}

TrainRegistration::Section TrainRegistration::CreateSection(const TrainAgentProperties& kind) const {
    return std::make_shared<TrainAgent>(kind, _station, _settings.GetSize(kind.baseKey));
}

void TrainRegistration::UpdateWagonCount() {
    const auto getLast = [this]() -> const TrainAgent& {
        return _middleSections.empty() ? *_head : *_middleSections.back();
    };
    // Wagons are added but not taken away: a lower count leaves the train as it is.
    while (std::ssize(_middleSections) < _station.GetWagonCount()) {
        // The kinds repeat in order: with 3 kinds, the fourth wagon finds 3 in the list and gets
        // kind 3 % 3 = 0. An empty list of kinds would divide by zero.
        const Section wagon = CreateSection(*_middleKinds[_middleSections.size() % _middleKinds.size()]);
        wagon->Follow(getLast());
        // A wagon that joins while the train is hidden must not show up alone.
        wagon->SetHidden(_head->IsHidden());
        _middleSections.push_back(wagon);
        WagonAddedEvent.Raise(wagon);
    }
    if (_tail) {
        _tail->Follow(getLast());
    }
}

} // namespace vtl
