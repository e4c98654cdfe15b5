#pragma once

#include "Engine/Base/OrderedMap.h"

#include <string>
#include <string_view>

namespace vtl {

// Adds query parameters to an address. Names and values are taken as they are: escape what isn't known to be harmless.
class URLBuilder {
public:
    explicit URLBuilder(std::string address) : _address(std::move(address)) {}

    URLBuilder& AddParameter(std::string_view name, std::string_view value);
    const std::string& Build() const { return _address; }

private:
    std::string _address;
    bool _hasParameters = false;
};

// The query parameters of an address, still escaped. Pieces without a name and a value are logged and left out; of
// equal names the last one counts.
engine::OrderedMap<std::string, std::string> ParseUrlParameters(std::string_view address);

} // namespace vtl
