/*
 * Offers one store product for a limited time to a player who has been away long enough. The work
 * waits until the store knows the product; then a stored offer is restored or ended, and a new one
 * is started if none is left and the absence was long enough. Purchase and expiry both end in
 * Finish, which reports the event, drops the offer and stops the timer. The manager also supplies
 * the notification that calls an absent player back.
 */
#include "Model/Features/Offers/WelcomeBackOfferManager.h"

#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Analytics/Analytics.h"
#include "Model/Core/GameState/GameStats.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Features/Offers/OfferAnnouncer.h"
#include "Model/Services/Notifications/LocalNotificationManager.h"
#include "Model/Services/Store/IAPStore.h"

namespace vtl {

StorageDictionary WelcomeBackOffer::Serialize() const {
    StorageDictionary storage;
    storage.Set("GameProductName", gameProductName);
    // The store product isn't saved with the name and the end time, so Restore has to be given
    // one.
    endTime.Write(storage, "EndTime");
    return storage;
}

bool WelcomeBackOffer::CanBeShown() const {
    // The end time itself still counts as within the offer.
    return AntiCheatDateTime::GetUtcNow() <= endTime;
}

WelcomeBackOfferManager::WelcomeBackOfferManager(StorageDictionary storage,
                                                 const WelcomeBackOfferManagerProperties& properties,
                                                 const GameStats& stats, const OfferDependencies& dependencies)
    : TimedOfferManager(dependencies),
      _storage(std::move(storage)),
      _properties(properties),
      _stats(stats) {
    dependencies.notifications.RegisterNotificationProvider(*this);
    dependencies.store.PurchaseConsumedEvent.Subscribe(this, &WelcomeBackOfferManager::OnPurchaseConsumed);
    dependencies.store.InitializedEvent.Subscribe(this, &WelcomeBackOfferManager::BeginOnceProductIsThere);
    // The store may know the product already, in which case no event needs to come; otherwise the
    // subscription above tries again.
    BeginOnceProductIsThere();
}

StorageDictionary WelcomeBackOfferManager::Serialize() {
    if (_hasBegun) { // until then a stored offer stays as it is
        _storage.SetOrRemove("Offer", _offer);
    }
    return _storage;
}

void WelcomeBackOfferManager::BeginOnceProductIsThere() {
    const StoreProduct* product = GetDependencies().store.FindProduct(
        ProductsNamed(StoreProductCategory::WelcomeBackOffer, _properties.gameProductName));
    // This can be called both directly and by the store's event. Without the flag a second call
    // would restore the stored offer again, even one that has been bought since.
    if (_hasBegun || !product) {
        return;
    }
    _hasBegun = true;
    if (const auto stored = _storage.TryGetStorageDict("Offer")) {
        Restore(*stored, *product);
    }
    // Must follow Restore: an offer that still runs makes this return at once, while one that ran
    // out has been cleared and may be replaced straight away.
    TryActivate(*product);
}

void WelcomeBackOfferManager::Restore(const StorageDictionary& stored, const StoreProduct& product) {
    _offer = std::make_shared<WelcomeBackOffer>(
        WelcomeBackOffer{product, stored.Get("GameProductName", ""), Moment(stored, "EndTime")});
    if (_offer->CanBeShown()) {
        StartOffer();
    } else {
        // The offer ran out while the game was closed. It is set before this call because the
        // report of its expiry reads its product name.
        OnOfferExpired();
    }
}

void WelcomeBackOfferManager::TryActivate(const StoreProduct& product) {
    // With startOfferAfterInactivityHours at 72, an absence of 71 hours starts nothing and one of
    // 72 does.
    if (_offer || !_properties.enabled.GetValue() ||
        _stats.GetHoursSinceLastPlayed() < _properties.startOfferAfterInactivityHours) {
        return;
    }
    _offer = std::make_shared<WelcomeBackOffer>(WelcomeBackOffer{
        product, _properties.gameProductName, AntiCheatDateTime::GetUtcNow().AddHours(_properties.durationHours)});
    Report("welcome_back_offer_started");
    StartOffer();
}

void WelcomeBackOfferManager::AnnounceOffer() {
    GetDependencies().announcer.Greet({this, &WelcomeBackOfferManager::GreetPlayer});
}

// Before whatever else waits for the player.
void WelcomeBackOfferManager::GreetPlayer() {
    // The announcer calls back later, and the offer may have ended by then.
    if (HasOffer()) {
        const auto greeting = std::make_shared<PopupSequence>();
        greeting->AddRequest(CreatePopupRequest());
        GetDependencies().popups.RequestSequence(greeting, true);
    }
}

std::shared_ptr<PopupRequest> WelcomeBackOfferManager::CreatePopupRequest() {
    return std::make_shared<WelcomeBackOfferPopupRequest>(_offer, PopupDismissableType::BackButton);
}

void WelcomeBackOfferManager::OnPurchaseConsumed(const Purchase& purchase) {
    // Compares addresses, not names: the purchase must point to the very product object that the
    // offer refers to.
    if (_offer && purchase.product == &_offer->storeProduct) {
        Finish("welcome_back_offer_purchased");
    }
}

void WelcomeBackOfferManager::Finish(const std::string& analyticsEvent) {
    // Comes first because Report reads _offer, which is null after the next line.
    Report(analyticsEvent);
    _offer = nullptr;
    StopOffer();
}

void WelcomeBackOfferManager::Report(const std::string& analyticsEvent) const {
    Analytics::LogEvent(analyticsEvent, {{"game_product_name", _offer->gameProductName}});
}

std::vector<NotificationData> WelcomeBackOfferManager::GetNotifications() {
    if (!_properties.enabled.GetValue()) {
        return {};
    }
    // One hour beyond the threshold in TryActivate: with 72 hours there, the delay is 73 hours, or
    // 262800 seconds.
    const auto delay = engine::TimeSpan::FromHours(_properties.startOfferAfterInactivityHours + 1);
    return {{NotificationId::WelcomeBackOffer, NotificationChannelId::General, delay.GetTotalSeconds(),
             EmojiUtilities::PrependEmoji(Localization::Key("welcomeBackOfferNotification"),
                                          EmojiUtilities::Emoji::Present)}};
}

} // namespace vtl
