/*
 * Lets work begin if enough cranes are free, and otherwise asks the player whether to hire. The
 * request then waits for one of three answers: hire, cancel, or a crane that becomes free, which
 * is noticed through BuildCountChangedEvent. Work under way is entered by StartTracking and taken
 * out by StopTracking; both raise that event, so the end of one work can begin another.
 */
#include "Model/World/Cranes/CraneManagerBase.h"

#include "Foundation/Currencies/CurrencyCategories.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Buildings/AnyBuilding.h"
#include "Model/World/Cranes/CraneProcess.h"
#include "Model/World/ShowMe/Advice.h"

#include <algorithm>
#include <utility>

namespace vtl {

CraneManagerBase::CraneManagerBase(CurrencyType craneType, Currency hirePrice, PopupManager& popups,
                                   GameAnimationQueue& animations)
    : _craneType(craneType),
      _hirePrice(std::move(hirePrice)),
      _popups(popups),
      _animations(animations) {
    BuildCountChangedEvent.Subscribe(this, &CraneManagerBase::TryBeginWaitingWork);
}

// Nobody should pay as much and wait all the same, unless it is a single gold.
Currency CraneManagerBase::GetHirePrice(std::int64_t goldToEndAtOnce) const {
    // If ending the work costs 10 gold, the hire is capped at 9; for 1 or 0 the cap stays at 1. A
    // price in another currency can't be compared with gold and stays as it is.
    return _hirePrice.IsMatchingName(CurrencyType::Gold)
               ? _hirePrice.MinValue(std::max<std::int64_t>(goldToEndAtOnce - 1, 1))
               : _hirePrice;
}

void CraneManagerBase::CheckCraneAvailable(CraneAvailableAction onAvailable, engine::Callback<> onCancel, int cranes,
                                           std::int64_t goldToEndAtOnce) {
    // Work that needs no cranes always passes here.
    if (HasFreeCranes(cranes)) {
        return onAvailable(Currency());
    }
    // Shared by both callbacks and _waiting, so once begin is emptied in one place, the others see
    // it.
    const auto work = std::make_shared<WaitingWork>(std::move(onAvailable), std::move(onCancel), cranes);
    const auto hire = [this, work](const Currency& price) {
        // Emptied before the call, because begin may start tracking, and the event of that would
        // otherwise begin the same work a second time.
        const auto begin = std::exchange(work->begin, nullptr);
        begin(HasFreeCranes(work->cranes) ? Currency() : price); // some may be free by now
    };
    const auto cancel = [this, work] {
        // Does nothing if the work has begun already.
        if (std::exchange(work->begin, nullptr)) {
            work->cancel();
            CraneHireCanceledEvent.Raise();
        }
    };
    _waiting = work;
    _question = CreateQuestion(GetHirePrice(goldToEndAtOnce), {this, hire}, {this, cancel});
    _popups.RequestInActiveSequence(_question);
}

void CraneManagerBase::TryBeginWaitingWork() {
    // Only the latest request is served, and only while its question is still open.
    if (_waiting && _waiting->begin && _popups.IsPopupRequested(_question) && HasFreeCranes(_waiting->cranes)) {
        // Emptied before the popup is removed, so that a cancel on the way out would find nothing
        // to cancel.
        const auto begin = std::exchange(_waiting->begin, nullptr);
        _popups.RemovePopupRequest(_question, false);
        begin(Currency());
    }
}

int CraneManagerBase::CountAtWork(bool temporary) const {
    int count = 0;
    for (const auto& process : _occupied) {
        count += process->isUsingTemporaryCrane == temporary ? process->craneCount : 0;
    }
    return count;
}

std::shared_ptr<const CraneProcess> CraneManagerBase::StartTracking(AnyBuilding& building,
                                                                    std::shared_ptr<UpspeedableProcess> process,
                                                                    BuildingProcessType type, int cranes,
                                                                    bool usesTemporaryCrane) {
    auto tracked = std::make_shared<const CraneProcess>(&building, std::move(process), type,
                                                        usesTemporaryCrane ? CurrencyType::Crane12h : _craneType,
                                                        cranes, usesTemporaryCrane);
    _occupied.push_back(tracked);
    BuildCountChangedEvent.Raise();
    return tracked;
}

void CraneManagerBase::StopTracking(const std::shared_ptr<const CraneProcess>& process) {
    // A process that is no longer in the list changes nothing and raises no event.
    if (const auto found = std::ranges::find(_occupied, process); found != _occupied.end()) {
        _occupied.erase(found);
        BuildCountChangedEvent.Raise();
    }
}

void CraneManagerBase::ShowStartUsingCrane() {
    _animations.PlayAnimation(ShowWorkForCrane(ToGameContext(_craneType)));
}

} // namespace vtl
