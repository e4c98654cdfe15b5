/*
 * Defines what link sales have in common and three kinds of them: a treasure chest, a crane and a
 * no-ads product. The base class owns the code and the path from a purchase or a refusal to the
 * events, while a kind answers which product it sells and how its end is reported. An offer must
 * be held by a shared_ptr before it ends, because both ways of ending call shared_from_this().
 */
#pragma once

#include "Model/Features/OneTimeOffers/OneTimeOffer.h"
#include "Model/Services/Store/Purchase.h"

#include <memory>
#include <string>

namespace vtl {

class CraneIAPManager;
class GameStats;
class IAPStore;
class NoAdsManager;
class TreasureChest;

// A sale that a link has brought. It is never saved; the goods come with the product, as those of any purchase do.
class OneTimeDeepLinkOffer : public OneTimeOffer, public std::enable_shared_from_this<OneTimeDeepLinkOffer> {
public:
    OneTimeDeepLinkOffer(std::string code, IAPStore& store);

    engine::Event<> OfferPurchasedEvent; // then it stops

    virtual const StoreProduct* GetProduct() const = 0; // null if the store hasn't got it
    // The default needs the offer to be owned by a shared_ptr already, so it can't be called from
    // a constructor.
    virtual std::shared_ptr<PopupRequest> GetPopupRequest();
    void IgnoreOffer() final;

protected:
    const std::string& GetCode() const { return _code; }
    void LogIgnored(const std::string& offerName) const;

private:
    virtual void ReportIgnored() const = 0;
    // Stays empty for a kind that has nothing of its own to count, as with DeepLinkNoAdsOffer.
    virtual void ReportPurchased(const StoreProduct& product) const {}
    void OnIAPPerformed(const Purchase& purchase);

    std::string _code;
};

class DeepLinkOneTimeOfferTreasureChest final : public OneTimeDeepLinkOffer {
public:
    DeepLinkOneTimeOfferTreasureChest(std::string code, IAPStore& store, TreasureChest& chest, GameStats& stats)
        : OneTimeDeepLinkOffer(std::move(code), store),
          _chest(chest),
          _stats(stats) {}

    TreasureChest& GetTreasureChest() const { return _chest; }
    const StoreProduct* GetProduct() const override;

private:
    void ReportIgnored() const override;
    void ReportPurchased(const StoreProduct& product) const override;

    // Held by reference, so the chest and the statistics have to outlive the offer.
    TreasureChest& _chest;
    GameStats& _stats;
};

class DeepLinkOneTimeOfferCrane final : public OneTimeDeepLinkOffer {
public:
    DeepLinkOneTimeOfferCrane(std::string code, IAPStore& store, std::string productName,
                              const CraneIAPManager& products, GameStats& stats)
        : OneTimeDeepLinkOffer(std::move(code), store),
          _productName(std::move(productName)),
          _products(products),
          _stats(stats) {}

    const StoreProduct* GetProduct() const override;
    const StoreProduct* GetLowestValueProduct() const; // with the usual price

private:
    void ReportIgnored() const override;
    void ReportPurchased(const StoreProduct& product) const override;

    // The name is kept instead of the product, which is looked up anew at each call and may be
    // null at one call and found at a later one.
    std::string _productName;
    const CraneIAPManager& _products;
    GameStats& _stats;
};

class DeepLinkNoAdsOffer final : public OneTimeDeepLinkOffer {
public:
    DeepLinkNoAdsOffer(std::string code, IAPStore& store, std::string productName, const NoAdsManager& noAds)
        : OneTimeDeepLinkOffer(std::move(code), store),
          _productName(std::move(productName)),
          _noAds(noAds) {}

    const StoreProduct* GetProduct() const override;
    std::shared_ptr<PopupRequest> GetPopupRequest() override;

private:
    void ReportIgnored() const override;

    std::string _productName;
    const NoAdsManager& _noAds;
};

} // namespace vtl
