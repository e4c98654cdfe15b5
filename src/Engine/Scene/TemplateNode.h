#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct XMLAttribute {
    std::string name;
    std::string value;
};

// One element of a template file, with the templates it uses already put in place. Never changed once loaded.
struct TemplateNode {
    std::string name;
    std::vector<XMLAttribute> attributes;
    std::vector<std::shared_ptr<const TemplateNode>> children;
    std::shared_ptr<const std::string> file;
    int line = 0;
    // Of objects: inside how many used templates it lies, and whether it is one itself. A file that begins with <use>
    // extends that template and counts as one with it.
    int nesting = 0;
    bool isUsed = false;

    const std::string* FindAttribute(std::string_view attribute) const;
    // "templates/ui/button.xml:12"
    std::string GetPlace() const;
};

} // namespace engine
