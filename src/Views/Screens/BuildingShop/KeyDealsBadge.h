#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Views/UI/Widgets/ActivatableBehaviour.h"

namespace vtl {

class KeyDealsManager;

// Shows its `badge` while there are deals that the player hasn't seen.
class KeyDealsBadge : public ActivatableBehaviour {
public:
    FIELDS(ActivatableBehaviour, _badge)

    void Initialize(KeyDealsManager& keyDeals);

protected:
    void ShowInternal() override;
    void HideInternal() override;

private:
    void UpdateBadge();

    engine::Ref<engine::SceneObject> _badge;
    engine::Ref<KeyDealsManager> _keyDeals;
};

} // namespace vtl
