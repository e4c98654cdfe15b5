/*
 * Turns the XML of one file into a tree of shared, constant nodes in which each <use> element is
 * replaced by the template it names, changed as the element says. Convert goes down the elements
 * and handles a <use> only after its children, so the changes are resolved themselves before Use
 * lays them over a copy of the template. What the finder returns may be part of other trees too,
 * so a node is copied before it is changed and the copy takes its place in the parent. Errors
 * thrown here carry the file and line of the element at fault.
 */
#include "Engine/Scene/TemplateReader.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"

#include <fmt/format.h>
#include <pugixml.hpp>

#include <algorithm>
#include <utility>

namespace engine {
namespace {

using NodePointer = std::shared_ptr<const TemplateNode>;

constexpr int DeepestNesting = 200;

bool IsObject(const TemplateNode& node) {
    return node.name == "object";
}

// A value that begins with the dots is joined to the old one: "a, b" changed by "..., c" becomes
// "a, b, c", and an empty old value gets no comma in front. An attribute that is new to the node
// is added as it stands, dots included.
void SetAttribute(TemplateNode& node, const XMLAttribute& attribute) {
    constexpr std::string_view Former = "..., ";
    const auto found = std::ranges::find(node.attributes, attribute.name, &XMLAttribute::name);
    if (found == node.attributes.end()) {
        node.attributes.push_back(attribute);
    } else if (attribute.value.starts_with(Former)) {
        found->value += (found->value.empty() ? "" : ", ") + attribute.value.substr(Former.size());
    } else {
        found->value = attribute.value;
    }
}

// All but the one that says what is changed. A mistake in them is one of the changing file.
void ChangeAttributes(TemplateNode& node, const TemplateNode& changes, std::string_view except = {}) {
    for (const auto& attribute : changes.attributes) {
        if (attribute.name != except) {
            SetAttribute(node, attribute);
            // A node has one place for all its attributes, so after a change the untouched ones
            // are reported there too. Changes without attributes leave the place alone.
            node.file = changes.file;
            node.line = changes.line;
        }
    }
}

// Counts one level more for the objects below, not for the object itself. A label in a button
// template gets 1 when a popup uses the button; when a screen uses that popup, the label gets 2
// and the button 1. The children are copied because the template still holds the same nodes.
void Nest(TemplateNode& object) {
    for (auto& child : object.children) {
        if (IsObject(*child)) {
            auto nested = std::make_shared<TemplateNode>(*child);
            ++nested->nesting;
            Nest(*nested);
            child = std::move(nested);
        }
    }
}

class Reader {
public:
    // Keeps a view of the text and a reference to the finder, so both have to outlive the reader.
    Reader(std::string_view xml, std::string file, const FindTemplate& find)
        : _xml(xml),
          _file(std::make_shared<const std::string>(std::move(file))),
          _find(find) {}

    NodePointer Read() {
        pugi::xml_document document;
        // The parser works on a copy of its own, so the text stays intact for counting lines.
        const auto result = document.load_buffer(_xml.data(), _xml.size());
        if (!result) {
            throw Error(
                fmt::format("Failed to read '{}:{}': {}.", *_file, LineAt(result.offset), result.description()));
        }
        return Convert(document.document_element(), 0);
    }

private:
    NodePointer Convert(const pugi::xml_node& element, int depth) {
        auto node = std::make_shared<TemplateNode>();
        node->name = element.name();
        node->file = _file;
        node->line = LineAt(element.offset_debug());
        // The root has depth 0, so an element 201 levels down is refused before the recursion goes
        // on and uses up the stack.
        if (depth > DeepestNesting) {
            throw Error(fmt::format("{}: nested too deeply.", node->GetPlace()));
        }
        for (const auto& attribute : element.attributes()) {
            node->attributes.push_back({attribute.name(), attribute.value()});
        }
        for (const auto& child : element.children()) {
            if (child.type() == pugi::node_element) {
                node->children.push_back(Convert(child, depth + 1));
            }
        }
        // A <use> at the root extends its template instead of lying inside another object, so it
        // is not marked as used and adds no nesting.
        return node->name == "use" ? Use(*node, depth > 0) : node;
    }

