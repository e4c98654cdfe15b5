/*
 * Makes the chest frames a section of the shop, with its own tab and the currency bar for keys.
 */
#pragma once

#include "Views/Screens/Chests/IAPShopTreasureChestFrame.h"
#include "Views/Screens/Common/Shop/IAPShopContentBase.h"

#include <vector>

namespace vtl {

// The four chests in the shop. Template: chests/shop-section.
class IAPShopTreasureChestContent : public IAPShopContentBase {
public:
    FIELDS(IAPShopContentBase, _frames)

    IAPShopTab GetIAPShopTab() const override { return IAPShopTab::TreasureChests; }
    IAPShopCurrencyBarType GetCurrencyBarType() const override { return IAPShopCurrencyBarType::Keys; }
    void Initialize(Game& game, const PopupViewModel& views) override;
    void Deinitialize() override;

    // Covers the whole frame, not just its open button. Throws if no frame has this type.
    engine::RectTransform& GetTutorialMask(TreasureChestType type) const;

private:
    std::vector<engine::Ref<IAPShopTreasureChestFrame>> _frames; // one of each kind
};

} // namespace vtl
