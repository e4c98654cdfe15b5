/*
 * Checks whether a popup for another game is due, requests it and keeps the time of the last one.
 * The caller asks CanShowPopup first, then TryShowCrossPromo, and reports with ShowedPromo once
 * the popup was shown. These steps don't call one another, so the order is up to the caller.
 */
#include "Model/Features/Outreach/CrossPromoPopupScheduler.h"

#include "Definitions/Outreach/OutreachProperties.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/Time/AntiCheatDateTime.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/CrossPromo/CrossPromo.h"
#include "Model/Services/NoAds/NoAdsManager.h"
#include "Model/World/Islands/Island.h"
#include "Model/World/Map/OverworldManager.h"

#include <utility>

namespace vtl {

// With nothing stored, the last popup is dated one full pause back, so a new player has no pause
// to wait out; the other conditions still apply.
CrossPromoPopupScheduler::CrossPromoPopupScheduler(StorageDictionary storage, const Dependencies& dependencies)
    : _storage(std::move(storage)),
      _dependencies(dependencies),
      _lastPromoPopupDay(_storage, "LastPromoPopupKey",
                         AntiCheatDateTime::GetUtcNow().AddSeconds(-dependencies.properties.timeBetweenPopupSeconds)) {}

StorageDictionary CrossPromoPopupScheduler::Serialize() {
    _lastPromoPopupDay.Write(_storage, "LastPromoPopupKey");
    return _storage;
}

double CrossPromoPopupScheduler::GetTimeToNextPopup() const {
    // With a pause of 3600 seconds, 1000 seconds after the last popup this gives 2600, and after
    // 4000 seconds it gives -400.
    return _dependencies.properties.timeBetweenPopupSeconds - _lastPromoPopupDay.GetSecondsSince();
}

bool CrossPromoPopupScheduler::CanShowPopup(double secondsSinceSceneLoad) const {
    const CrossPromoProperties& rules = _dependencies.properties;
    // The cast gives null if there is no current island or if it is of another type, and both
    // count as not at home.
    const bool isAtHome = dynamic_cast<const Island*>(_dependencies.overworld.GetCurrentIsland()) != nullptr;
    return rules.interstitialAdsEnabled && !_dependencies.noAds.HasNoAdsPass() &&
           _dependencies.xpLevel.GetLevel() >= rules.minimumLevel && isAtHome && GetTimeToNextPopup() <= 0 &&
           secondsSinceSceneLoad >= rules.timeSinceLevelLoadSeconds && !_dependencies.tutorials.HasActiveTutorial() &&
           !_dependencies.popups.IsPopupRequested<CrossPromoPopupRequest>();
}

bool CrossPromoPopupScheduler::TryShowCrossPromo() {
    auto ad = _dependencies.crossPromo.GetInterstitial();
    auto sprite = ad ? ad->TryLoadSprite() : nullptr;
    // Without an ad or its picture nothing is requested, and as the pause isn't touched, a later
    // call may try again.
    if (!sprite) {
        return false;
    }
    _dependencies.popups.RequestSinglePopup(std::make_shared<CrossPromoPopupRequest>(std::move(ad), std::move(sprite)));
    return true;
}

void CrossPromoPopupScheduler::ShowedPromo() {
    // Kept apart from the request, so a popup that is requested but not shown doesn't use up the
    // pause.
    _lastPromoPopupDay = AntiCheatDateTime::GetUtcNow();
}

} // namespace vtl
