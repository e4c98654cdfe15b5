#pragma once

#include "Engine/Scene/TemplateNode.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

using FindTemplate = std::function<std::shared_ptr<const TemplateNode>(const std::string& name)>;

// Reads one template file and puts the templates that it uses in place.
std::shared_ptr<const TemplateNode> ReadTemplate(std::string_view xml, std::string file, const FindTemplate& find);

} // namespace engine
