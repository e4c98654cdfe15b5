#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Component.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Styles/StyleTypes.h"

#include <memory>
#include <optional>

namespace engine {
class RectTransform;
class UIImage;
} // namespace engine

namespace vtl {

class VTLText;

struct PopupHeaderStyleSettings {
    std::shared_ptr<const engine::Sprite> backgroundSprite;
    std::shared_ptr<const engine::Sprite> frameSprite; // of the panel that it lies on
    TextStyleType textStyle = TextStyleType::None;     // of title and subtitle
    engine::Vector2 closeButtonOffset{-8, -14};

    RECORD_FIELDS(backgroundSprite, frameSprite, textStyle, closeButtonOffset)
};

struct PopupHeaderStyleSettingsAssetCollection
    : AssetCollection<PopupHeaderStyleSettingsAssetCollection, PopupHeaderStyleType, PopupHeaderStyleSettings> {
    static constexpr auto File = "ui/popup-header-styles";
};

// The band at the top of a popup, with its titles and its close button.
class PopupHeader : public engine::Component {
public:
    // What it keeps as its template has it, whatever the style.
    struct StyleOptions {
        bool ignoreBackground = false;
        bool ignoreTitleStyle = false;
        bool ignoreSubTitleStyle = false;
        bool ignoreCloseButtonPosition = false;

        RECORD_FIELDS(ignoreBackground, ignoreTitleStyle, ignoreSubTitleStyle, ignoreCloseButtonPosition)
    };

    void VisitFields(engine::FieldBinder& binder) override;

    // Without a text they are hidden.
    void SetTitle(const LocalizedString& text);
    void SetSubtitle(const LocalizedString& text);
    void ToggleTitle(bool shown);
    void ToggleSubtitle(bool shown);
    void ToggleCloseButton(bool shown);
    VTLText& GetTitleText() const { return *_title; }
    VTLText& GetSubtitleText() const { return *_subtitle; }

    void ApplyStyle(PopupHeaderStyleType type);
    void ApplyStyle(const PopupHeaderStyleSettings& style) { ApplyStyle(style, _styleOptions); }
    void ApplyStyle(const PopupHeaderStyleSettings& style, const StyleOptions& options);

protected:
    void OnCreated() override;

private:
    std::optional<PopupHeaderStyleType> _style; // the template's, until another is applied
    StyleOptions _styleOptions;
    engine::Ref<engine::UIImage> _background;
    engine::OptionalRef<engine::UIImage> _frame;
    engine::Ref<VTLText> _title, _subtitle;
    engine::Ref<engine::RectTransform> _closeButton;
};

} // namespace vtl
