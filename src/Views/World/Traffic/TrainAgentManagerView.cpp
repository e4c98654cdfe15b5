/*
 * Keeps a map from train sections to their views. Trains come from the manager, their first
 * sections from the registration, and later wagons from its event, all through AddSection.
 * Removing a train only clears its entries, as each view listens to its own section's removal.
 */
#include "Views/World/Traffic/TrainAgentManagerView.h"

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Model/World/Trains/TrainAgentManager.h"
#include "Model/World/Trains/TrainRegistration.h"

namespace vtl {

void TrainAgentManagerView::Initialize(TrainAgentManager& manager) {
    // The trains that are already there come first, since the events tell only of later ones.
    for (const auto& train : manager.GetTrainRegistrations()) {
        AddTrain(train);
    }
    manager.RegistrationAddedEvent.Subscribe(this, &TrainAgentManagerView::AddTrain);
    manager.RegistrationRemovedEvent.Subscribe(this, &TrainAgentManagerView::RemoveTrain);
}

TrainAgentView* TrainAgentManagerView::FindTrainAgentView(const TrainAgent& section) const {
    const auto found = _views.find(&section);
    return found == _views.end() ? nullptr : found->second.Get();
}

void TrainAgentManagerView::AddTrain(const std::shared_ptr<TrainRegistration>& train) {
    for (const auto& section : train->GetSections()) {
        AddSection(section);
    }
    train->WagonAddedEvent.Subscribe(this, &TrainAgentManagerView::AddSection);
    train->UpgradedEvent.Subscribe(this, &TrainAgentManagerView::UpdateAnimationOffsets);
}

void TrainAgentManagerView::RemoveTrain(const std::shared_ptr<TrainRegistration>& train) {
    // Undoes what AddTrain subscribed, so that a train that is gone can't bring in new views.
    train->WagonAddedEvent.Unsubscribe(this, &TrainAgentManagerView::AddSection);
    train->UpgradedEvent.Unsubscribe(this, &TrainAgentManagerView::UpdateAnimationOffsets);
    for (const auto& section : train->GetSections()) {
        _views.erase(section.get());
    }
}

void TrainAgentManagerView::AddSection(const std::shared_ptr<TrainAgent>& section) {
    if (auto settings = RoadAgentAssetCollection::FindSettings(section->GetProperties().baseKey)) {
        auto& view = Instantiate(*_trainAgentTemplate, GetObject());
        view.Initialize(section, std::move(settings));
        // Stored only after Initialize, because UpdateAnimationOffset needs the section that is
        // set there.
        _views[section.get()] = &view;
    }
}

void TrainAgentManagerView::UpdateAnimationOffsets() {
    // The event doesn't say which train was upgraded, so the views of all trains are set again.
    for (const auto& [section, view] : _views) {
        view->UpdateAnimationOffset();
    }
}

} // namespace vtl
