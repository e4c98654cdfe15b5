/*
 * Keeps the permanent cranes as a number and the temporary ones as running timers, and saves both.
 * Cranes come in as currencies through EarnReward or straight through the two Add methods, and
 * each temporary one gets a routine that takes it out when its timer ends. Changes after the start
 * raise BuildCountChangedEvent, on which the base class begins work that waits for a crane. How
 * many are occupied follows from the work that the base class tracks, capped by what the player
 * has.
 */
#include "Model/World/Cranes/CraneManager.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Currencies/CurrencyCategories.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Processes/TimingProcess.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/World/Cranes/CranePopupRequests.h"

#include <algorithm>
#include <utility>

namespace vtl {
namespace {

// In seconds, used both as the time left when a crane is about to leave and as the delay of the
// reminder about unused ones.
constexpr int ReminderSeconds = 1800;
// Each has a timer or a card, and a damaged save or wallet may hold any number.
constexpr int MostCranes = 1000;

NotificationData CraneReminder(double delaySeconds, const LocalizedString& text) {
    return {NotificationId::UseTemporaryCrane, NotificationChannelId::General, delaySeconds, text};
}

} // namespace

CraneManager::CraneManager(StorageDictionary storage, const Dependencies& dependencies)
    : CraneManagerBase(CurrencyType::Crane, dependencies.hirePrice, dependencies.popups, dependencies.animations),
      _storage(std::move(storage)),
      _dependencies(dependencies),
      _permanentCranes(std::clamp(_storage.Get("craneCount", 0), 0, MostCranes)) {
    const auto restore = [this](StorageDictionary stored) {
        return std::make_shared<TimingProcess>(std::move(stored), _dependencies.timing, false);
    };
    // Restored cranes get the same Expire routine as new ones, but no event tells of them.
    for (auto& crane : _storage.GetModels("temporaryCranes", restore)) {
        AddTemporaryCrane(std::move(crane));
    }
    _dependencies.notifications.RegisterNotificationProvider(*this);
}

StorageDictionary CraneManager::Serialize() {
    _storage.Set("craneCount", _permanentCranes);
    _storage.Set("temporaryCranes", _temporaryCranes);
    return _storage;
}

std::optional<ISpecialRewards::Spending> CraneManager::FindSpending(const Currency& held) const {
    const CurrencyType type = held.ToCurrencyType();
    if (type == CurrencyType::Crane || GetCraneTypeToHours(type) > 0) {
        return Spending{held};
    }
    return std::nullopt;
}

void CraneManager::EarnReward(const Currency& spent) {
    // The limit is applied in 64 bits before the cast, so a huge amount gives 1000 and can't wrap
    // round to a negative count.
    const int count = int(std::min<std::int64_t>(spent.GetValue(), MostCranes));
    if (spent.IsMatchingName(CurrencyType::Crane)) {
        AddCranes(count);
    } else {
        AddTemporaryCranes(count, spent.ToCurrencyType());
    }
}

void CraneManager::AddCranes(int count) {
    _permanentCranes += count;
    BuildCountChangedEvent.Raise();
    CraneCountChangedEvent.Raise(count);
}

void CraneManager::AddTemporaryCranes(int count, CurrencyType type) {
    // A type that lasts 12 hours gives 43200 seconds.
    const double seconds = GetCraneTypeToHours(type) * 3600.0;
    for (int i = 0; i < count; ++i) {
        AddTemporaryCrane(std::make_shared<TimingProcess>(_dependencies.timing, seconds, DeltaTimeType::Game, false));
    }
    BuildCountChangedEvent.Raise();
    TemporaryCraneCountChangedEvent.Raise(count, type);
}

void CraneManager::AddTemporaryCrane(std::shared_ptr<TimingProcess> crane) {
    // The list takes a copy of the pointer, because the routine needs the same one to find this
    // entry again.
    _temporaryCranes.push_back(crane);
    _dependencies.runner.StartRoutine(Expire(std::move(crane)));
}

engine::Routine CraneManager::Expire(std::shared_ptr<TimingProcess> crane) {
    // Nothing leaves before the next frame, so the loops that add cranes are done by then even if
    // a timer is over already.
    co_yield engine::NextFrame();
    co_yield crane;
    std::erase(_temporaryCranes, crane);
    BuildCountChangedEvent.Raise();
    TemporaryCraneCountChangedEvent.Raise(-1, CurrencyType::Crane12h);
}

int CraneManager::GetOccupiedPermanentCranes() const {
    return std::min(CountAtWork(false), _permanentCranes);
}

int CraneManager::GetOccupiedTemporaryCranes() const {
    return std::min(CountAtWork(true), GetTemporaryCranesCount());
}

std::vector<CurrencyType> CraneManager::GetUnoccupiedCranes() const {
    // With 2 permanent and 3 temporary cranes, of which 1 temporary is at work, this makes 2
    // entries of Crane12h, and the resize to 4 adds 2 of Crane. Neither size can be negative, as
    // the occupied counts are capped.
    std::vector<CurrencyType> cranes(std::size_t(GetTemporaryCranesCount() - GetOccupiedTemporaryCranes()),
                                     CurrencyType::Crane12h);
    cranes.resize(std::size_t(GetAvailableCraneCount()), CurrencyType::Crane);
    return cranes;
}

std::shared_ptr<PopupRequest> CraneManager::CreateQuestion(const Currency& price, CraneAvailableAction hire,
                                                           engine::Callback<> cancel) {
    return std::make_shared<CraneHireBuyPopupRequest>(price, std::move(hire), std::move(cancel));
}

void CraneManager::ShowCranesOverview() {
    _dependencies.popups.RequestInActiveSequence(std::make_shared<CranesOverviewPopupRequest>(
        *this, _dependencies.flags.cranesOverviewIAPEnabled, GameContext::Default));
}

// Only while the player doesn't make use of the temporary cranes.
std::vector<NotificationData> CraneManager::GetNotifications() {
    std::vector<NotificationData> reminders;
    // Work of permanent cranes counts here too. Without temporary cranes this is always true,
    // which keeps the minmax below from an empty list.
    if (GetOccupiedCraneCount() >= GetTemporaryCranesCount()) {
        return reminders;
    }
    const auto [next, last] = std::ranges::minmax(_temporaryCranes, {}, &TimingProcess::GetTimeLeft);
    // A crane of 43200 seconds with 18000 left is past its half, so its reminder comes in 16200
    // seconds, 1800 before it leaves.
    if (next->GetTimeLeft() < next->GetDuration() / 2 && next->GetTimeLeft() > ReminderSeconds) {
        reminders.push_back(CraneReminder(next->GetTimeLeft() - ReminderSeconds,
                                          Localization::Key("temporary_crane_notification_crane_expires_soon")));
    }
    // Worth saying only if at least one crane is still there when the reminder comes.
    if (last->GetTimeLeft() > ReminderSeconds) {
        reminders.push_back(
            CraneReminder(ReminderSeconds, Localization::Key("temporary_crane_notification_unused_crane")));
    }
    return reminders;
}

} // namespace vtl
