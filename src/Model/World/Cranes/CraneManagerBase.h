#pragma once

#include "Model/World/Cranes/ICraneManager.h"

namespace vtl {

class GameAnimationQueue;
class PopupManager;
class PopupRequest;

// Knows which work occupies cranes, and which waits for one. That is not saved: the buildings tell it again at every
// start.
class CraneManagerBase : public engine::Subscriber, public ICraneManager {
public:
    engine::Event<> CraneHireCanceledEvent;

    CurrencyType GetCraneType() const { return _craneType; } // of the permanent ones

    void CheckCraneAvailable(CraneAvailableAction onAvailable, engine::Callback<> onCancel, int cranes,
                             std::int64_t goldToEndAtOnce) final;
    const std::vector<std::shared_ptr<const CraneProcess>>& GetOccupiedCranes() const final { return _occupied; }
    std::shared_ptr<const CraneProcess> StartTracking(AnyBuilding& building,
                                                      std::shared_ptr<UpspeedableProcess> process,
                                                      BuildingProcessType type, int cranes,
                                                      bool usesTemporaryCrane) final;
    void StopTracking(const std::shared_ptr<const CraneProcess>& process) final;
    void ShowStartUsingCrane() final;

protected:
    // None can be hired at an invalid price.
    CraneManagerBase(CurrencyType craneType, Currency hirePrice, PopupManager& popups, GameAnimationQueue& animations);

    // Whether to hire a crane. Only the first answer counts, and one that becomes free meanwhile is an answer too.
    virtual std::shared_ptr<PopupRequest> CreateQuestion(const Currency& price, CraneAvailableAction hire,
                                                         engine::Callback<> cancel) = 0;

    int CountAtWork(bool temporary) const;
    PopupManager& GetPopups() const { return _popups; }

private:
    struct WaitingWork {
        CraneAvailableAction begin; // none once there is an answer
        engine::Callback<> cancel;
        int cranes;
    };

    Currency GetHirePrice(std::int64_t goldToEndAtOnce) const;
    bool HasFreeCranes(int count) const { return GetUnoccupiedCranes().size() >= std::size_t(count); }
    void TryBeginWaitingWork();

    CurrencyType _craneType;
    Currency _hirePrice;
    PopupManager& _popups;
    GameAnimationQueue& _animations;
    std::shared_ptr<WaitingWork> _waiting;                      // what was asked for last
    std::shared_ptr<PopupRequest> _question;                    // about it
    std::vector<std::shared_ptr<const CraneProcess>> _occupied; // in the order in which they began
};

} // namespace vtl
