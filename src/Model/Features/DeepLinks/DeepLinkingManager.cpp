/*
 * Turns incoming links into popups and keeps track of which codes the player has used. A new link,
 * a live event of the deep link type or a change in such an event's state starts one routine,
 * which waits for a free screen, retries the waiting codes and then handles the new links. A code
 * moves through three collections: pending while no definition is known, processing once its popup
 * is requested, redeemed when the gift is collected or the product bought. Just the redeemed ones
 * are saved. Offers report back through their events, gifts through the popup's callback.
 */
#include "Model/Features/DeepLinks/DeepLinkingManager.h"

#include "Engine/Base/Log.h"
#include "Engine/Scene/Waits.h"
#include "Foundation/Localizations/Localization.h"
#include "Foundation/Utilities/URLBuilder.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/Device/IncomingLinks.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Rewards/ReceiveRewardPopupRequest.h"
#include "Model/Economy/Chests/TreasureChestManager.h"
#include "Model/Features/DeepLinks/DeepLinkLiveOpsEvent.h"
#include "Model/Features/DeepLinks/DeepLinkOffers.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/LiveOps/LiveOpsEventsTimeline.h"

#include <utility>

namespace vtl {
namespace {

std::shared_ptr<PopupRequest> CreateAlreadyRedeemedPopup() {
    using Localization::Key;
    auto request = std::make_shared<GenericPopupRequest>("deeplink_already_redeemed");
    request->SetHeaderStyle(PopupHeaderStyleType::Square_Orange)
        .SetTexts(Key("download_manager_notice"), Key("quorvel.redeem_giftcode.social_code_already_used_giftcode"))
        .SetIcon(IIconSettings::Sprite(UISpriteType::Alert))
        .SetLeftOkButton();
    return request;
}

} // namespace

DeepLinkingManager::DeepLinkingManager(StorageDictionary storage, Dependencies dependencies)
    : _storage(std::move(storage)),
      _dependencies(std::move(dependencies)),
      _followLinks(_dependencies.runner, [this] { return FollowLinks(); }) {
    const auto redeemed = _storage.GetList<std::string>("RedeemedCodes");
    _redeemedCodes.insert(redeemed.begin(), redeemed.end());
    // The added event tells just of later arrivals, so those already on the timeline are passed on
    // here.
    for (const auto& event : _dependencies.timeline.GetLiveOpsEvents()) {
        OnLiveOpsEventAdded(event);
    }
    _dependencies.timeline.LiveOpsEventAddedEvent.Subscribe(this, &DeepLinkingManager::OnLiveOpsEventAdded);
    IncomingLinks::Get().LinkAddedEvent.Subscribe(this, &DeepLinkingManager::OnLinkAdded);
    // Picks up links that came in before the subscription above.
    OnLinkAdded();
}

StorageDictionary DeepLinkingManager::Serialize() {
    _storage.Set("RedeemedCodes", _redeemedCodes);
    return _storage;
}

void DeepLinkingManager::Release() {
    EndLife();
    _processingCodes.clear();
}

// Also looks again at the codes that wait.
engine::Routine DeepLinkingManager::FollowLinks() {
    // At least one frame passes before anything is handled, so no popup is requested from within
    // the constructor or from within the event that started the routine.
    do {
        co_yield engine::NextFrame();
    } while (!_dependencies.announcer.IsScreenFree() || _dependencies.isCityInQuestion());
    // Goes through a copy, because TryRedeemCode erases from _pendingCodes and would invalidate
    // the iterator of the loop.
    for (const std::string& code : std::set(_pendingCodes)) {
        // Codes that are still unknown are skipped here; TryRedeemCode would log a warning for
        // them on each run.
        if (FindDefinition(code)) {
            TryRedeemCode(code);
        }
    }
    // Taken after the wait, with no yield before they are handled, so a restart during the wait
    // leaves the links where they are. Coming after the retry keeps a new unknown code from being
    // tried twice in one run.
    for (const std::string& url : IncomingLinks::Get().TakeAll()) {
        HandleLink(url);
    }
}

void DeepLinkingManager::HandleLink(const std::string& url) {
    const auto query = ParseUrlParameters(url);
    // A code takes precedence: "?code=WELCOME&popup=Shop" redeems the code and opens no shop.
    if (query.Contains("code")) {
        TryRedeemCode(query.Get("code"));
    } else if (!query.Contains("popup")) {
        engine::Log::Warning("[DeepLinkingManager] Deep link did not contain the expected key");
    } else if (const auto type = engine::TryParseEnum<DeepLinkingPopupType>(query.Get("popup"))) {
        TryOpenDeeplinkPopup(*type);
    } else {
        engine::Log::Warning("[DeepLinkingManager] Unable to parse '{}' to a valid DeepLinkingPopupType.",
                             query.Get("popup"));
    }
}

void DeepLinkingManager::OnLiveOpsEventAdded(const std::shared_ptr<LiveOpsEvent>& event) {
    if (event->GetLiveOpsEventType() == LiveOpsEventType::DeepLink) {
        // FindDefinition counts active events only, so a waiting code can become known through a
        // change of state as well as through a new event.
        event->StateChangedEvent.Subscribe(this, [this](LiveOpsEvent&, LiveOpsEventState) { OnLinkAdded(); });
        OnLinkAdded();
    }
}

void DeepLinkingManager::TryOpenDeeplinkPopup(DeepLinkingPopupType type) const {
    // A number in a link can parse without naming a popup, so the value is checked again before it
    // reaches the callback.
    if (engine::IsDefined(type)) {
        _dependencies.tryOpenPopup(type);
    } else {
        engine::Log::Warning("[DeepLinkingPopups] No valid implementation for DeepLinkingPopupType '{}'.", int(type));
    }
}

void DeepLinkingManager::TryRedeemCode(const std::string& code) {
    PopupManager& popups = _dependencies.popups;
    // A popup that the game has closed by itself holds no code back.
    if (_processingCodes.contains(code) && popups.IsPopupRequested(_processingCodes.at(code).request)) {
        engine::Log::Warning("[DeepLinkingManager] Deep link code is already being processed");
        return;
    }
    const DeepLinkProperties* definition = FindDefinition(code);
    // This comes before the check for redeemed codes, so a used code whose event has ended waits
    // like an unknown one and brings no notice.
    if (!definition) {
        _pendingCodes.insert(code);
        engine::Log::Warning("[DeepLinkingManager] The code could not be recognized and was added as a pending code.");
        return;
    }
    _pendingCodes.erase(code);
    if (_redeemedCodes.contains(code)) {
        popups.RequestSinglePopup(CreateAlreadyRedeemedPopup());
        engine::Log::Warning("[DeepLinkingManager] Deep link code was already redeemed");
        return;
    }
    // The type held in content picks the Prepare overload. An entry left over from a popup that is
    // gone is replaced.
    _processingCodes[code] =
        std::visit([&](const auto& content) { return Prepare(code, content); }, definition->content);
    popups.RequestSinglePopup(_processingCodes[code].request);
}

const DeepLinkProperties* DeepLinkingManager::FindDefinition(const std::string& code) const {
    const DeepLinkProperties* found = _dependencies.codes.Find(code);
    // The codes in the dependencies win over those of events, and among active events the first on
    // the timeline that has the code wins.
    for (const auto& event : _dependencies.timeline.GetLiveOpsEvents()) {
        const auto* withCodes = dynamic_cast<const DeepLinkLiveOpsEvent*>(event.get());
        if (!found && withCodes && withCodes->IsActive() && withCodes->GetProperties()) {
            found = withCodes->GetProperties()->Find(code);
        }
    }
    return found;
}

auto DeepLinkingManager::Prepare(const std::string& code, const DeepLinkRewardProperties& gift) -> Processing {
    const RewardEarnParameters parameters{.buildingObtainSource = BuildingObtainSource::DeepLink,
                                          .currenciesEarnedReason = CurrenciesEarnedReason::DeepLink};
    // The code counts as used when the reward is collected, not when the popup is shown. The entry
    // isn't erased then; a later TryRedeemCode gets past it once its popup is no longer requested.
    const engine::Callback<const Reward&> onCollect(this, [this, code](const Reward&) { MarkRedeemed(code); });
    return {
        std::make_shared<ReceiveRewardPopupRequest>(gift.CreateReward(), parameters, onCollect, GameContext::Default)};
}

auto DeepLinkingManager::Prepare(const std::string& code, const DeepLinkSaleTreasureChestProperties& sale)
    -> Processing {
    TreasureChest& chest = _dependencies.chests.GetTreasureChest(sale.treasureChestType);
    return Follow(code, std::make_shared<DeepLinkOneTimeOfferTreasureChest>(code, _dependencies.store, chest,
                                                                            _dependencies.stats));
}

auto DeepLinkingManager::Prepare(const std::string& code, const DeepLinkSaleCraneProperties& sale) -> Processing {
    return Follow(code, std::make_shared<DeepLinkOneTimeOfferCrane>(code, _dependencies.store, sale.iap,
                                                                    _dependencies.craneProducts, _dependencies.stats));
}

auto DeepLinkingManager::Prepare(const std::string& code, const DeepLinkSaleNoAdsProperties& sale) -> Processing {
    return Follow(code, std::make_shared<DeepLinkNoAdsOffer>(code, _dependencies.store, sale.gameProductName,
                                                             _dependencies.noAds));
}

auto DeepLinkingManager::Follow(const std::string& code, const std::shared_ptr<OneTimeDeepLinkOffer>& offer)
    -> Processing {
    // An ignored offer raises just the second event, so its code stays unused and can bring the
    // sale again. The code is captured by value, since the handlers outlive the reference.
    offer->OfferPurchasedEvent.Subscribe(this, [this, code] { MarkRedeemed(code); });
    offer->OfferStoppedEvent.Subscribe(this, [this, code] { _processingCodes.erase(code); });
    return {offer->GetPopupRequest(), offer};
}

void DeepLinkingManager::MarkRedeemed(const std::string& code) {
    // insert().second is true just for a code that wasn't in the set yet, so the claim is logged
    // once for each code.
    if (_redeemedCodes.insert(code).second) {
        Analytics::LogEvent("deep_link_reward_claimed", {{"deep_link_identifier", code}});
    }
}

} // namespace vtl
