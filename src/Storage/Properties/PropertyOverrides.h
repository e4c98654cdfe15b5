#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace vtl {

// Keys and values in the order in which they came, each key once.
using PropertyLines = std::vector<std::pair<std::string, std::string>>;

// A server-side source of balance values. Its answers take effect when the balance is loaded the next time.
class IPropertyOverrideProvider {
public:
    virtual ~IPropertyOverrideProvider() = default;

    virtual std::string_view GetName() const = 0; // for log messages
    // Full balance keys with their new values; null as long as there is no answer.
    virtual const PropertyLines* GetPropertyOverrides() const = 0;
};

// The sources of overrides. For a key that several of them name, the first one counts.
class PropertyOverrideProviders {
public:
    struct Override {
        std::string_view context; // the source's name
        std::string_view key;
        std::string_view value;
    };

    PropertyOverrideProviders() = default;
    explicit PropertyOverrideProviders(std::vector<const IPropertyOverrideProvider*> providers)
        : _providers(std::move(providers)) {}

    const std::vector<const IPropertyOverrideProvider*>& GetPropertyOverrideProviders() const { return _providers; }
    // Valid until a source gets its next answer.
    std::vector<Override> GetAllPropertyOverrides() const;

private:
    std::vector<const IPropertyOverrideProvider*> _providers;
};

// An answer of the legacy game server or the A/B service: lines "key = value". Those whose key begins with "property."
// override the balance.
class ServerProperties {
public:
    // The context is the service's name, for log messages.
    ServerProperties(std::string_view text, std::string_view context);

    const PropertyLines& GetProperties() const { return _properties; }
    const PropertyLines& GetOverrideProperties() const { return _overrideProperties; }
    const std::string& GetABGroup() const { return _abGroup; } // "notset" if the answer names none

private:
    PropertyLines _properties;
    PropertyLines _overrideProperties;
    std::string _abGroup;
};

} // namespace vtl
