/*
 * Chooses the kinds of sections for a station's train and keeps the list of trains that exist.
 * RegisterBuilding looks for an existing train, lets ChooseSections pick the head, middles and
 * tail, and announces the new train. DeregisterBuilding undoes this. The trains hold a reference
 * to the traffic settings, which the manager keeps alive through its shared pointer.
 */
#include "Model/World/Trains/TrainAgentManager.h"

#include "Definitions/Buildings/BuildingKinds.h"
#include "Definitions/Traffic/TrafficSettings.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Collections/SystemRandomProvider.h"
#include "Model/World/Trains/ITrainStationBuilding.h"
#include "Model/World/Trains/TrainRegistration.h"

#include <optional>

namespace vtl {

namespace {

// The same on every device, so that a station keeps the order of its wagons.
int ToSeed(std::string_view text) {
    // Unsigned, because a long text overflows: unsigned numbers wrap round, while signed overflow
    // is undefined.
    std::uint32_t seed = 0;
    for (const char letter : text) {
        // The cast matters for letters beyond ASCII, as char is signed on some platforms and not
        // on others. "ab" gives 97 * 31 + 98 = 3105.
        seed = seed * 31 + std::uint8_t(letter);
    }
    return int(seed);
}

std::optional<TrainRegistration::Kinds> ChooseSections(const WalkerPropertiesList& list,
                                                       const ITrainStationBuilding& station, bool requireTail) {
    const auto& kinds = list.GetTrainAgentPropertiesListForBuilding(station.GetStationProperties());
    const auto find = [&](TrainSectionType type) {
        return QuorLinq::FindAll(kinds, [=](const auto* kind) { return kind->sectionType == type; });
    };
    const auto* head = QuorLinq::First(find(TrainSectionType::Head));
    const auto* tail = QuorLinq::First(find(TrainSectionType::Tail));
    auto middles = find(TrainSectionType::Middle);
    // Cuts the list before the shuffle, so the seed affects the order of the kinds but not which
    // ones are kept. A count of zero or less leaves no middles, and the station then gets no
    // train.
    QuorLinq::TakeNonAlloc(middles, std::max(station.GetMaxWagonCount(), 0));
    if (head && !middles.empty() && (tail || !requireTail)) {
        SystemRandomProvider random(ToSeed(station.GetStationIdentifier()));
        return TrainRegistration::Kinds{*head, QuorLinq::Shuffle(middles, random), tail};
    }
    // Counts only if there is a head, since a missing head is reported first. With head and
    // middles present, just a required tail can be what is lacking.
    const auto missingBehindHead = middles.empty() ? TrainSectionType::Middle : TrainSectionType::Tail;
    engine::Log::Warning("Did you forget to link/create a {} agent to '{}'?",
                         engine::ToText(head ? missingBehindHead : TrainSectionType::Head),
                         station.GetStationProperties().baseKey);
    return std::nullopt;
}

} // namespace

TrainAgentManager::TrainAgentManager(const WalkerPropertiesList& kinds)
    : _kinds(kinds),
      _settings(TrafficSettings::Get()) {}

std::shared_ptr<TrainRegistration> TrainAgentManager::RegisterBuilding(ITrainStationBuilding& station,
                                                                       bool requireTailSection) {
    // A repeated call gives back the train that the station already has and raises no event.
    if (auto existing = FindRegistration(station)) {
        engine::Log::Warning("'{}' is already registered to spawn Trains.", station.GetStationProperties().baseKey);
        return existing;
    }
    auto sections = ChooseSections(_kinds, station, requireTailSection);
    if (!sections) {
        return nullptr;
    }
    auto train = std::make_shared<TrainRegistration>(station, std::move(*sections), *_settings);
    // Listed before the event, so that listeners already find the train among the registrations.
    _registrations.push_back(train);
    RegistrationAddedEvent.Raise(train);
    return train;
}

void TrainAgentManager::DeregisterBuilding(const ITrainStationBuilding& station) {
    if (const auto train = FindRegistration(station)) {
        // The local pointer keeps the train alive after it leaves the list. Listeners hear of the
        // removal of the whole train before Release raises the events of its sections.
        std::erase(_registrations, train);
        RegistrationRemovedEvent.Raise(train);
        train->Release();
    }
}

std::shared_ptr<TrainRegistration> TrainAgentManager::FindRegistration(const ITrainStationBuilding& station) const {
    // Stations are told apart by address, so two with equal properties still have separate trains.
    return QuorLinq::Find(_registrations,
                          [&](const auto& train) { return &train->GetTrainStationBuilding() == &station; });
}

} // namespace vtl
