/*
 * Fills the reusable contents of a generic message from its request and runs the action that the
 * player picks. Show replaces texts, picture, buttons and actions together, so nothing of the
 * previous message remains. A click empties the stored actions before it runs one, then calls the
 * host's callback to close the popup. The helpers on top turn style and sprite descriptions into
 * actual assets.
 */
#include "Views/Screens/Common/Popups/GenericPopupBody.h"

#include "Engine/Base/Log.h"
#include "Engine/Interface/UIImage.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Views/UI/Buttons/VTLButton.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Sprites/SpriteCollections.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/BuildingImages/BuildingPropertyAssetCollection.h"

#include <utility>

namespace vtl {
namespace {

ButtonStyleType GetButtonStyle(const ButtonSettings& settings) {
    // A price takes its style from the settings of its currency, in the large or the normal
    // variant. Otherwise the style is named directly; std::get throws for anything else, so a
    // further kind of style needs a branch of its own.
    if (const auto* price = std::get_if<CurrencyButtonStyle>(&settings.style)) {
        return CurrencySpriteAssetCollection::GetSettings(ToCurrencyType(price->currency))
            .GetButtonStyle(price->isLarge);
    }
    return std::get<ButtonStyleType>(settings.style);
}

// An event may have its own pictures for what buildings give and need.
std::shared_ptr<const engine::Sprite> GetSpriteInContext(const SpriteName& name) {
    // Only this kind of name carries a context. Its asset must exist, since the result is
    // dereferenced unchecked.
    const auto* figure = std::get_if<BuildingPropertySprite>(&name);
    return figure ? BuildingPropertyAssetCollection::GetAsset(figure->property, figure->context)->defaultIcon
                  : GetSprite(name);
}

void ShowOrHide(engine::UIImage& image, const SpriteName& name) {
    image.SetSprite(GetSpriteInContext(name));
    // Tests the sprite that was actually found, so a name that leads to no sprite hides the object
    // instead of showing an empty image.
    image.GetObject().SetActive(image.GetSprite() != nullptr);
}

} // namespace

void GenericPopupButton::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _upperText, _button);
}

void GenericPopupButton::SetButton(const std::optional<ButtonSettings>& settings, bool isOnlyOne) {
    GetObject().SetActive(settings.has_value());
    if (settings) {
        _button->SetInteractableStyle(GetButtonStyle(*settings));
        // A single button without an action passes true. With a second button beside it, or with
        // an action of its own, it passes false.
        _button->SetLeadsOn(isOnlyOne && !settings->action);
        _button->SetText(settings->text);
        _button->SetIcon(GetSprite(settings->icon));
        _upperText->ApplySettings({settings->upperText});
    }
}

void GenericPopupImage::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _background, _largeImage, _smallImage, _buildingImage);
}

bool GenericPopupImage::ApplySettings(const IIconSettings* settings) {
    // Casting a null pointer gives null, so missing settings hide the picture without an error.
    // Settings of an unknown type hide it too, but are logged below.
    const auto* image = dynamic_cast<const ImageIconSettings*>(settings);
    const auto* building = dynamic_cast<const BuildingIconSettings*>(settings);
    GetObject().SetActive(image || building);
    // Only image settings can turn the background off; a building keeps it.
    _background->SetActive(!image || image->showBackground);
    ShowOrHide(*_largeImage, image ? image->largeIcon : SpriteName());
    // Released before each use, or the building of an earlier message would still be there when
    // this one has an image or nothing.
    _buildingImage->Deinitialize();
    if (image) {
        ShowOrHide(*_smallImage, image->smallIcon);
    } else if (building) {
        _buildingImage->Initialize(&building->properties, {building->accessoryIndex, building->level});
        ShowOrHide(*_smallImage, building->smallIcon);
    } else if (settings) {
        engine::Log::Error("Invalid IIconSettings implementation: {}", GetFriendlyName(typeid(*settings)));
    }
    return image || building;
}

void GenericPopupBody::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _header, _picture, _bodyText, _body2Text, _buttons, _left, _right);
}

void GenericPopupBody::Show(const GenericPopupRequest& request, engine::Callback<> closePopupCallback) {
    const auto &left = request.GetLeftButton(), &right = request.GetRightButton();
    // Replaces the four callbacks at once. A missing button leaves an empty one rather than that
    // of the previous message.
    _actions = {left ? left->action : nullptr, right ? right->action : nullptr, request.GetClosedAction(),
                std::move(closePopupCallback)};
    _analyticsScreenName =
        fmt::format("generic_{}_{}", engine::ToText(request.GetContext()), request.GetAnalyticsScreenName());

    _header->GetTitleText().ApplySettings(request.GetTitle());
    _header->GetSubtitleText().ApplySettings(request.GetSubtitle());
    _header->ApplyStyle(request.GetPopupHeaderStyleType());
    _header->ToggleCloseButton(request.ShowsCloseButton());

    const bool hasPicture = _picture->ApplySettings(request.GetIconSettings().get());
    // Texts beside a picture start at the left; without one they are centred. This is set for each
    // message because the body is reused.
    for (const auto& text : {_bodyText, _body2Text}) {
        text->SetOriginalAlignment(hasPicture ? engine::TextAnchor::MiddleLeft : engine::TextAnchor::MiddleCenter);
    }
    _bodyText->ApplySettings(request.GetBody());
    _body2Text->ApplySettings(request.GetBody2());

    _buttons->SetActive(left || right);
    // Each button learns from the absence of the other whether it is alone: with just a right one,
    // the left is hidden and the right gets true.
    _left->SetButton(left, !right);
    _right->SetButton(right, !left);
}

engine::Callback<> GenericPopupBody::TakeClosedAction() {
    // Hands out one callback and drops the other three with it, including the one that closes the
    // popup, as the caller does the closing.
    return std::exchange(_actions, {}).closed;
}

// The action may bring the next message into this very body, or fail; this one closes all the same.
void GenericPopupBody::InvokeButtonAction(engine::Callback<> Actions::* action) {
    // Moved into a local before anything runs. If the action calls Show, the new message's
    // callbacks land in the emptied field, while this local still holds the right closePopup for
    // the old message.
    const Actions actions = std::exchange(_actions, {});
    engine::Guard("GenericPopup", actions.*action);
    actions.closePopup();
}

} // namespace vtl
