/*
 * Turns a published record into a building for show, and a live building into such a record. On
 * the way in, ToFinishedBuilding reduces the record to a finished building's storage, which the
 * base class then reads; on the way out, CreateRecord stores its figures under the same key names.
 * Saving it, destroying it or moving it off its island throws.
 */
#include "Model/World/Visiting/VisitingBuilding.h"

#include "Definitions/Buildings/AccessoryUtilities.h"
#include "Definitions/Buildings/BuildingProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/BuildingDependencies.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Traffic/WalkerSpawnerManager.h"

#include <algorithm>

namespace vtl {
namespace {

// A stranger wrote the record. Only these keys get through, so that it can start no timer and take no crane.
StorageDictionary ToFinishedBuilding(const StorageDictionary& record, const AnyBuildingProperties& kind) {
    // A record without the key gets -1, the same as an index out of range below.
    const int look = record.Get("AccessoryIndex", -1);
    StorageDictionary storage;
    storage.SetEnum("State", BuildingState::Normal);
    storage.Set("Mirrored", record.Get("Mirrored", false));
    storage.Set("UniqueIdentifier", record.Get("UniqueIdentifier", ""));
    storage.Set("HasRoad", record.Get("HasRoad", false));
    storage.Set("BoostedPercentage", record.Get("BoostedPercentage", 0));
    // With a maximumLevel of 5, a level of 9 becomes 5 and one of -3 becomes 0. The max with 0
    // comes last, so the result can't be negative.
    storage.Set("level", std::max(std::min(record.Get("level", 0), kind.maximumLevel), 0));
    // The count belongs to this kind of building: with three groups, 0 to 2 pass, while 3 or -7
    // become -1.
    storage.Set("AccessoryIndex", look >= 0 && look < AccessoryUtilities::GetAccessoryGroupCount(kind) ? look : -1);
    return storage;
}

} // namespace

VisitingBuilding::VisitingBuilding(const StorageDictionary& record, const AnyBuildingProperties& properties,
                                   GridIndex index, const BuildingDependencies& dependencies)
    : AnyBuilding(ToFinishedBuilding(record, properties), properties, index, BuildingObtainSource::Unknown,
                  dependencies) {}

StorageDictionary VisitingBuilding::CreateRecord(const AnyBuilding& building) {
    StorageDictionary record;
    record.Set("Mirrored", building.IsFlipped());
    record.Set("UniqueIdentifier", building.GetUniqueIdentifier());
    record.Set("HasRoad", building.HasRoad());
    record.Set("BoostedPercentage", building.GetClampedBoostPercentage());
    record.Set("level", building.GetCurrentLevel());
    record.Set("AccessoryIndex", building.GetAccessoryIndex());
    return record;
}

StorageDictionary VisitingBuilding::Serialize() {
    throw engine::Error("A VisitingGridTile should not be serialized");
}

void VisitingBuilding::OnPressed() {
    GetDependencies().popups.RequestSinglePopup(std::make_shared<InfoBuildingPopupRequest>(*this));
}

void VisitingBuilding::OnIslandChanged(BaseIsland* previous, BaseIsland* next) {
    // Throws for any call with a previous island, even if next is null: a building joins one
    // island and stays there.
    if (previous) {
        throw engine::Error("Cannot Register GridTile more than once");
    }
    if (next) {
        // Kept because GetReservations hands them out from here on.
        _walkers = next->GetWalkerSpawnerManager().RegisterBuilding(*this, GetBuildingProperties());
    }
}

void VisitingBuilding::OnDestroyed() {
    throw engine::Error("Cannot Destroy VisitingGridTile");
}

} // namespace vtl
