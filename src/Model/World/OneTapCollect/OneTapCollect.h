#pragma once

#include "Engine/Base/TimeSpan.h"
#include "Foundation/Currencies/Currencies.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/XPLevel/XPLevelRequirement.h"

#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace vtl {

class AnyBuilding;
class Balance;
class BuildableIsland;
class PopupManager;
class RewardedAdsManager;
struct OneTapCollectProperties;

struct OneTapCollectDependencies {
    const OneTapCollectProperties& properties;
    RewardedAdsManager& rewardedAds;
    PopupManager& popups;
    Balance& balance;
    XPLevel& xpLevel;
};

// Gathers the cash that waits in all buildings of an island, and whatever comes with it, for a price or for a video.
class OneTapCollect : public engine::Subscriber, public IStorable {
public:
    using Collected = std::vector<std::pair<Currencies, AnyBuilding*>>;

    OneTapCollect(StorageDictionary storage, const OneTapCollectDependencies& dependencies, BuildableIsland& island);
    StorageDictionary Serialize() override;

    engine::Event<> GainUpdatedEvent;
    engine::Event<const Collected&> CurrencyVisualisationEvent; // for the eyes and ears only: it is paid already

    Currencies GetGain() const; // what a collection would bring now
    const Currency& GetCost() const;
    RewardedAdsManager& GetRewardedAdsManager() const { return _dependencies.rewardedAds; }

    bool IsEnabled() const;
    bool HasProfit() const;
    bool AreConditionsMet() const { return IsEnabled() && !_isOnCooldown && HasProfit(); }

    // An island offers it from the first time that the player has been away long enough.
    void UpdateCooldown(engine::TimeSpan timeSinceLastOpen);

    void TryShow();
    void GreetPlayer(); // the same, unasked: once after each such absence
    bool TryPurchase(); // whether it is done; it may still come if the player has to get the money first
    bool TryWatchAd();  // whether it is under way

private:
    void Follow(AnyBuilding& building);
    void OnProfitChanged();
    void OnProfitCollected();
    void Collect();

    StorageDictionary _storage;
    const OneTapCollectDependencies& _dependencies;
    BuildableIsland& _island;
    XPLevelRequirement _levelRequirement;
    bool _isOnCooldown;
    bool _hasPlayerBeenAway = false;
    bool _isCollecting = false;
    std::shared_ptr<PopupRequest> _greeting;  // until the player empties a till
    std::optional<Currencies> _announcedGain; // none while nobody listens
};

class OneTapCollectPopupRequest : public PopupRequest {
public:
    explicit OneTapCollectPopupRequest(OneTapCollect& collect) : _collect(collect) {}

    OneTapCollect& GetOneTapCollect() const { return _collect; }
    bool IsValid() const override { return _collect.AreConditionsMet(); }
    bool IsStillValid() const override { return true; } // adds up no tills in every frame
    bool OffersVideo() const override { return true; }

private:
    OneTapCollect& _collect;
};

} // namespace vtl
