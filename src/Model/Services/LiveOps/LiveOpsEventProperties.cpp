/*
 * Reads the text lines of an event's settings into a property tree, after migrating them, and
 * hands the tree to a callback.
 */
#include "Model/Services/LiveOps/LiveOpsEventProperties.h"

#include "Engine/Base/Text.h"
#include "Model/Services/LiveOps/LiveOpsEventErrorLogger.h"
#include "Model/Services/LiveOps/LiveOpsPropertiesMigrators.h"
#include "Storage/Properties/PropertiesFileParser.h"
#include "Storage/Properties/PropertyDictionary.h"

namespace vtl {

GameplayEventDefinitionProperties::GameplayEventDefinitionProperties(const PropertyDictionary& root)
    : DefinitionProperties(root.GetNested("definition")),
      minimumGameVersion(root.GetNested("definition").GetOptionalProperty("minimumGameVersion", VTLGameVersion::Zero)) {
}

// The callback runs inside the try, so a constructor of T that throws is logged like a migration
// or parsing error. The stored lines aren't changed.
void LiveOpsEventProperties::TryRead(
    const std::string& className,
    const std::function<void(const std::shared_ptr<const PropertyDictionary>&)>& read) const {
    try {
        // For type ExtraXP and id 12 this is "ExtraXP-12".
        const auto identifier = fmt::format("{}-{}", engine::ToText(_type), _eventId);
        read(PropertiesFileParser::ParsePropertyFileFormat(
            LiveOpsPropertiesMigrators::Migrate(_type, identifier, engine::Join(_lines, "\n"))));
    } catch (const std::exception& error) {
        LiveOpsEventErrorLogger::LogError(_type, _eventId,
                                          fmt::format("Failed to parse {}:\n{}", className, engine::Describe(error)));
    }
}

} // namespace vtl
