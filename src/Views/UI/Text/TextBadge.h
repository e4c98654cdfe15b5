#pragma once

#include "Engine/Base/Decimal.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Localizations/LocalizedString.h"

namespace vtl {

class IDiscountEvent;
class LiveOpsEvent;
class StoreProduct;
class Tweener;
class VTLText;

// A sticker that says how much cheaper or how much more. Those that try hide it when there is nothing to say.
class TextBadge : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Show(LocalizedString text, bool animated);
    void Hide();

    bool TryShowSalePercentage(float percentage, bool animated); // 0.3 shows "-30%"
    bool TryShowSalePercentage(const IDiscountEvent& event, bool animated);
    bool TryShowSalePercentage(const StoreProduct* normal, const StoreProduct* sale, bool animated);
    void ShowSalePercentage(const LiveOpsEvent& event, bool animated);        // "Sale" if it lowers no price
    bool TryShowBonusPercentage(const engine::Decimal& value, bool animated); // 1.25 shows "125%"
    void ShowMultiplier(const engine::Decimal& multiplier, bool animated);
    void ToggleScaleTweener(bool active);

private:
    bool TryShow(LocalizedString text, bool animated);

    engine::Ref<engine::SceneObject> _saleBadgeRoot;
    engine::Ref<VTLText> _saleBadgeText;
    engine::Ref<Tweener> _showTweener, _scaleTweener;
};

} // namespace vtl
