#pragma once

#include "Engine/Graphics/SpriteLibrary.h"
#include "Model/Services/LiveOps/LiveOpsEventProperties.h"
#include "Model/Services/LiveOps/LiveOpsEventWithContent.h"

#include <memory>
#include <string>
#include <vector>

namespace vtl {

struct NoAdsSaleEventAssets {
    std::shared_ptr<const engine::Sprite> hudButton;

    RECORD_FIELDS(hudButton)
};

struct NoAdsSaleEventProperties {
    explicit NoAdsSaleEventProperties(const PropertyDictionary& root);

    std::string saleIAPGameProductName;
};

// The pass is sold as another product.
class NoAdsSaleLiveOpsEvent final : public LiveOpsEventWithContent<NoAdsSaleEventAssets> {
public:
    static constexpr auto Type = LiveOpsEventType::NoAdsSale;

    NoAdsSaleLiveOpsEvent(const LiveOpsEventSchedule& schedule, const LiveOpsEventDependencies& dependencies,
                          std::string contentKey, std::vector<std::string> propertyLines);
    NoAdsSaleLiveOpsEvent(StorageDictionary storage, const LiveOpsEventDependencies& dependencies);
    static std::shared_ptr<LiveOpsEvent> FromJson(const LiveOpsJsonDictionary& json,
                                                  const LiveOpsEventSchedule& schedule,
                                                  const LiveOpsEventDependencies& dependencies);
    static void CheckLines(const PropertyDictionary& root, const Properties& main);

    bool IsValid() const override { return LiveOpsEventWithContent::IsValid() && _properties; }
    bool Equals(const LiveOpsEvent& other) const override;

    const NoAdsSaleEventProperties& GetProperties() const { return *_properties; } // of a valid one

private:
    void SerializeTo(StorageDictionary& storage) const override;

    LiveOpsEventProperties _lines;
    std::shared_ptr<const NoAdsSaleEventProperties> _properties =
        _lines.TryParseToProperties<NoAdsSaleEventProperties>();
};

} // namespace vtl
