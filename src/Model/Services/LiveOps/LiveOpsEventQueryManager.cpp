/*
 * Hands out queries over the timeline, one for each distinct question, and creates them when first
 * asked for. The overloads differ only in the test they pass to GetShared, where the question
 * serves as key. Queries for a free predicate aren't shared but go to the caller.
 */
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"

#include "Model/Services/Sales/BuildingSaleEvent.h"
#include "Model/Services/Sales/ExtraXPEvent.h"
#include "Model/Services/Sales/IAPSaleEvents.h"

namespace vtl {
namespace {

// Events of another class fail before the test runs, so a test may rely on the members of T.
template <class T, class Test>
LiveOpsEventQuery::Predicate EventsOfClass(Test test) {
    return [test](const LiveOpsEvent& event) {
        const T* typed = dynamic_cast<const T*>(&event);
        return typed && test(*typed);
    };
}

} // namespace

// Its test rejects everything, so this query never tracks or activates an event.
LiveOpsEventQueryManager::LiveOpsEventQueryManager(LiveOpsEventsTimeline& timeline)
    : _timeline(timeline),
      _emptyQuery(timeline, [](const LiveOpsEvent&) { return false; }) {}

LiveOpsEventQuery& LiveOpsEventQueryManager::GetQuery(LiveOpsEventType type) {
    return GetShared(type, [type](const LiveOpsEvent& event) { return event.GetLiveOpsEventType() == type; });
}

LiveOpsEventQuery& LiveOpsEventQueryManager::GetQuery(BuildingType type) {
    const auto test = [type](const BuildingSaleEvent& sale) { return sale.GetActiveBuildingType() == type; };
    return GetShared(type, EventsOfClass<BuildingSaleEvent>(test));
}

LiveOpsEventQuery& LiveOpsEventQueryManager::GetQuery(CurrencyType currency) {
    const auto test = [currency](const IAPSaleEventBase& sale) { return sale.IsRelevantForCurrency(currency); };
    return GetShared(currency, EventsOfClass<IAPSaleEventBase>(test));
}

LiveOpsEventQuery& LiveOpsEventQueryManager::GetQuery(StoreProductCategory category) {
    const auto test = [category](const IAPSaleEventBase& sale) { return sale.IsRelevantForCategory(category); };
    return GetShared(category, EventsOfClass<IAPSaleEventBase>(test));
}

LiveOpsEventQuery& LiveOpsEventQueryManager::GetQuery(const StoreProduct* product) {
    // Dereferences the product whenever an event is tested, so the product must outlive the shared
    // query. For null this test is never handed to a query.
    const auto test = [product](const IAPSaleEventBase& sale) { return sale.IsRelevantForStoreProduct(*product); };
    return product ? GetShared(product, EventsOfClass<IAPSaleEventBase>(test)) : _emptyQuery;
}

std::unique_ptr<LiveOpsEventQuery> LiveOpsEventQueryManager::GetQuery(LiveOpsEventQuery::Predicate predicate) const {
    return std::make_unique<LiveOpsEventQuery>(_timeline, std::move(predicate));
}

// The predicate is used only when the question is new, so equal questions must always come with
// equivalent tests. The variant also compares which type it holds, so a BuildingType and a
// CurrencyType of the same number stay apart. Map nodes don't move, which keeps returned
// references valid as more queries are added.
LiveOpsEventQuery& LiveOpsEventQueryManager::GetShared(const Question& question,
                                                       LiveOpsEventQuery::Predicate predicate) {
    return _queries.try_emplace(question, _timeline, std::move(predicate)).first->second;
}

engine::Decimal LiveOpsEventQueryManager::GetXPMultiplier() {
    const auto event = GetQuery(LiveOpsEventType::ExtraXP).GetActiveEvent<ExtraXPEvent>();
    // Without an active event the factor is 1, which leaves a reward as it is.
    return event ? event->GetMultiplier() : 1;
}

} // namespace vtl
