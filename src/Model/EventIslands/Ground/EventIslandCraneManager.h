/*
 * Declares the crane manager of an event, whose counts all derive from two sources: the balance
 * for cranes owned and the base class for work in progress. It plugs into the base through
 * overrides that list free cranes, show the overview and build the question popup. Release has to
 * be called to end the subscription to the balance, as no destructor here does it.
 */
#pragma once

#include "Foundation/Currencies/Currency.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Foundation/Utilities/GameContext.h"
#include "Model/World/Cranes/CraneManagerBase.h"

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
    EventIslandCraneManager(const EventIslandEventBaseProperties& event, Balance& balance, PopupManager& popups,
                            GameAnimationQueue& animations);
    void Release();

    // Raised after BuildCountChangedEvent, and only when the earned currencies contain the crane
    // currency.
    engine::Event<std::int64_t, const FlyingCurrenciesData&> CraneCountChangedEvent; // by how many

    GameContext GetContext() const { return _context; }
    std::int64_t GetTotalCraneCount() const;
    std::int64_t GetOccupiedCraneCount() const; // without hired ones, and never more than the player has
    // Not negative, because the occupied count is capped at the total.
    std::int64_t GetAvailableCraneCount() const { return GetTotalCraneCount() - GetOccupiedCraneCount(); }

    std::vector<CurrencyType> GetUnoccupiedCranes() const override;
    bool HasTemporaryCraneAvailable() const override { return false; }
    void ShowCranesOverview() override;

private:
    std::shared_ptr<PopupRequest> CreateQuestion(const Currency& price, CraneAvailableAction hire,
                                                 engine::Callback<> cancel) override;
    void OnCurrenciesEarned(const Currencies& earned, CurrenciesEarnedReason reason,
                            const FlyingCurrenciesData& flying);

    GameContext _context;
    // Read at each count and needed again in Release, so it must live at least as long as this
    // object is used.
    Balance& _balance;
};

} // namespace vtl
