/*
 * Joins a visited building with the interface of its role, so that views can ask it for figures as
 * they ask the player's own buildings. The constructors read the figures once and the getters
 * return them unchanged, since nothing recalculates a visited building. The static Write of a
 * class is the other half of its constructor: it stores the keys that the constructor reads, so
 * the two have to change together.
 */
#pragma once

#include "Foundation/Currencies/Currencies.h"
#include "Model/World/Buildings/BuildingRoles.h"
#include "Model/World/Buildings/IFenceBuilding.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Model/World/Visiting/VisitingBuilding.h"

namespace vtl {

// What visitors get to see of one of the player's buildings, of whatever kind.
StorageDictionary CreateVisitingRecord(const AnyBuilding& building);

class VisitingResidentialBuilding : public VisitingBuilding, public IResidentialBuilding {
public:
    VisitingResidentialBuilding(const StorageDictionary& record, const AnyBuildingProperties& properties,
                                GridIndex index, const BuildingDependencies& dependencies);
    static void Write(const IResidentialBuilding& home, StorageDictionary& record);

    int GetPeople() const override { return _people; }
    int GetHousing() const override { return _housing; }

private:
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;

    // Clamped one by one and not against each other, so _people may exceed _housing; that gives no
    // warning.
    int _people, _housing;
};

// Its till stays empty.
class VisitingCommercialBuilding : public VisitingBuilding, public ICommercialBuilding {
public:
    VisitingCommercialBuilding(const StorageDictionary& record, const AnyBuildingProperties& properties,
                               GridIndex index, const BuildingDependencies& dependencies);
    static void Write(const ICommercialBuilding& shop, StorageDictionary& record);

    int GetEmployees() const override { return _employees; }
    int GetJobs() const override { return _jobs; }
    const Currencies& GetProfitPerInterval() const override { return _noProfit; }
    // Null unless a derived kind sets _profitProcess, as this class creates none. Callers have to
    // check the pointer before they use it.
    const std::shared_ptr<TimingProcess>& GetProfitTimingProcess() const override { return _profitProcess; }
    ProfitCollectionHandler& GetProfitCollectionHandler() const override { return *_till; }

protected:
    // AppendWarnings adds this beside Employees when jobs are unfilled. Override it for a kind
    // that earns something other than Profit.
    virtual BuildingProperty GetProfitProperty() const { return BuildingProperty::Profit; }

    std::shared_ptr<TimingProcess> _profitProcess;

private:
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;

    int _employees, _jobs;
    // GetProfitPerInterval returns a reference, so it needs an object that lives as long as the
    // building. Nothing here fills it.
    Currencies _noProfit;
    std::unique_ptr<ProfitCollectionHandler> _till;
};

class VisitingHappinessBuilding : public VisitingBuilding, public IHappinessBuilding {
public:
    VisitingHappinessBuilding(const StorageDictionary& record, const AnyBuildingProperties& properties, GridIndex index,
                              const BuildingDependencies& dependencies);
    static void Write(const IHappinessBuilding& amenity, StorageDictionary& record);

    int GetHappiness() const override { return _happiness; }
    int GetCurrentHappiness() const override { return _currentHappiness; }

private:
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;

    // Declared with the current figure first, while GetHappiness returns the second one, the full
    // figure.
    int _currentHappiness, _happiness;
};

// Its connections aren't in the record. They follow from the neighbours, so this kind fills in
// UpdateWithNeighbours, which VisitingBuilding leaves empty.
class VisitingFenceBuilding : public VisitingHappinessBuilding, public IFenceBuilding {
public:
    using VisitingHappinessBuilding::VisitingHappinessBuilding;

    bool AffectsNeighbours() const override { return true; }
    void UpdateWithNeighbours() override { UpdateConnections(*this); }
};

class VisitingLandmarkBuilding : public VisitingBuilding, public ILandmarkBuilding {
public:
    VisitingLandmarkBuilding(const StorageDictionary& record, const AnyBuildingProperties& properties, GridIndex index,
                             const BuildingDependencies& dependencies);
    static void Write(const ILandmarkBuilding& landmark, StorageDictionary& record);

    int GetBoostPercentage() const override { return _boostPercentage; }
    int GetCurrentBoostPercentage() const override { return _currentBoostPercentage; }
    int GetBoostTiles() const override { return _boostTiles; }
    const GridArea& GetBoostedArea() const override { return _boostedArea; }

private:
    void AppendWarnings(std::vector<BuildingProperty>& warnings) const override;

    // Keep this order, and keep the area after it: members are initialised as declared,
    // _boostPercentage falls back on _currentBoostPercentage, and _boostedArea is computed from
    // _boostTiles.
    int _currentBoostPercentage, _boostPercentage, _boostTiles;
    GridArea _boostedArea;
};

} // namespace vtl
