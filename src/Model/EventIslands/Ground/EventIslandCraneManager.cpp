#include "Model/EventIslands/Ground/EventIslandCraneManager.h"

#include "Definitions/EventIslands/EventIslandEventBaseProperties.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/IconSettings.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"

#include <algorithm>
#include <utility>

namespace vtl {

EventIslandCraneManager::EventIslandCraneManager(const EventIslandEventBaseProperties& event, Balance& balance,
                                                 PopupManager& popups, StartUsingCraneDelegate startUsingCrane)
    : CraneManagerBase(event.props.craneCurrencyType),
      _context(event.props.gameContext),
      _extraCraneCost(event.craneManager.extraCraneCost),
      _balance(balance),
      _popups(popups),
      _startUsingCrane(std::move(startUsingCrane)) {
    _balance.CurrenciesEarnedEvent.Subscribe(this, &EventIslandCraneManager::OnCurrenciesEarned);
    BuildCountChangedEvent.Subscribe(this, &EventIslandCraneManager::TryBeginWaitingWork);
}

void EventIslandCraneManager::Release() {
    _balance.CurrenciesEarnedEvent.Unsubscribe(this, &EventIslandCraneManager::OnCurrenciesEarned);
}

std::int64_t EventIslandCraneManager::GetTotalCraneCount() const {
    return _balance.GetValue(GetCraneType());
}

std::int64_t EventIslandCraneManager::GetOccupiedCraneCount() const {
    return std::min<std::int64_t>(CountAtWork(false), GetTotalCraneCount());
}

// Each gets a card, and a damaged wallet may hold any number.
std::vector<CurrencyType> EventIslandCraneManager::GetUnoccupiedCranes() const {
    constexpr std::int64_t MostCards = 1000;
    return std::vector(std::size_t(std::min(GetAvailableCraneCount(), MostCards)), GetCraneType());
}

void EventIslandCraneManager::CheckCraneAvailable(CraneAvailableAction onAvailable, engine::Callback<> onCancel,
                                                  int cranes) {
    if (GetAvailableCraneCount() >= cranes) {
        return onAvailable(Currency());
    }
    const auto hire = [this, onAvailable, cranes] {
        onAvailable(GetAvailableCraneCount() >= cranes ? Currency() : _extraCraneCost); // one may be free by now
    };
    using namespace Localization;
    auto request = std::make_shared<GenericPopupRequest>("crane_unavailable", _context);
    request->SetIcon(IIconSettings::Currency(GetCraneType())).SetDismissable(PopupDismissableType::All, onCancel);
    if (_extraCraneCost.IsValid()) {
        request->SetTexts(Key("hire_extra_crane"), Format(Key("too_many_builds"), {Integer(GetTotalCraneCount())}))
            .SetLeftButton(_extraCraneCost, {this, hire})
            .SetRightCancelButton(onCancel);
    } else {
        request->SetTexts(Key("cranes"), Key("all_cranes_are_occupied")).SetLeftOkButton(onCancel);
    }
    _waiting = {request, onAvailable, cranes};
    _popups.RequestInActiveSequence(request);
}

void EventIslandCraneManager::TryBeginWaitingWork() {
    if (_popups.IsPopupRequested(_waiting.question) && GetAvailableCraneCount() >= _waiting.cranes) {
        const WaitingWork work = std::exchange(_waiting, {});
        _popups.RemovePopupRequest(work.question, false);
        work.begin(Currency());
    }
}

void EventIslandCraneManager::ShowCranesOverview() {
    _popups.RequestInActiveSequence(std::make_shared<CranesOverviewPopupRequest>(*this, false, _context));
}

void EventIslandCraneManager::ShowStartUsingCrane() {
    if (const auto request = _startUsingCrane()) {
        _popups.RequestInActiveSequence(request);
        _popups.CloseAllPopupsBelow(request, false);
    }
}

void EventIslandCraneManager::OnCurrenciesEarned(const Currencies& earned, CurrenciesEarnedReason,
                                                 const FlyingCurrenciesData& flying) {
    if (earned.Contains(GetCraneType())) {
        BuildCountChangedEvent.Raise();
        CraneCountChangedEvent.Raise(earned.GetValue(GetCraneType()), flying);
    }
}

} // namespace vtl
