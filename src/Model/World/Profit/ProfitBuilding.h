#pragma once

#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/LastSaved.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Buildings/BuildingRoles.h"

#include <memory>
#include <utility>

namespace vtl {

class ProfitCollectBehaviour;

// A place of work: a shop or a train station. People take its jobs one by one; while some do, a timer runs, and at its
// end the profit waits for the player's tap. How many jobs and how much profit there are, and when a timer begins, is
// up to the derived class.
class ProfitBuilding : public AnyBuilding, public ICommercialBuilding {
public:
    ProfitBuilding(StorageDictionary storage, const AnyBuildingProperties& properties, GridIndex index,
                   BuildingObtainSource source, const BuildingDependencies& dependencies);
    ~ProfitBuilding() override;
    StorageDictionary Serialize() override;

    ProfitCollectionHandler& GetProfitCollectionHandler() const override { return *_profits; }
    int GetEmployees() const override { return _employees; }
    int GetJobs() const override { return _jobs; }
    const Currencies& GetProfitPerInterval() const override { return _profitPerInterval; }
    const std::shared_ptr<TimingProcess>& GetProfitTimingProcess() const override { return _profitProcess; }

    void OnPressDown(engine::Vector2 position) override;
    void OnPressUp() override;
    void OnPressed() override;
    void OnLongPressed() override;
    void OnDrag(engine::Vector2 position) override;

protected:
    void SetJobs(int jobs); // employees beyond them leave
    void SetProfitPerInterval(Currencies profit) { _profitPerInterval = std::move(profit); }
    void StartProfitProcess(double seconds);
    void DropProfitProcess(); // if there is one; it pays nothing

    virtual bool CanMakeProfit() const;
    // Lets the timer run if it can. Called whenever anything changes that it depends on.
    virtual void UpdateProfitProcess();
    // Called every frame in which there is neither a timer nor waiting profit.
    virtual void OnIdle() {}
    virtual void OnFullProfitCollected() = 0;
    virtual std::shared_ptr<ProfitCollectBehaviour> CreateProfitCollectBehaviour(const Currencies& profit) const;

    void UpdateBuildingBehaviour() override;
    void OnIslandChanged(BaseIsland* previous, BaseIsland* next) override;
    void OnDestroyed() override;

private:
    void SetEmployees(int employees);
    static void AddToTotals(BaseIsland* island, int employees, int jobs);
    void OnPollEmployees();
    void OnPollProfit();

    std::unique_ptr<ProfitCollectionHandler> _profits;
    BuildingPollingProcess& _employeePoller;
    BuildingPollingProcess& _profitPoller;
    int _employees;
    int _jobs;
    Currencies _profitPerInterval;
    LastSaved<std::pair<int, int>> _savedEmployees;
    LastSaved<Currencies> _savedProfit;
    std::shared_ptr<TimingProcess> _profitProcess;
};

} // namespace vtl
