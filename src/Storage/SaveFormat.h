#pragma once

#include "Engine/Base/ValueNode.h"

#include <string>
#include <string_view>

// The bytes of save files: one value after another, each with a letter for its kind. A text is written once and
// referred to by its number afterwards.
namespace vtl {

// Nodes and lists may lie within each other up to this depth. Writing keeps to it too, so that whatever was saved can
// be read again.
inline constexpr int MaxSaveDepth = 256;

std::string SerializeObject(const engine::Value& value);
// Bytes after the value are ignored. An error for anything that isn't a value; the memory used stays in proportion to
// the bytes.
engine::Value DeserializeObject(std::string_view bytes);

// Copies that share no node and no list with the original.
engine::Value CloneObject(const engine::Value& value);
engine::Shared<engine::ValueNode> CloneDictionary(const engine::ValueNode& node);

// For messages: "{Name:Ada,Levels:[4,7]}".
std::string DescribeValue(const engine::Value& value);

// The same as a text, for uploads.
std::string DictToString(const engine::Shared<engine::ValueNode>& root);
// Empty for a null. An error for texts that hold no dictionary.
engine::Shared<engine::ValueNode> StringToDict(std::string_view text);

} // namespace vtl
