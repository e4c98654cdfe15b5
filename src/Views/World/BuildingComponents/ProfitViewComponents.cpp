/*
 * Shows profit that waits as a balloon, marks its collection with plings, a sound and a bounce of
 * the building, and shows an icon while currency is converted. Both components draw once when
 * initialized and again on events from the model. Taps go straight from the balloon to the
 * ProfitCollectionHandler, whose events then come back here.
 */
#include "Views/World/BuildingComponents/ProfitViewComponents.h"

#include "Model/World/Profit/CurrencyConverter.h"
#include "Model/World/Profit/ProfitCollectionHandler.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/World/Overlays/Balloons.h"
#include "Views/World/Overlays/GridTileIconManager.h"
#include "Views/World/Plings/PlingManager.h"
#include "Views/World/Tiles/BuildingView.h"

namespace vtl {

void ProfitBuildingViewComponent::Initialize(IProfitBuilding& building,
                                             const BuildingViewComponentDependencies& dependencies) {
    // A struct of references can't be assigned later, so the optional is filled in place. This has
    // to precede UpdateProfitIcon, which reads it.
    _dependencies.emplace(dependencies);
    ProfitCollectionHandler& profits = building.GetProfitCollectionHandler();
    profits.ProfitCollectedEvent.Subscribe(this, &ProfitBuildingViewComponent::OnProfitCollected);
    profits.AvailableProfitChangedEvent.Subscribe(this, [this](const auto&) { UpdateProfitIcon(); });
    UpdateProfitIcon();
}

void ProfitBuildingViewComponent::UpdateProfitIcon() {
    GridTileIconManager& icons = _dependencies->gridTileIconManager;
    // Both kinds go first, as the profit may have changed its kind or be gone. At most one is set
    // again below.
    icons.RemoveIcon(GridTileIconType::ProfitBalloon);
    icons.RemoveIcon(GridTileIconType::MultiTapProfitBalloon);

    using Handler = ProfitCollectionHandler;
    Handler* handler = &GetBuilding()->GetProfitCollectionHandler();
    const Handler::Profit profit = handler->GetProfitCollectBehaviour();
    if (!profit || !profit->CanCollect()) {
        return;
    }
    const engine::Callback<> onTap(handler, &Handler::OnPressed);
    // Profit taken in steps needs press, release and drag besides the tap. A behaviour of neither
    // kind gets no balloon.
    if (const auto inSteps = std::dynamic_pointer_cast<MultiTapProfitCollectBehaviour>(profit)) {
        icons.SetIcon<MultiTapProfitBalloon>(GridTileIconType::MultiTapProfitBalloon, true)
            .Initialize(onTap, {handler, &Handler::OnPressDown}, {handler, &Handler::OnPressUp},
                        {handler, &Handler::OnDrag}, inSteps);
    } else if (const auto* whole = dynamic_cast<const FullProfitCollectBehaviour*>(profit.get())) {
        icons.SetIcon<ProfitBalloon>(GridTileIconType::ProfitBalloon, true).Initialize(*whole, onTap);
    }
}

void ProfitBuildingViewComponent::OnProfitCollected(const Currencies& amounts, const engine::Decimal& xpMultiplier) {
    _dependencies->plingManager.ShowCurrencyPlings(_dependencies->plingParent, amounts, xpMultiplier);
    AudioManager::PlayClip(Clip::CollectCoinsCash);
    _dependencies->buildingView.PlayScaleAnimation();
}

void CurrencyConversionBuildingViewComponent::Initialize(ICurrencyConversionBuilding& building,
                                                         const BuildingViewComponentDependencies& dependencies) {
    _gridTileIconManager = &dependencies.gridTileIconManager;
    // The capture binds to the building view itself, not to the dependencies struct, so the
    // handler doesn't need that struct to live on.
    building.GetCurrencyConverter().StateChangedEvent.Subscribe(
        this, [this, &view = dependencies.buildingView](CurrencyConverter& converter) {
            UpdateIcon(converter);
            view.UpdateUpgradeSign(); // no upgrade meanwhile
        });
    // The event tells only of changes; a conversion that is already running would otherwise show
    // no icon.
    UpdateIcon(building.GetCurrencyConverter());
}

void CurrencyConversionBuildingViewComponent::UpdateIcon(CurrencyConverter& converter) {
    _gridTileIconManager->ToggleIcon<GridTileIcon>(GridTileIconType::CurrencyConversionIcon, converter.IsConverting());
}

} // namespace vtl
