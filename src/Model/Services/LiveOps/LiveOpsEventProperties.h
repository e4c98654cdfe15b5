#pragma once

#include "Definitions/Properties/DefinitionProperties.h"
#include "Foundation/Utilities/TypeExtensions.h"
#include "Foundation/Utilities/VTLGameVersion.h"
#include "Model/Services/LiveOps/LiveOpsEventType.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace vtl {

// What the settings of every gameplay event begin with.
struct GameplayEventDefinitionProperties : DefinitionProperties {
    explicit GameplayEventDefinitionProperties(const PropertyDictionary& root);

    VTLGameVersion minimumGameVersion;
};

// The settings of a richer event: lines like those of the balance. They are kept as they came and brought up to date
// whenever they are read.
class LiveOpsEventProperties {
public:
    LiveOpsEventProperties(std::int64_t eventId, LiveOpsEventType type, std::vector<std::string> lines)
        : _eventId(eventId),
          _type(type),
          _lines(std::move(lines)) {}

    const std::vector<std::string>& GetEventPropertyLines() const { return _lines; }
    bool operator==(const LiveOpsEventProperties& other) const { return _lines == other._lines; }

    // Builds T from the root of the lines and whatever else its constructor takes. It may keep nodes of that tree.
    // Null, with an error in the log, if anything fails.
    template <class T, class... Sources>
    std::shared_ptr<const T> TryParseToProperties(const Sources&... sources) const {
        std::shared_ptr<const T> properties;
        TryRead(GetFriendlyName<T>(), [&](const std::shared_ptr<const PropertyDictionary>& root) {
            properties = std::shared_ptr<const T>(new T(*root, sources...), [root](const T* parsed) { delete parsed; });
        });
        return properties;
    }

private:
    void TryRead(const std::string& className,
                 const std::function<void(const std::shared_ptr<const PropertyDictionary>&)>& read) const;

    std::int64_t _eventId;
    LiveOpsEventType _type;
    std::vector<std::string> _lines;
};

} // namespace vtl
