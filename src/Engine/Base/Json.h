#pragma once

#include "Engine/Base/ValueNode.h"

#include <string_view>

namespace engine {

enum class JsonEnd { Strict, IgnoreRest };

// Reads a JSON text from anywhere. Objects become nodes and arrays lists; of equal keys the last one counts. Numbers
// without a point or exponent are 64-bit integers, all others doubles. Malformed text and nesting beyond 200 levels
// raise an error. What follows the first value can be ignored.
Value ParseJson(std::string_view text, JsonEnd end = JsonEnd::Strict);

} // namespace engine
