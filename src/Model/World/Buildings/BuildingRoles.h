#pragma once

#include "Engine/Base/Event.h"

// What a building does for its island, whether that is one of the player's own or an event island. Ask a building
// with dynamic_cast.
namespace vtl {

class Currencies;
class CurrencyConverter;
class ProfitCollectionHandler;
class TimingProcess;
struct GridArea;

class IResidentialBuilding {
public:
    virtual ~IResidentialBuilding() = default;
    virtual int GetPeople() const = 0;
    virtual int GetHousing() const = 0;

    engine::Event<int, int> CitizenCountChangedEvent; // the new count, the change
};

class IHappinessBuilding {
public:
    virtual ~IHappinessBuilding() = default;
    virtual int GetHappiness() const = 0; // what it could give
    virtual int GetCurrentHappiness() const = 0;
};

class ILandmarkBuilding {
public:
    virtual ~ILandmarkBuilding() = default;
    virtual int GetBoostPercentage() const = 0; // what it could give
    virtual int GetCurrentBoostPercentage() const = 0;
    virtual int GetBoostTiles() const = 0; // its reach on every side
    virtual const GridArea& GetBoostedArea() const = 0;
};

// Holds profit until the player collects it.
class IProfitBuilding {
public:
    virtual ~IProfitBuilding() = default;
    virtual ProfitCollectionHandler& GetProfitCollectionHandler() const = 0;
};

// Makes profit by the work of its employees.
class ICommercialBuilding : public IProfitBuilding {
public:
    virtual int GetEmployees() const = 0;
    virtual int GetJobs() const = 0;
    virtual const Currencies& GetProfitPerInterval() const = 0;                       // with all jobs taken
    virtual const std::shared_ptr<TimingProcess>& GetProfitTimingProcess() const = 0; // null while profit waits

    engine::Event<int, int> EmployeeCountChangedEvent; // the new count, the change
};

class ICurrencyConversionBuilding {
public:
    virtual ~ICurrencyConversionBuilding() = default;
    virtual CurrencyConverter& GetCurrencyConverter() const = 0;
    virtual bool CanConvertCurrencies() const = 0; // otherwise a conversion stands still
};

} // namespace vtl
