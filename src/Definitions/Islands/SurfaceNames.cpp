/*
 * Turns a set of surfaces into the key of one name: Grass and Sand together give
 * "surfacetype_grass", and a set without a base surface an empty text.
 */
#include "Definitions/Islands/SurfaceNames.h"

#include "Engine/Base/Text.h"
#include "Foundation/Localizations/Localization.h"

namespace vtl {

LocalizedString GetLocalizedName(SurfaceType surfaces) {
    for (const SurfaceType surface : SurfaceTypeExtensions::BaseSurfaceTypes) {
        if ((surfaces & surface) == surface) {
            return Localization::Key("surfacetype_" + engine::ToLowerAscii(engine::ToText(surface)));
        }
    }
    return Localization::LiteralEmpty();
}

} // namespace vtl
