/*
 * Writes the figures of a live building's role into its published record and reads them back for
 * the visitor. CreateVisitingRecord starts with the keys that all buildings share and adds those
 * of the first role that fits. On reading, each constructor lets VisitingBuilding take the shared
 * keys and fetches its own figures from the same record. AppendWarnings then compares what the
 * building has with what it could have, so a shortage shows as it was when published.
 */
#include "Model/World/Visiting/VisitingBuildingKinds.h"

#include "Model/World/Buildings/LandmarkBuilding.h"

#include <algorithm>

namespace vtl {
namespace {

// Within what the views can reckon with.
int ReadFigure(const StorageDictionary& record, const char* key, int fallback = 0) {
    // Figures from the record are held between 0 and this: -5 becomes 0 and 2,000,000 becomes
    // 1,000,000. The fallback passes through the same clamp.
    constexpr int HighestFigure = 1'000'000;
    return std::clamp(record.Get(key, fallback), 0, HighestFigure);
}

// Role is what the live building implements, Kind the visiting class whose Write stores it. The
// cast is made at run time, and the result tells the caller whether to go on looking.
template <class Kind, class Role>
bool TryWriteRole(const AnyBuilding& building, StorageDictionary& record) {
    const auto* role = dynamic_cast<const Role*>(&building);
    if (role) {
        Kind::Write(*role, record);
    }
    return role != nullptr;
}

} // namespace

StorageDictionary CreateVisitingRecord(const AnyBuilding& building) {
    StorageDictionary record = VisitingBuilding::CreateRecord(building);
    // The chain stops at the first role that fits, so a building with two of these roles publishes
    // just the earlier one, happiness before housing. A building with none keeps the shared keys
    // alone. The order has to suit the class that later reads the record, since a missing figure
    // reads as 0.
    TryWriteRole<VisitingHappinessBuilding, IHappinessBuilding>(building, record) ||
        TryWriteRole<VisitingResidentialBuilding, IResidentialBuilding>(building, record) ||
        TryWriteRole<VisitingCommercialBuilding, ICommercialBuilding>(building, record) ||
        TryWriteRole<VisitingLandmarkBuilding, ILandmarkBuilding>(building, record);
    return record;
}

VisitingResidentialBuilding::VisitingResidentialBuilding(const StorageDictionary& record,
                                                         const AnyBuildingProperties& properties, GridIndex index,
                                                         const BuildingDependencies& dependencies)
    : VisitingBuilding(record, properties, index, dependencies),
      _people(ReadFigure(record, "people")),
      _housing(ReadFigure(record, "maxPeople")) {}

void VisitingResidentialBuilding::Write(const IResidentialBuilding& home, StorageDictionary& record) {
    record.Set("people", home.GetPeople());
    record.Set("maxPeople", home.GetHousing());
}

void VisitingResidentialBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    // With 3 people in housing for 5 there is a warning; with 5 of 5, or 0 of 0, there is none.
    if (_people < _housing) {
        warnings.push_back(BuildingProperty::People);
    }
}

// The till gets an empty storage in place of the record, so no key that a stranger wrote can put
// money into it.
VisitingCommercialBuilding::VisitingCommercialBuilding(const StorageDictionary& record,
                                                       const AnyBuildingProperties& properties, GridIndex index,
                                                       const BuildingDependencies& dependencies)
    : VisitingBuilding(record, properties, index, dependencies),
      _employees(ReadFigure(record, "employees")),
      _jobs(ReadFigure(record, "maxEmployees")),
      _till(std::make_unique<ProfitCollectionHandler>(StorageDictionary(), *this, dependencies)) {}

void VisitingCommercialBuilding::Write(const ICommercialBuilding& shop, StorageDictionary& record) {
    record.Set("maxEmployees", shop.GetJobs());
    record.Set("employees", shop.GetEmployees());
}

void VisitingCommercialBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    // Too few employees also means less profit, so one shortage gives two warnings.
    // GetProfitProperty is virtual, which lets a derived kind name something other than Profit.
    if (_employees < _jobs) {
        warnings.insert(warnings.end(), {BuildingProperty::Employees, GetProfitProperty()});
    }
}

VisitingHappinessBuilding::VisitingHappinessBuilding(const StorageDictionary& record,
                                                     const AnyBuildingProperties& properties, GridIndex index,
                                                     const BuildingDependencies& dependencies)
    : VisitingBuilding(record, properties, index, dependencies),
      _currentHappiness(ReadFigure(record, "happiness")),
      _happiness(ReadFigure(record, "maxHappiness")) {}

void VisitingHappinessBuilding::Write(const IHappinessBuilding& amenity, StorageDictionary& record) {
    record.Set("happiness", amenity.GetCurrentHappiness());
    record.Set("maxHappiness", amenity.GetHappiness());
}

void VisitingHappinessBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (_currentHappiness < _happiness) {
        warnings.push_back(BuildingProperty::Happiness);
    }
}

// The full boost falls back on the current one: a record with a CurrentBoostPercentage of 30 and
// no BoostPercentage gives 30 for both, and so no warning. The boosted area isn't published but
// worked out from the building's own area and the tiles, so the base has to be built first.
VisitingLandmarkBuilding::VisitingLandmarkBuilding(const StorageDictionary& record,
                                                   const AnyBuildingProperties& properties, GridIndex index,
                                                   const BuildingDependencies& dependencies)
    : VisitingBuilding(record, properties, index, dependencies),
      _currentBoostPercentage(ReadFigure(record, "CurrentBoostPercentage")),
      _boostPercentage(ReadFigure(record, "BoostPercentage", _currentBoostPercentage)),
      _boostTiles(LandmarkBuilding::ReadBoostTiles(record)),
      _boostedArea(LandmarkBuilding::GetBoostArea(GetArea(), _boostTiles)) {}

void VisitingLandmarkBuilding::Write(const ILandmarkBuilding& landmark, StorageDictionary& record) {
    record.Set("BoostPercentage", landmark.GetBoostPercentage());
    record.Set("CurrentBoostPercentage", landmark.GetCurrentBoostPercentage());
    // Has to stay a key that LandmarkBuilding::ReadBoostTiles understands, as the constructor
    // leaves the reading of it to that method.
    record.Set("CurrentBoostTiles", landmark.GetBoostTiles());
}

void VisitingLandmarkBuilding::AppendWarnings(std::vector<BuildingProperty>& warnings) const {
    if (_currentBoostPercentage < _boostPercentage) {
        warnings.push_back(BuildingProperty::BoostPercentage);
    }
}

} // namespace vtl
