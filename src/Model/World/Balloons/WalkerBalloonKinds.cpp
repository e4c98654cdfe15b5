/*
 * Defines what the kinds of balloon do when tapped and builds the one asked for. Gifts draw an
 * amount and pay it into the balance; hints open a popup that leads to the shop or to a home, or
 * pass on what the advisor says. Some kinds add a condition of their own to the cooldowns in
 * IsAvailable. OnCollected runs inside Collect, which ends the balloon right after, so what a
 * popup does later must not lean on the balloon.
 */
#include "Model/World/Balloons/WalkerBalloonKinds.h"

#include "Definitions/Economy/MultiplierProperties.h"
#include "Engine/Base/Log.h"
#include "Foundation/Collections/Queries.h"
#include "Foundation/Collections/RandomProvider.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Balance/Balance.h"
#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Popups/GenericPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Model/Services/LiveOps/LiveOpsEventQueryManager.h"
#include "Model/World/Advisor/CityAdvisor.h"
#include "Model/World/Balloons/PresentWalkerBalloonWaveController.h"
#include "Model/World/Buildings/BuildingIcons.h"
#include "Model/World/Buildings/BuildingPopupRequest.h"
#include "Model/World/Buildings/ResidentialBuilding.h"
#include "Model/World/Camera/IslandCameraOperator.h"
#include "Model/World/Islands/BaseIsland.h"
#include "Model/World/Islands/IslandState.h"

#include <algorithm>

namespace vtl {

namespace {

// Gifts

class GiftWalkerBalloon : public WalkerBalloon {
public:
    using WalkerBalloon::WalkerBalloon;

protected:
    // Grows with every ten levels of the player.
    int DrawForLevel(int least, int beyondMost) const {
        // Whole division: levels below 20 give 1 and level 27 gives 2, so that 20 and 50 become 40
        // to 99.
        const int factor = std::max(GetDependencies().xpLevel.GetLevel() / 10, 1);
        return EngineRandomProvider::GetInstance().Range(least * factor, beyondMost * factor);
    }

    int DrawAmount() const {
        // The 1 makes maxAmount itself possible, as Range leaves out its upper bound.
        return EngineRandomProvider::GetInstance().Range(GetProperties().minAmount, GetProperties().maxAmount + 1);
    }

    // The currency must come with the multiplier already worked in. Here the multiplier just
    // shapes the flying icons and is told to the listeners.
    void Give(const Currency& currency, const engine::Decimal& multiplier = 1) {
        auto flying = FlyingCurrenciesData::WithIcons(multiplier.Round().ToInt32(), multiplier);
        flying.earnSource = this;
        GetDependencies().balance.EarnCurrencies(currency, CurrenciesEarnedReason::WalkerBalloon, GameContext::Default,
                                                 flying);
        CurrenciesCollectedEvent.Raise(currency, multiplier);
    }
};

class CashWalkerBalloon : public GiftWalkerBalloon {
public:
    using GiftWalkerBalloon::GiftWalkerBalloon;

protected:
    void OnCollected() override { Give(Currency::CashCurrency(DrawForLevel(20, 50))); }
};

class SilverKeyWalkerBalloon : public GiftWalkerBalloon {
public:
    using GiftWalkerBalloon::GiftWalkerBalloon;

protected:
    void OnCollected() override { Give(Currency::SilverKeyCurrency(DrawAmount())); }
};

class XPWalkerBalloon : public GiftWalkerBalloon {
public:
    using GiftWalkerBalloon::GiftWalkerBalloon;

    bool IsAvailable() const override {
        return WalkerBalloon::IsAvailable() && !GetDependencies().xpLevel.HasReachedMaxLevel();
    }

protected:
    void OnCollected() override {
        const engine::Decimal multiplier = GetDependencies().liveOps.GetXPMultiplier();
        const Currency drawn = Currency::XPCurrency(DrawForLevel(GetProperties().minAmount, GetProperties().maxAmount));
        // The multiplier of the live event is applied first, then the one for XP from the
        // properties. A draw of 10 with a multiplier of 2 goes in as 20, and Give is told the 2
        // alone, without what MultiplyProperty does.
        Give(GetDependencies().properties.multipliers.MultiplyProperty(drawn * multiplier, MultiplierType::XP),
             multiplier);
    }
};

class PresentWalkerBalloon : public GiftWalkerBalloon {
public:
    using GiftWalkerBalloon::GiftWalkerBalloon;

