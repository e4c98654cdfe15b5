#pragma once

#include "Definitions/DeepLinks/DeepLinkProperties.h"
#include "Engine/Base/Enum.h"
#include "Engine/Base/Subscriber.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Routines/RestartableRoutine.h"

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>

namespace vtl {

class CraneIAPManager;
class GameStats;
class IAPStore;
class LiveOpsEvent;
class LiveOpsEventsTimeline;
class NoAdsManager;
class OfferAnnouncer;
class OneTimeDeepLinkOffer;
class PopupManager;
class PopupRequest;
class TreasureChestManager;

// Links name them by these names or by their numbers.
ENUM(DeepLinkingPopupType, EventIsland, LeaderboardEventIsland, GoldPassEventIsland, MissionEventIsland, Shop,
     Citypedia, BuildingPackSale, BuildingPackShop, NoAdsPass, BundleOffer, BuildingOffer, URBOffer, AdventCalendar,
     PresentsEvent, ChallengesEvent)

// Follows the links that lead into the game, as soon as the city is on the screen and no tutorial runs:
// "?code=WELCOME" brings a gift or a sale, once for each player, and "?popup=Shop" opens a popup.
class DeepLinkingManager : public IStorable, public engine::Subscriber {
public:
    struct Dependencies {
        const AllDeepLinkingProperties& codes;
        LiveOpsEventsTimeline& timeline;
        RoutineRunner& runner;
        const OfferAnnouncer& announcer;
        PopupManager& popups;
        GameStats& stats;
        IAPStore& store;
        TreasureChestManager& chests;
        const CraneIAPManager& craneProducts;
        const NoAdsManager& noAds;
        std::function<void(DeepLinkingPopupType)> tryOpenPopup;
        std::function<bool()> isCityInQuestion; // its gifts would go with it
    };

    DeepLinkingManager(StorageDictionary storage, Dependencies dependencies);
    StorageDictionary Serialize() override;
    void Release();

    // One that nobody knows waits, for as long as this game runs, for a live event that brings it.
    void TryRedeemCode(const std::string& code);
    void TryOpenDeeplinkPopup(DeepLinkingPopupType type) const;

private:
    // A code that is on the screen.
    struct Processing {
        std::shared_ptr<PopupRequest> request;
        std::shared_ptr<OneTimeDeepLinkOffer> offer; // null for a gift
    };

    void OnLinkAdded() { _followLinks.StartRoutine(false); }
    engine::Routine FollowLinks();
    void HandleLink(const std::string& url);
    void OnLiveOpsEventAdded(const std::shared_ptr<LiveOpsEvent>& event);

    const DeepLinkProperties* FindDefinition(const std::string& code) const;
    Processing Prepare(const std::string& code, const DeepLinkRewardProperties& gift);
    Processing Prepare(const std::string& code, const DeepLinkSaleTreasureChestProperties& sale);
    Processing Prepare(const std::string& code, const DeepLinkSaleCraneProperties& sale);
    Processing Prepare(const std::string& code, const DeepLinkSaleNoAdsProperties& sale);
    Processing Follow(const std::string& code, const std::shared_ptr<OneTimeDeepLinkOffer>& offer);
    void MarkRedeemed(const std::string& code);

    StorageDictionary _storage;
    Dependencies _dependencies;
    std::set<std::string> _pendingCodes, _redeemedCodes;
    std::map<std::string, Processing> _processingCodes;
    RestartableRoutine _followLinks;
};

} // namespace vtl
