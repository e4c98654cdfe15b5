/*
 * Shows the title, the text and, if the request has one, the large picture of an event that has
 * ended.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

class EndOfEventPopup : public PopupFor<EndOfEventPopupRequest> {
public:
    FIELDS(PopupFor, _header, _bodyText, _largeImageContainer, _largeImage)

    std::string GetAnalyticsScreenName() const override { return "end_of_event"; }

protected:
    void OnPopupOpen(EndOfEventPopupRequest& request) override {
        _header->SetTitle(request.titleText);
        _bodyText->SetLocalizedString(request.bodyText);
        // Without a picture the whole container goes, not just the image in it. The sprite is set
        // even when it is null, so that the picture of an earlier request doesn't linger in the
        // reused popup.
        _largeImageContainer->SetActive(request.optionalLargeImage != nullptr);
        _largeImage->SetSprite(request.optionalLargeImage);
    }

private:
    engine::Ref<PopupHeader> _header;
    engine::Ref<VTLText> _bodyText;
    engine::Ref<engine::SceneObject> _largeImageContainer;
    engine::Ref<engine::UIImage> _largeImage;
};

} // namespace vtl