    bool IsAvailable() const override {
        // Whether the wave has presents left is for the spawner to ask; here a running event is
        // enough.
        return WalkerBalloon::IsAvailable() && GetDependencies().presentWaves.IsEventRunning();
    }

protected:
    void OnCollected() override {
        // Given before it is counted: the count may fill the wave, and PresentsGoneEvent then
        // expires the presents still out, this one included.
        Give(Currency::PresentCurrency(DrawAmount()));
        GetDependencies().presentWaves.PresentCollected();
    }
};

// Hints

// Of this moment: the city may have changed since the balloon came.
void ShowAdvice(const CityAdvisor& advisor) {
    // If there is no advice by now, the tap shows nothing.
    if (const auto advice = advisor.GenerateAdvice()) {
        advice->ShowAdvice();
    }
}

void ShowHint(PopupManager& popups, std::string screenName, LocalizedString text, IIconSettings::Icon icon,
              engine::Callback<> onOk) {
    const auto request = CreateAdvisorPopup(std::move(screenName), std::move(text));
    AddPerhapsLaterButton(request->SetLeftOkButton(std::move(onOk)).SetIcon(std::move(icon)));
    popups.RequestSinglePopup(request);
}

// What is said when one figure of the city lags behind another.
struct ShopHint {
    int (ICityStats::*wanted)() const;
    int (ICityStats::*given)() const;
    const char* screenName;
    BuildingProperty icon;
    BuildingType type;
};

// More housing than happiness calls for community buildings.
constexpr ShopHint CommunityHint{&ICityStats::GetHousing, &ICityStats::GetHappiness, "community_walker_balloon",
                                 BuildingProperty::Happiness, BuildingType::Community};
// More jobs than housing calls for homes.
constexpr ShopHint ResidentialHint{&ICityStats::GetJobs, &ICityStats::GetHousing, "residential_walker_balloon",
                                   BuildingProperty::People, BuildingType::Residential};
// More people than jobs calls for commercial buildings.
constexpr ShopHint UnemployedHint{&ICityStats::GetPopulation, &ICityStats::GetJobs, "unemployed_walker_balloon",
                                  BuildingProperty::Employees, BuildingType::Commercial};

// Leads to the shop while a lack in the city is too large and a building against it can be had.
// Three kinds share this class and differ in their ShopHint and text.
class ShopHintWalkerBalloon : public WalkerBalloon {
public:
    // A lack of 4 is let pass, one of 5 isn't: with housing at 30, the community hint is silent at
    // happiness 26 and speaks at 25.
    static constexpr int ToleratedLack = 4;

    ShopHintWalkerBalloon(const Setup& setup, const ShopHint& hint, LocalizedString text)
        : WalkerBalloon(setup),
          _hint(hint),
          _text(std::move(text)) {}

    bool IsAvailable() const override { return WalkerBalloon::IsAvailable() && IsTrue(); }

protected:
    void OnCollected() override {
        // Asked again because time has passed since IsAvailable, and before PickBuilding, which
        // can give null when there is nothing to pick.
        if (!IsTrue()) { // any more
            return ShowAdvice(GetDependencies().advisor);
        }
        PopupManager* popups = &GetDependencies().popups;
        // The building is picked at the tap and kept for the OK button. The lambda holds no
        // pointer to the balloon, which has ended by then.
        const auto openShop = [popups, kind = GetDependencies().advisor.PickBuilding(_hint.type)] {
            popups->RequestSinglePopup(std::make_shared<BuildingShopPopupRequest>(*kind));
        };
        ShowHint(*popups, _hint.screenName, _text,
                 IIconSettings::BuildingProperty(_hint.icon, GetDependencies().island.GetGameContext()),
                 {popups, openShop});
    }

private:
    bool IsTrue() const {
        // A repair goes before new buildings, so no shop hint holds while one is needed.
        if (GetDependencies().advisor.FindBuildingInNeed()) {
            return false;
        }
        const ICityStats& city = GetDependencies().state;
        return (city.*_hint.wanted)() - (city.*_hint.given)() > ToleratedLack &&
               GetDependencies().advisor.CanAdviseBuilding(_hint.type);
    }