    // The template named by a <use> element, with the element's changes.
    NodePointer Use(const TemplateNode& use, bool isNested) {
        const auto* name = use.FindAttribute("template");
        if (!name) {
            throw Error(fmt::format("{}: says no template.", use.GetPlace()));
        }
        // Copies the root only; its children stay shared until something below them changes. The
        // finder has to throw for an unknown name, since its result is dereferenced at once.
        TemplateNode changed = *FindUsed(*name, use);
        // Comes before the changes, so that objects added by the <use> don't count as lying inside
        // the template.
        if (isNested) {
            changed.isUsed = true;
            Nest(changed);
        }
        ChangeAttributes(changed, use, "template");
        Change(changed, use);
        return std::make_shared<const TemplateNode>(std::move(changed));
    }

    NodePointer FindUsed(const std::string& name, const TemplateNode& use) const {
        try {
            return _find(name);
        } catch (const std::exception&) {
            throw Error(fmt::format("{}: failed to use template '{}'.", use.GetPlace(), name),
                        std::current_exception());
        }
    }

    // Changes apply in the order of the file, so an <at> can reach an object that the same element
    // added before it.
    static void Change(TemplateNode& object, const TemplateNode& changes) {
        for (const auto& change : changes.children) {
            if (change->name == "at") {
                ChangeAt(object, *change);
            } else if (IsObject(*change)) {
                // An object is added even if one of that name exists; to change an existing one
                // takes an <at>.
                object.children.push_back(change);
            } else {
                ChangeComponent(object, change);
            }
        }
    }

    // Components are matched by element name, and the first match is the one changed. Without a
    // match the change itself becomes a further component.
    static void ChangeComponent(TemplateNode& object, const NodePointer& change) {
        const auto found =
            std::ranges::find(object.children, change->name, [](const auto& child) { return child->name; });
        if (found == object.children.end()) {
            object.children.push_back(change);
            return;
        }
        TemplateNode component = **found;
        ChangeAttributes(component, *change);
        for (const auto& child : change->children) {
            std::erase_if(component.children, [&](const auto& old) { return old->name == child->name; });
            component.children.push_back(child);
        }
        *found = std::make_shared<const TemplateNode>(std::move(component));
    }

    static void ChangeAt(TemplateNode& object, const TemplateNode& at) {
        const auto* path = at.FindAttribute("path");
        if (!path || !ChangeBelow(object, *path, at)) {
            throw Error(fmt::format("{}: found no object '{}'.", at.GetPlace(), path ? *path : ""));
        }
    }

    // Copies the objects on the way down, since others may use the same template.
    static bool ChangeBelow(TemplateNode& object, std::string_view path, const TemplateNode& at) {
        // For "panel/label" the step is "panel", and "label" is left for the next level down.
        // Without a slash, the substring up to npos is the whole path.
        const auto slash = path.find('/');
        const auto step = path.substr(0, slash);
        for (auto& child : object.children) {
            const auto* name = IsObject(*child) ? child->FindAttribute("name") : nullptr;
            if (!name || *name != step) {
                continue;
            }
            TemplateNode changed = *child;
            if (slash != std::string_view::npos) {
                // The first object of that name decides: if the rest of the path isn't found below
                // it, siblings of the same name are not tried. The copy is dropped then, and the
                // tree stays as it was.
                if (!ChangeBelow(changed, path.substr(slash + 1), at)) {
                    return false;
                }
            } else {
                ChangeAttributes(changed, at, "path");
                if (at.FindAttribute("name")) { // whoever names an object means to use it
                    changed.nesting = 0;
                }
                Change(changed, at);
            }
            child = std::make_shared<const TemplateNode>(std::move(changed));
            return true;
        }
        return false;
    }

    int LineAt(std::ptrdiff_t offset) const {
        return 1 + int(std::ranges::count(_xml.substr(0, std::size_t(std::max<std::ptrdiff_t>(offset, 0))), '\n'));
    }

    std::string_view _xml;
    std::shared_ptr<const std::string> _file;
    const FindTemplate& _find;
};

} // namespace

// The result points into the node and is valid only as long as that lives unchanged.
const std::string* TemplateNode::FindAttribute(std::string_view attribute) const {
    const auto found = std::ranges::find(attributes, attribute, &XMLAttribute::name);
    return found == attributes.end() ? nullptr : &found->value;
}

std::string TemplateNode::GetPlace() const {
    return fmt::format("{}:{}", file ? *file : "", line);
}

NodePointer ReadTemplate(std::string_view xml, std::string file, const FindTemplate& find) {
    return Reader(xml, std::move(file), find).Read();
}

} // namespace engine
