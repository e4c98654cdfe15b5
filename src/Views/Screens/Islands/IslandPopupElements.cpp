/*
 * Fills one pooled entry of the island popup with the icon of a surface type and that type's share
 * of the island, written as a percentage.
 */
#include "Views/Screens/Islands/IslandPopupElements.h"

#include "Engine/Interface/UIImage.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/Text/VTLText.h"

namespace vtl {

void IslandPopupSurfaceTypeElement::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _label, _icon);
}

void IslandPopupSurfaceTypeElement::Initialize(SurfaceType type, float share) {
    _label->SetLocalizedString(Localization::Percentage(share, 0));
    _icon->SetSprite(SurfaceTypeStyleSettingsAssetCollection::GetAsset(type)->icon);
}

} // namespace vtl
