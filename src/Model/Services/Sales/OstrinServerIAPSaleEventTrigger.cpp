/*
 * Starts a sale of cash or gold packs from two properties in the web service's answers, one naming
 * the currencies and one giving the duration in seconds. It tries once on construction and again
 * after each completed pull request. An attempt gives up early if the balance doesn't allow this
 * source, if such a sale is active, or if the announced one is over. Otherwise the sale joins the
 * other live events under the id reserved for this server.
 */
#include "Model/Services/Sales/OstrinServerIAPSaleEventTrigger.h"

#include "Definitions/Store/MultiCurrencyIAPSaleEventTriggerProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Base/Text.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Services/GameServer/WebService.h"
#include "Model/Services/LiveOps/LiveOps.h"
#include "Model/Services/Sales/IAPSaleEvents.h"

namespace vtl {
namespace {

// "cash,gold" gives CashAndGold. An unknown piece is logged and skipped, so the others still
// count; if nothing is known the result is None and no sale starts.
SaleIAPType ParseSaleType(std::string_view text) {
    auto type = SaleIAPType::None;
    for (const auto piece : engine::Split(text, ',')) {
        if (piece == "cash") {
            type |= SaleIAPType::Cash;
        } else if (piece == "gold") {
            type |= SaleIAPType::Gold;
        } else {
            engine::Log::Warning("Unknown sale type: {}", piece);
        }
    }
    return type;
}

// Counted from the answer, so that an old one in the save doesn't start its sale again.
std::optional<engine::DateTime> FindSaleEnd(const WebService& webService) {
    const std::string* text = webService.FindProperty("saleseconds");
    const double seconds = text ? engine::ParseDouble(*text, engine::Exponent::Allowed).value_or(0) : 0;
    const auto answered = webService.GetLastResponseTime();
    const double secondsToTheEndOfTime = (engine::DateTime(9999, 1, 1) - answered).GetTotalSeconds();
    // Zero, negative and unreadable durations give no end, and the upper bound keeps AddSeconds
    // within the range of dates. An answer from 12:00 with 3600 seconds ends at 13:00, even if it
    // is read at 12:30.
    return seconds > 0 && seconds < secondsToTheEndOfTime ? std::optional(answered.AddSeconds(seconds)) : std::nullopt;
}

} // namespace

OstrinServerIAPSaleEventTrigger::OstrinServerIAPSaleEventTrigger(WebService& webService, LiveOps& liveOps,
                                                                 const LiveOpsEventDependencies& dependencies)
    : _webService(webService),
      _liveOps(liveOps),
      _dependencies(dependencies) {
    // Later answers come through here, while the direct call below uses properties that are
    // already present. The services and dependencies are held by reference and must outlive this
    // object.
    webService.PullRequestCompletedEvent.Subscribe(this, [this](const PropertyLines&) { TryStartSale(); });
    TryStartSale();
}

void OstrinServerIAPSaleEventTrigger::TryStartSale() {
    if (!_dependencies.multiCurrencyIAPSaleEventTriggerProperties.Allows(SaleSource::OstrinServer) ||
        _liveOps.GetLiveOpsEventQueryManager().GetQuery(LiveOpsEventType::MultiCurrencyIAP).GetActiveEvent()) {
        return;
    }
    const auto now = AntiCheatDateTime::GetUtcNow();
    const std::string* typeText = _webService.FindProperty("saletype");
    const auto end = FindSaleEnd(_webService);
    if (!typeText || typeText->empty() || !end || *end <= now) {
        return;
    }
    if (const auto type = ParseSaleType(*typeText); type != SaleIAPType::None) {
        // The id matters beyond naming the event: MultiCurrencyIAPSaleEvent::IsValid recognizes
        // the source by it.
        const LiveOpsEventSchedule schedule{MultiCurrencyIAPSaleEvent::OstrinServerSaleEventId, now, *end};
        _liveOps.GetLiveOpsEventsManager().AddLiveOpsEvent(
            std::make_shared<MultiCurrencyIAPSaleEvent>(schedule, _dependencies, type), true);
    }
}

} // namespace vtl
