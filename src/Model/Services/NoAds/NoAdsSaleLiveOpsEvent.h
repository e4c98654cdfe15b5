/*
 * Ties a HUD sprite and the product on sale to the live-ops event type NoAdsSale; the base
 * template takes both structs and supplies the constructors.
 */
#pragma once

#include "Engine/Graphics/SpriteLibrary.h"
#include "Model/Services/Sales/ConfiguredEvents.h"

#include <memory>
#include <string>

namespace vtl {

struct NoAdsSaleEventAssets {
    std::shared_ptr<const engine::Sprite> hudButton;

    RECORD_FIELDS(hudButton)
};

struct NoAdsSaleEventProperties {
    explicit NoAdsSaleEventProperties(const PropertyDictionary& root);

    // The key in the configuration has the same name, so the two change together.
    std::string saleIAPGameProductName;
};

// The pass is sold as another product.
class NoAdsSaleLiveOpsEvent final
    : public ConfiguredEventWithContent<NoAdsSaleLiveOpsEvent, LiveOpsEventType::NoAdsSale, NoAdsSaleEventAssets,
                                        NoAdsSaleEventProperties> {
public:
    using ConfiguredEventWithContent::ConfiguredEventWithContent;
};

} // namespace vtl