    const ShopHint& _hint;
    LocalizedString _text;
};

// Points to one home at level 0, chosen when the balloon is made and kept to its end.
class UpgradeWalkerBalloon : public WalkerBalloon {
public:
    explicit UpgradeWalkerBalloon(const Setup& setup)
        : WalkerBalloon(setup),
          _home(setup.dependencies.island.GetGridObjectCollection().FindBuilding<ResidentialBuilding>(
              [](const ResidentialBuilding& home) {
                  return home.IsAvailableForInteraction() && home.GetCurrentLevel() == 0;
              })) {
        // Without such a home the balloon is still built, and IsAvailable turns it down.
        if (_home) {
            _home->StateChangedEvent.Subscribe(this, &UpgradeWalkerBalloon::OnHomeStateChanged);
        }
    }

    bool IsAvailable() const override { return WalkerBalloon::IsAvailable() && _home; }

protected:
    void OnCollected() override {
        AnyBuilding* home = _home.Get();
        if (!home) {
            return;
        }
        PopupManager* popups = &GetDependencies().popups;
        const auto showHome = [=] {
            // The popup can stay open while the home is torn down, so its state is looked at again
            // on OK.
            if (home->GetState() != BuildingState::Destroyed) {
                home->GetBaseIsland()->GetCameraOperator().ScrollTo(*home, ZoomLevel::Current);
                popups->RequestSinglePopup(std::make_shared<BuiltBuildingPopupRequest>(*home));
            }
        };
        ShowHint(*popups, "upgrade_walker_balloon", Localization::Key("feedback_upgrade_home"), GetBuildingIcon(*home),
                 {home, showHome});
    }

private:
    void OnHomeStateChanged(AnyBuilding&, BuildingState state) {
        // Either state takes away the reason for the hint; other changes let it stay.
        if (state == BuildingState::Demolishing || state == BuildingState::Destroyed) {
            Expire();
        }
    }

    engine::Ref<AnyBuilding> _home;
};

// Keeps no advice of its own: one is generated to learn whether there is any, and another at the
// tap, so that it fits the city as it is then.
class AdvisorWalkerBalloon : public WalkerBalloon {
public:
    using WalkerBalloon::WalkerBalloon;

    bool IsAvailable() const override {
        return WalkerBalloon::IsAvailable() && GetDependencies().advisor.GenerateAdvice();
    }

protected:
    void OnCollected() override { ShowAdvice(GetDependencies().advisor); }
};

} // namespace

// Whatever is added here must be owned by a shared_ptr as well, since Collect and Expire call
// shared_from_this.
std::shared_ptr<WalkerBalloon> CreateWalkerBalloon(const WalkerBalloon::Setup& setup) {
    using Localization::Key;
    const WalkerBalloonType type = setup.data.GetProperties().balloonType;
    switch (type) {
    case WalkerBalloonType::Upgrade:
        return std::make_shared<UpgradeWalkerBalloon>(setup);
    case WalkerBalloonType::Community:
        return std::make_shared<ShopHintWalkerBalloon>(setup, CommunityHint, Key("feedback_build_community_buildings"));
    case WalkerBalloonType::Residential:
        return std::make_shared<ShopHintWalkerBalloon>(setup, ResidentialHint,
                                                       Key("feedback_build_residential_buildings"));
    case WalkerBalloonType::Unemployed:
        return std::make_shared<ShopHintWalkerBalloon>(setup, UnemployedHint,
                                                       Key("feedback_build_commercial_buildings"));
    case WalkerBalloonType::Cash:
        return std::make_shared<CashWalkerBalloon>(setup);
    case WalkerBalloonType::XP:
        return std::make_shared<XPWalkerBalloon>(setup);
    case WalkerBalloonType::Advisor:
        return std::make_shared<AdvisorWalkerBalloon>(setup);
    case WalkerBalloonType::SilverKey:
        return std::make_shared<SilverKeyWalkerBalloon>(setup);
    case WalkerBalloonType::Present:
        return std::make_shared<PresentWalkerBalloon>(setup);
    }
    // Reached for a value that no case names; the spawner passes over the null and tries its next
    // kind.
    engine::Log::Error("Unknown balloonType: {}", engine::ToText(type));
    return nullptr;
}

} // namespace vtl
