#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Model/Economy/Chests/TreasureChestManager.h"

namespace vtl {

// Shows its badge while the wooden chest can be opened.
class TreasureChestBadge : public engine::Component {
public:
    FIELDS(engine::Component, _badge)

    void Initialize(TreasureChestManager& chests) {
        const auto update = [this, &chests](auto...) { _badge->SetActive(chests.HasOpenableWoodenChest()); };
        chests.ChestOpenableChangedEvent.Subscribe(this, update);
        update();
    }

private:
    engine::Ref<engine::SceneObject> _badge;
};

} // namespace vtl
