#pragma once

#include "Definitions/Store/StoreProductCategory.h"
#include "Engine/Base/Decimal.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Currencies/CurrencyEnums.h"
#include "Model/Services/LiveOps/LiveOpsEventQuery.h"

#include <map>
#include <memory>
#include <variant>

namespace vtl {

class StoreProduct;

// How features find their live events. All who ask the same question share one query, which lives as long as the game.
//
//     queries.GetQuery(LiveOpsEventType::Upgrade).GetActiveEvent<UpgradeSaleEvent>()
class LiveOpsEventQueryManager {
public:
    explicit LiveOpsEventQueryManager(LiveOpsEventsTimeline& timeline);

    LiveOpsEventQuery& GetQuery(LiveOpsEventType type);
    LiveOpsEventQuery& GetQuery(BuildingType type); // building sales of exactly this type
    // Sales of the store.
    LiveOpsEventQuery& GetQuery(CurrencyType currency);
    LiveOpsEventQuery& GetQuery(StoreProductCategory category);
    LiveOpsEventQuery& GetQuery(const StoreProduct* product); // the empty query for none
    LiveOpsEventQuery& GetEmptyQuery() { return _emptyQuery; }

    // These belong to the caller.
    std::unique_ptr<LiveOpsEventQuery> GetQuery(LiveOpsEventQuery::Predicate predicate) const;
    template <std::derived_from<LiveOpsEvent> T>
    std::unique_ptr<LiveOpsEventQuery> GetQuery() const {
        return GetQuery([](const LiveOpsEvent& event) { return dynamic_cast<const T*>(&event) != nullptr; });
    }

    engine::Decimal GetXPMultiplier(); // for every reward of experience

private:
    using Question =
        std::variant<LiveOpsEventType, BuildingType, CurrencyType, StoreProductCategory, const StoreProduct*>;

    LiveOpsEventQuery& GetShared(const Question& question, LiveOpsEventQuery::Predicate predicate);

    LiveOpsEventsTimeline& _timeline;
    std::map<Question, LiveOpsEventQuery> _queries;
    LiveOpsEventQuery _emptyQuery;
};

} // namespace vtl
