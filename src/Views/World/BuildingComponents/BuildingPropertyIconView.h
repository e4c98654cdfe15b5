#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Utilities/GameContext.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

namespace vtl {

// The icon of something that buildings give or need, as it looks in a part of the game.
class BuildingPropertyIconView : public engine::Component {
public:
    FIELDS(engine::Component, _buildingProperty, _icon)

    void Initialize(GameContext context) {
        _icon->SetSprite(BuildingPropertyAssetCollection::GetAsset(_buildingProperty, context)->defaultIcon);
    }

private:
    BuildingProperty _buildingProperty = BuildingProperty::People;
    engine::Ref<engine::UIImage> _icon;
};

} // namespace vtl
