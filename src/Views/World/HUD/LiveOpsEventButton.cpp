#include "Views/World/HUD/LiveOpsEventButton.h"

#include "Definitions/Economy/FeatureFlagProperties.h"
#include "Engine/Interface/UIImage.h"
#include "Model/Core/Game/GetSection.h"
#include "Model/Core/XPLevel/XPLevel.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"

namespace vtl {

void LiveOpsEventButton::ShowEvent(const std::shared_ptr<LiveOpsEvent>& event,
                                   std::shared_ptr<const engine::Sprite> buttonSprite, bool showTimer) {
    GetGame().Get<XPLevel>().LevelUpEvent.Unsubscribe(this, &LiveOpsEventButton::ShowSaleIfDue);
    Get<LiveOpsEventTimerView>().TryInitialize(event, showTimer);
    if (buttonSprite) {
        SetButtonSprite(std::move(buttonSprite));
    }
    SetAvailable(event != nullptr);
}

void LiveOpsEventButton::ShowSale(const std::shared_ptr<LiveOpsEvent>& sale,
                                  std::shared_ptr<const engine::Sprite> buttonSprite, bool showTimer) {
    ShowEvent(sale, std::move(buttonSprite), showTimer);
    auto& xpLevel = GetGame().Get<XPLevel>();
    xpLevel.LevelUpEvent.Subscribe(this, &LiveOpsEventButton::ShowSaleIfDue);
    ShowSaleIfDue(xpLevel.GetLevel());
}

void LiveOpsEventButton::ShowSaleIfDue(int level) {
    SetAvailable(level >= GetSection<FeatureFlagProperties>(GetGame()).advertiseSalesFromLevel);
}

void LiveOpsEventButton::SetButtonSprite(std::shared_ptr<const engine::Sprite> sprite) {
    engine::Ref<engine::UIImage>(GetObject().Find("plate/icon")->GetComponent<engine::UIImage>())
        ->SetSprite(std::move(sprite));
}

void LiveOpsEventButton::SetMaterial(MaterialType type) {
    Get<MaterialSetter>().SetMaterial(type);
}

} // namespace vtl
