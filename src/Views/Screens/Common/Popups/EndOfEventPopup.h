#pragma once

#include "Engine/Interface/UIImage.h"
#include "Model/Services/GameplayEvents/GameplayEventPopupRequests.h"
#include "Views/UI/Popups/Popup.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

class EndOfEventPopup : public PopupFor<EndOfEventPopupRequest> {
public:
    FIELDS(PopupFor, _bodyText, _largeImageContainer, _largeImage)

    std::string GetAnalyticsScreenName() const override { return "end_of_event"; }

protected:
    void OnPopupOpen(EndOfEventPopupRequest& request) override {
        _bodyText->SetLocalizedString(request.bodyText);
        _largeImageContainer->SetActive(request.optionalLargeImage != nullptr);
        _largeImage->SetSprite(request.optionalLargeImage);
    }

private:
    engine::Ref<VTLText> _bodyText;
    engine::Ref<engine::SceneObject> _largeImageContainer;
    engine::Ref<engine::UIImage> _largeImage;
};

} // namespace vtl
