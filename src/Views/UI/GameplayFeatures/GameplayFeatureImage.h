#pragma once

#include "Definitions/Features/GameplayFeaturesProperties.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/LocalizedString.h"

#include <memory>
#include <string>

namespace engine {
class UIImage;
}

namespace vtl {

class GradientFrameViewBase;
class VTLText;

// How a feature of the game looks and is called.
class GameplayFeatureAssetSettings {
public:
    struct Looks {
        std::shared_ptr<const engine::Sprite> icon;
        std::shared_ptr<const engine::Sprite> smallIcon; // in its corner; may be missing
        LocalizedString name;
    };

    RECORD_FIELDS(_icon, _smallIcon, _localizationKey)

    Looks GetLooks() const;
    void OverrideData(Looks looks) { _override = std::move(looks); } // what it leaves out stays

private:
    std::shared_ptr<const engine::Sprite> _icon, _smallIcon;
    std::string _localizationKey;
    Looks _override;
};

struct GameplayFeatureAssetCollection
    : AssetCollection<GameplayFeatureAssetCollection, GameplayFeatureType, GameplayFeatureAssetSettings> {
    static constexpr auto File = "ui/features";

    // For live events that bring their own looks.
    static void OverrideData(GameplayFeatureType type, GameplayFeatureAssetSettings::Looks looks);
};

// Shows a feature with those of the four parts that its template names.
class GameplayFeatureImage : public engine::Component {
public:
    void VisitFields(engine::FieldBinder& binder) override;

    void Initialize(GameplayFeatureType type);

private:
    engine::OptionalRef<GradientFrameViewBase> _frameView;
    engine::OptionalRef<engine::UIImage> _icon, _smallIcon;
    engine::OptionalRef<VTLText> _text;
};

} // namespace vtl
