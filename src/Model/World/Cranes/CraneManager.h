/*
 * Brings together the stock of cranes, its saving, the currencies that add to it and the reminders
 * about it. Only the permanent count and the list of timers are stored; the other counts are
 * worked out from these and from the work that the base class tracks, so they can't drift apart.
 */
#pragma once

#include "Engine/Scene/Routine.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Rewards/ISpecialRewards.h"
#include "Model/Services/Notifications/NotificationData.h"
#include "Model/World/Cranes/CraneManagerBase.h"

#include <memory>
#include <vector>

namespace vtl {

class LocalNotificationManager;
class PopupManager;
class RoutineRunner;
class Timing;
class TimingProcess;
struct FeatureFlagProperties;

// The cranes of the player's own islands: permanent ones, and temporary ones that leave after some hours. All come as
// currencies.
class CraneManager : public CraneManagerBase, public IStorable, public ISpecialRewards, public INotificationProvider {
public:
    // Holds references only, so copying it copies none of the objects, and they must outlive the
    // manager. The base class keeps its own copy of the hire price.
    struct Dependencies {
        const Timing& timing;
        PopupManager& popups;
        RoutineRunner& runner;
        LocalNotificationManager& notifications;
        const FeatureFlagProperties& flags;
        const Currency& hirePrice;
        GameAnimationQueue& animations;
    };

    CraneManager(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    engine::Event<int> CraneCountChangedEvent;                        // by how many permanent ones
    engine::Event<int, CurrencyType> TemporaryCraneCountChangedEvent; // whichever leaves, leaves as a Crane12h

    int GetPermanentCranes() const { return _permanentCranes; }
    int GetTemporaryCranesCount() const { return int(_temporaryCranes.size()); }
    int GetTotalCraneCount() const { return _permanentCranes + GetTemporaryCranesCount(); }
    const std::vector<std::shared_ptr<TimingProcess>>& GetTemporaryCranes() const { return _temporaryCranes; }
    void AddCranes(int count);
    // All of them get the same length, which comes from the type, and start their timers together.
    void AddTemporaryCranes(int count, CurrencyType type);

    // Never more than the player has: hired cranes and those that left in the middle of their work don't count.
    int GetOccupiedPermanentCranes() const;
    // With 2 temporary cranes and 3 at work as temporary, one of them hired, this is 2.
    int GetOccupiedTemporaryCranes() const;
    int GetOccupiedCraneCount() const { return GetOccupiedPermanentCranes() + GetOccupiedTemporaryCranes(); }
    // Can't fall below zero, since both occupied counts are capped by the stock.
    int GetAvailableCraneCount() const { return GetTotalCraneCount() - GetOccupiedCraneCount(); }

    std::vector<CurrencyType> GetUnoccupiedCranes() const override;
    // CraneWork asks this before its work is tracked, to tell a crane of the player's from a hired
    // one.
    bool HasTemporaryCraneAvailable() const override {
        return GetOccupiedTemporaryCranes() < GetTemporaryCranesCount();
    }
    void ShowCranesOverview() override;

    std::optional<Spending> FindSpending(const Currency& held) const override;
    void EarnReward(const Currency& spent) override;
    std::vector<NotificationData> GetNotifications() override;

private:
    std::shared_ptr<PopupRequest> CreateQuestion(const Currency& price, CraneAvailableAction hire,
                                                 engine::Callback<> cancel) override;
    void AddTemporaryCrane(std::shared_ptr<TimingProcess> crane);
    // Uses the manager across frames, so the manager must stay alive and in place while a crane's
    // timer runs.
    engine::Routine Expire(std::shared_ptr<TimingProcess> crane);

    // Must stay declared before _permanentCranes, which the constructor reads out of it.
    StorageDictionary _storage;
    Dependencies _dependencies;
    int _permanentCranes;
    // Each timer is shared with its Expire routine.
    std::vector<std::shared_ptr<TimingProcess>> _temporaryCranes;
};

} // namespace vtl
