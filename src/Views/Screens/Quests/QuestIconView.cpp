/*
 * Looks up the sprites for a quest's type and puts them on two images.
 */
#include "Views/Screens/Quests/QuestIconView.h"

#include "Definitions/Quests/QuestProperties.h"
#include "Engine/Scene/SceneObject.h"

namespace vtl {

void QuestIconView::Initialize(const QuestProperties& properties) {
    // A type without an entry leaves both images as they were.
    if (const auto icon = QuestIconAssetCollection::GetAsset(properties.questType)) {
        _mainImage->SetSprite(icon->mainSprite);
        _childImage->SetSprite(icon->childSprite);
        _childImage->GetObject().SetActive(icon->childSprite != nullptr);
    }
}

} // namespace vtl
