/*
 * Fills an icon, and where the template has them a frame and a name, from the settings of a road
 * type.
 */
#include "Views/World/Roads/RoadImage.h"

#include "Engine/Interface/UIImage.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void RoadImage::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _icon, _frameView, _nameText);
}

void RoadImage::Initialize(RoadType roadType) {
    const auto settings = RoadSettingsAssetCollection::GetAsset(roadType);
    // A type without settings leaves the image as it was, with whatever it showed before.
    if (!settings) {
        return;
    }
    _icon->SetSprite(settings->iconSprite);
    if (_frameView) {
        _frameView->ApplyStyle(roadType);
    }
    if (_nameText) {
        _nameText->SetLocalizedString(settings->GetLocalizedName());
    }
}

} // namespace vtl
