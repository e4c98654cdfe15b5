#pragma once

#include "Model/Tutorials/Rewards/TreasureChestTutorials.h"
#include "Views/Screens/Tutorials/TutorialView.h"

namespace vtl {

class IAPShopPopup;

// For the free chest and for those that take keys.
class TreasureChestTutorialView : public TutorialViewFor<TreasureChestTutorial> {
public:
    using TutorialViewFor::TutorialViewFor;

private:
    bool CanShowState() const override;
    AdvisorPositionType GetAdvisorPosition() const override;
    void ShowState() override;
    void WatchScreen() override;
    void OnHidden() override;

    SpokenText GetInvitation() const;
    bool IsFree() const { return GetTutorial().GetTreasureChestType() == TreasureChestType::Wooden; }

    bool _hasPointedToShop = false;      // a player who was there already is asked first
    engine::Ref<IAPShopPopup> _heldShop; // it doesn't scroll meanwhile
};

} // namespace vtl
