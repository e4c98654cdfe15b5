#pragma once

namespace vtl {

struct GridTileProperties;

// The looks that a kind of building has: sets of accessories, such as flowers or a bench. They count from 0; -1 is
// none.
namespace AccessoryUtilities {

int GetAccessoryGroupCount(const GridTileProperties& properties); // 0 for a kind with a single look
int GetRandomAccessoryIndex(const GridTileProperties& properties);
int GetDefaultAccessoryIndex(const GridTileProperties& properties);

} // namespace AccessoryUtilities
} // namespace vtl
