/*
 * Declares the quest icon and the collection that maps each quest type to its sprites, so the view
 * needs only the quest's properties.
 */
#pragma once

#include "Definitions/Quests/QuestType.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Assets/AssetCollection.h"

#include <memory>

namespace vtl {

struct QuestProperties;

// One entry of the collection. A missing childSprite makes the view hide the image for it.
struct QuestIconSettings {
    std::shared_ptr<const engine::Sprite> mainSprite;
    std::shared_ptr<const engine::Sprite> childSprite; // on its corner; may be missing

    RECORD_FIELDS(mainSprite, childSprite)
};

// Keyed by QuestType, with File as the path of its data.
struct QuestIconAssetCollection : AssetCollection<QuestIconAssetCollection, QuestType, QuestIconSettings> {
    static constexpr auto File = "ui/quest-icons";
};

// What a quest is about. Template: quests/icon.
class QuestIconView : public engine::Component {
public:
    FIELDS(engine::Component, _mainImage, _childImage)

    void Initialize(const QuestProperties& properties);

private:
    engine::Ref<engine::UIImage> _mainImage, _childImage;
};

} // namespace vtl
