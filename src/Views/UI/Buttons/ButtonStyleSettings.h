/*
 * Describes one look of a button, its two pictures and the style of its texts, and the collection
 * in which VTLButton finds a look by its ButtonStyleType. The sprites are shared and const, so
 * many looks can use one picture.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Fields.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>

namespace vtl {

struct ButtonStyleSettings {
    std::shared_ptr<const engine::Sprite> buttonImage;
    std::shared_ptr<const engine::Sprite> pressedImage; // none: the button keeps its picture under the finger
    TextStyleType textStyle = TextStyleType::None;

    RECORD_FIELDS(buttonImage, pressedImage, textStyle)
};

struct ButtonStyleAssetCollection : AssetCollection<ButtonStyleAssetCollection, ButtonStyleType, ButtonStyleSettings> {
    static constexpr auto File = "ui/button-styles";
};

} // namespace vtl
