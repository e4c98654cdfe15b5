#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Core/Dialogs/CharacterMood.h"
#include "Views/UI/Tweens/Tweener.h"

#include <memory>

namespace vtl {

// Somebody's picture, in a mood if there is one of it: "character/jane-worried" beside "character/jane". The closed
// eyes ("character/jane-blink") lie over it. Template: characters/figure.
class CharacterImage : public engine::UIImage {
public:
    FIELDS(engine::UIImage, _lids, _breath, _blink, _hop)

    void Show(std::shared_ptr<const engine::Sprite> character, CharacterMood mood);

protected:
    void OnStart() override;

private:
    void PlaceLids();

    engine::Ref<engine::UIImage> _lids;
    engine::Ref<Tweener> _breath, _blink; // loops; each figure is in another phase of them
    engine::Ref<Tweener> _hop;            // on a change of mood
};

} // namespace vtl
