/*
 * Gives event island buildings their signs: a balloon for the first missing requirement, an icon
 * for spare oxygen and an underlay for the reach of power. AddEventIslandViewComponents puts the
 * components on a view, and TryInitialize later settles which of them suit the building. From then
 * on FollowAllChanges calls one update method per component, which reads the building afresh
 * instead of relying on event arguments. The power underlay also follows the placing of buildings
 * and the hiding of tiles.
 */
#include "Views/World/BuildingComponents/EventIslandViewComponents.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/World/Buildings/BuildingPreview.h"
#include "Model/World/Buildings/EventIslandBuildingRequirements.h"
#include "Model/World/Islands/BuildableIsland.h"
#include "Model/World/Placement/BuildingBuilder.h"
#include "Views/World/BuildingComponents/ProfitViewComponents.h"
#include "Views/World/Grid/IsometricGridView.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Tiles/BuildingUnderlay.h"

namespace vtl {
namespace {

// Goes through the types in order and adds only those that GetComponent doesn't find, so a
// component from the template is kept and a second call adds nothing. Both branches are cast to
// void to give the conditional one type.
template <class... Parts>
void AddMissing(engine::SceneObject& view) {
    ((view.GetComponent<Parts>() ? void() : void(view.AddComponent<Parts>())), ...);
}

// Of its state, its level or any of its figures.
template <class Component>
void FollowAllChanges(AnyBuilding& building, Component* component, void (Component::*update)()) {
    // Takes the arguments of any of these events and drops them, so one handler serves all four.
    const auto onChanged = [component, update](const auto&...) { (component->*update)(); };
    building.StateChangedEvent.Subscribe(component, onChanged);
    building.StatsChangedEvent.Subscribe(component, onChanged);
    building.UpgradeStartedEvent.Subscribe(component, onChanged);
    building.UpgradeFinishedEvent.Subscribe(component, onChanged);
    // Draws the first state at once. Whatever the update method uses must therefore be set before
    // FollowAllChanges is called.
    onChanged();
}

} // namespace

void AddEventIslandViewComponents(engine::SceneObject& view) {
    // Added without a look at the building: a plain house gets the generator components too, and
    // their TryInitialize then returns false.
    AddMissing<ProfitBuildingViewComponent, CurrencyConversionBuildingViewComponent,
               EventIslandRequirementsBuildingViewComponent, OxygenGeneratorViewComponent, PowerGeneratorViewComponent>(
        view);
}

bool EventIslandRequirementsBuildingViewComponent::TryInitialize(
    AnyBuilding& building, const BuildingViewComponentDependencies& dependencies) {
    // The test is whether the building has requirements, not its class, which is why this doesn't
    // build on BuildingViewComponentFor. On false nothing has been stored or subscribed.
    if (!building.GetRequirements()) {
        return false;
    }
    _building = &building;
    _icons = &dependencies.gridTileIconManager;
    FollowAllChanges(building, this, &EventIslandRequirementsBuildingViewComponent::ToggleBalloon);
    return true;
}

MissingRequirementBalloon* EventIslandRequirementsBuildingViewComponent::GetMissingRequirementBalloon() const {
    return _icons->FindIcon<MissingRequirementBalloon>(GridTileIconType::MissingRequirementBalloon);
}

void EventIslandRequirementsBuildingViewComponent::ToggleBalloon() {
    const auto* missing = _building->GetRequirements()->TryGetFirstMissingRequirement();
    // The balloon needs both a missing requirement and a building that can be interacted with.
    // Using missing inside the branch relies on ToggleIcon giving null when the condition is
    // false.
    if (auto* balloon = _icons->ToggleIcon<MissingRequirementBalloon>(
            GridTileIconType::MissingRequirementBalloon, missing && _building->IsAvailableForInteraction())) {
        balloon->Initialize({_building, &AnyBuilding::OnPressed}, missing->GetBuildingProperty(),
                            _building->GetGameContext());
    }
}

void OxygenGeneratorViewComponent::Initialize(EventIslandOxygenGeneratorBuilding& generator,
                                              const BuildingViewComponentDependencies& dependencies) {
    _icons = &dependencies.gridTileIconManager;
    FollowAllChanges(generator, this, &OxygenGeneratorViewComponent::UpdateIcon);
}

void OxygenGeneratorViewComponent::UpdateIcon() {
    EventIslandOxygenGeneratorBuilding& generator = *GetBuilding();
    // Measured against the current maximum: with 3 provided of 5 the icon shows, with 5 of 5 it
    // goes.
    const bool hasSpare = generator.IsAvailableForInteraction() &&
                          generator.GetProvidedOxygen() < generator.GetCurrentMaxProvidedOxygen();
    if (auto* icon = _icons->ToggleIcon<GeneratedOxygenIcon>(GridTileIconType::GeneratedOxygenIcon, hasSpare)) {
        icon->Initialize(generator.GetMaxProvidedOxygen(), generator.GetProvidedOxygen(),
                         {static_cast<AnyBuilding*>(&generator), &AnyBuilding::OnPressed});
    }
}

void PowerGeneratorViewComponent::Initialize(EventIslandPowerGeneratorBuilding& generator,
                                             const BuildingViewComponentDependencies&) {
    auto& templates = engine::Application::Get().GetService<engine::TemplateLibrary>();
    // Made as a child of this object, and before FollowAllChanges, whose first call already uses
    // it.
    _powerUnderlay = &templates.Instantiate<BuildingUnderlay>("world/power-underlay", GetObject());
    FollowAllChanges(generator, this, &PowerGeneratorViewComponent::UpdateUnderlay);
    IsometricGridView::TilesHiddenChangedEvent().Subscribe(this, [this](bool) { UpdateUnderlay(); });

    // The generator must stand on a BuildableIsland by now, since its builder tells when something
    // is being placed.
    BuildingBuilder& builder = generator.TryGetIsland<BuildableIsland>()->GetBuildingBuilder();
    builder.StartBuildingEvent.Subscribe(this, [this](const auto& preview, bool) { OnPlacing(preview.get()); });
    builder.StopBuildingEvent.Subscribe(this, [this](const auto&, bool) { OnPlacing(nullptr); });
}

bool PowerGeneratorViewComponent::IsShowingRange() const {
    return _mattersToPreview || IsometricGridView::AreTilesHidden();
}

void PowerGeneratorViewComponent::OnPlacing(const BuildingPreview* preview) {
    const AnyBuildingProperties* kind = preview ? &preview->GetBuildingProperties() : nullptr;
    // Without a preview kind is null and the flag turns false, which ends the display. A building
    // that requires power sets it, and so does another power generator; anything else leaves the
    // range hidden unless the tiles are.
    _mattersToPreview =
        kind && (kind->requirements.requiresPower || kind->buildingType == BuildingType::PowerGenerator);
    UpdateUnderlay();
}

void PowerGeneratorViewComponent::UpdateUnderlay() {
    const EventIslandPowerGeneratorBuilding& generator = *GetBuilding();
    _powerUnderlay->GetObject().SetActive(IsShowingRange());
    // Size and colour are set even while the underlay is off, so it is up to date when it next
    // appears.
    _powerUnderlay->SetSize(generator.GetArea().size, generator.GetPowerRange());
    _powerUnderlay->SetColor(generator.IsOperational() ? ActivePowerUnderlayColor : InactivePowerUnderlayColor);
}

} // namespace vtl
