#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/World/Cranes/CraneManagerBase.h"

#include <functional>

namespace vtl {

class Balance;
class Currencies;
class PopupManager;
class PopupRequest;
struct EventIslandEventBaseProperties;
struct FlyingCurrenciesData;

// The cranes of an event: the player has as many as of its crane currency.
class EventIslandCraneManager : public CraneManagerBase {
public:
    using StartUsingCraneDelegate = std::function<std::shared_ptr<PopupRequest>()>; // where something can be built

    EventIslandCraneManager(const EventIslandEventBaseProperties& event, Balance& balance, PopupManager& popups,
                            StartUsingCraneDelegate startUsingCrane);
    void Release();

    engine::Event<std::int64_t, const FlyingCurrenciesData&> CraneCountChangedEvent; // by how many

    GameContext GetContext() const { return _context; }
    std::int64_t GetTotalCraneCount() const;
    std::int64_t GetOccupiedCraneCount() const; // without hired ones, and never more than the player has
    std::int64_t GetAvailableCraneCount() const { return GetTotalCraneCount() - GetOccupiedCraneCount(); }

    std::vector<CurrencyType> GetUnoccupiedCranes() const override;
    bool HasTemporaryCraneAvailable() const override { return false; }
    void ShowCranesOverview() override;
    void ShowStartUsingCrane() override;

private:
    std::shared_ptr<PopupRequest> CreateQuestion(const Currency& price, CraneAvailableAction hire,
                                                 engine::Callback<> cancel) override;
    void OnCurrenciesEarned(const Currencies& earned, CurrenciesEarnedReason reason,
                            const FlyingCurrenciesData& flying);

    GameContext _context;
    Balance& _balance;
    StartUsingCraneDelegate _startUsingCrane;
};

} // namespace vtl
