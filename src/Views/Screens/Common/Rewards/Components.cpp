/*
 * Registers the reward popups and some of the pieces they are built from. Popups go through
 * AddPopup with a name and a path under rewards; the other components are added to the registry by
 * name alone.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/Screens/Common/Rewards/CollectVideoMultipliedRewardPopup.h"
#include "Views/Screens/Common/Rewards/GiftBoxPopup.h"
#include "Views/Screens/Common/Rewards/LevelUpPopup.h"
#include "Views/Screens/Common/Rewards/ReceiveRewardPopup.h"
#include "Views/UI/Popups/PopupKinds.h"

namespace vtl {

void AddRewardsComponents(engine::ComponentRegistry& registry) {
    AddPopup<CollectVideoMultipliedRewardPopup>(registry, "CollectVideoMultipliedRewardPopup",
                                                "rewards/video-multiplied");
    AddPopup<GiftBoxPopup>(registry, "GiftBoxPopup", "rewards/gift-box");
    AddPopup<LevelUpPopup>(registry, "LevelUpPopup", "rewards/level-up");
    AddPopup<ReceiveRewardPopup>(registry, "ReceiveRewardPopup", "rewards/receive");

    registry.Add<LevelUpPopupRewardGroup>("LevelUpPopupRewardGroup");
    registry.Add<LevelUpPopupRewardView>("LevelUpPopupRewardView");
    // The row type that CollectVideoMultipliedRewardPopup pools from its template.
    registry.Add<VideoMultipliedCurrencyView>("VideoMultipliedCurrencyView");
}

} // namespace vtl
