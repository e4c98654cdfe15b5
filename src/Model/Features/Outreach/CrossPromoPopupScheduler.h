#pragma once

#include "Engine/Base/DateTime.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Popups/PopupRequest.h"
#include "Model/Core/Time/Moment.h"
#include "Model/Services/CrossPromo/CrossPromoAd.h"

#include <memory>

namespace vtl {

class CrossPromo;
class NoAdsManager;
class OverworldManager;
class PopupManager;
class TutorialIntermediary;
class XPLevel;
struct CrossPromoProperties;

struct CrossPromoPopupRequest : PopupRequest {
    CrossPromoPopupRequest(std::shared_ptr<promo::CrossPromoAd> ad, std::shared_ptr<const engine::Sprite> picture)
        : crossPromoAd(std::move(ad)),
          sprite(std::move(picture)) {}

    std::shared_ptr<promo::CrossPromoAd> crossPromoAd;
    std::shared_ptr<const engine::Sprite> sprite;
};

// Decides whether a popup may tell of another game: on the player's own islands, with long pauses, and never to owners
// of the pass without ads.
class CrossPromoPopupScheduler : public IStorable {
public:
    struct Dependencies {
        const CrossPromoProperties& properties;
        const OverworldManager& overworld;
        const XPLevel& xpLevel;
        const TutorialIntermediary& tutorials;
        const NoAdsManager& noAds;
        CrossPromo& crossPromo;
        PopupManager& popups;
    };

    CrossPromoPopupScheduler(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    double GetTimeToNextPopup() const; // in seconds; not positive once it is due
    bool CanShowPopup(double secondsSinceSceneLoad) const;
    bool TryShowCrossPromo(); // false if there is nothing to show
    void ShowedPromo();       // begins the pause

private:
    StorageDictionary _storage;
    Dependencies _dependencies;
    Moment _lastPromoPopupDay;
};

} // namespace vtl
