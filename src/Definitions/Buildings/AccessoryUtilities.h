#pragma once

namespace vtl {

struct GridTileProperties;

// Implemented by the component of a view's template that shows one of several accessories, such as flowers or an
// awning.
class IAccessoryGroups {
public:
    virtual ~IAccessoryGroups() = default;
    virtual int GetAccessoryGroupCount() const = 0;
};

// The looks that a kind of building has. They are known by their place in its template; -1 is none.
namespace AccessoryUtilities {

int GetAccessoryGroupCount(const GridTileProperties& properties); // 0 for a kind with a single look
int GetRandomAccessoryIndex(const GridTileProperties& properties);
int GetDefaultAccessoryIndex(const GridTileProperties& properties);

} // namespace AccessoryUtilities
} // namespace vtl
