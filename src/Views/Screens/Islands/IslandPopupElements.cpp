#include "Views/Screens/Islands/IslandPopupElements.h"

#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void IslandPopupPurchaseButton::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _buyButton, _upperText, _saleBadge, _discountType);
}

void IslandPopupPurchaseButton::Show(const Currency& fullPrice, const IslandSaleEvent* sale,
                                     const LocalizedString& upperText, engine::Callback<Currency> onClicked) {
    _onClicked = std::move(onClicked);
    _currentPrice = fullPrice;
    _saleBadge->Hide();
    if (sale && IsDiscountedBy(*sale) && fullPrice.GetValue() > 0) {
        _currentPrice = ApplyDiscount(fullPrice, sale);
        _saleBadge->TryShowSalePercentage(*sale, false);
    }
    _buyButton->Initialize(_currentPrice, fullPrice, bool(_onClicked));
    _upperText->SetLocalizedString(upperText);
}

bool IslandPopupPurchaseButton::IsDiscountedBy(const IslandSaleEvent& sale) const {
    const int own = int(_discountType), offered = int(sale.GetActiveDiscountType());
    return own == 0 ? offered == 0 : (offered & own) == own;
}

void IslandPopupSurfaceTypeElement::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _label, _icon);
}

void IslandPopupSurfaceTypeElement::Initialize(SurfaceType type, float share) {
    _label->SetLocalizedString(Localization::Percentage(share, 0));
    _icon->SetSprite(SurfaceTypeStyleSettingsAssetCollection::GetAsset(type)->icon);
}

} // namespace vtl
