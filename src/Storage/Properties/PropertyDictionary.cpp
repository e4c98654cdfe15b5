/*
 * Builds the balance as a tree of nodes and looks values up in it. Dotted keys are taken apart one
 * part at a time, each node passing the rest on to a child. Lines have to be added before
 * overrides, since an override only lands on a value that exists. Nodes store views, and the root
 * owns the texts handed to KeepText. Failed reads end in FailRead, which throws or reports to the
 * audit.
 */
#include "Storage/Properties/PropertyDictionary.h"

#include "Engine/Base/Log.h"

#include <algorithm>

namespace vtl {
namespace {

struct SplitKey {
    std::string_view baseKey; // empty if the key names a value of the node itself
    std::string_view rest;
};

// "shop.prices.cash" gives "shop" and "prices.cash". A key that starts with the separator is not
// divided and names a value of the node itself.
SplitKey Split(std::string_view key) {
    const auto separator = key.find(PropertyDictionary::KeySeparator);
    if (separator == key.npos || separator == 0) {
        return {{}, key};
    }
    return {key.substr(0, separator), key.substr(separator + 1)};
}

} // namespace

// The root refers to itself, so every node can reach the shared texts and flags through _root. Its
// name "Root" never shows up in full keys.
PropertyDictionary::PropertyDictionary(IPropertyAudit* audit) : _root(*this), _audit(audit), _baseKey("Root") {}

PropertyDictionary::PropertyDictionary(PropertyDictionary& parent, std::string_view baseKey)
    : _root(parent._root),
      _parent(&parent),
      _audit(parent._audit),
      _baseKey(baseKey) {}

std::string PropertyDictionary::GetFullKey(std::string_view key) const {
    // Climbs to the root: for "cash" in the node "prices" below "shop" the result is
    // "shop.prices.cash".
    return _parent ? _parent->GetFullKey(_baseKey) + KeySeparator + std::string(key) : std::string(key);
}

void PropertyDictionary::Refuse(std::string_view key, const std::string& reason) const {
    if (!_audit) {
        throw engine::Error(reason);
    }
    _audit->OnFailed(*this, key, reason);
}

void PropertyDictionary::AddProperty(std::string_view key, std::string_view value) {
    // Fewer than 32 separators means at most 32 parts, which bounds the recursion below and the
    // depth of the tree.
    if (std::ranges::count(key, KeySeparator) < MaxDepth) {
        AddProperty(key, value, true);
    } else {
        engine::Log::Error("A property is nested too deeply: '{}...'", key.substr(0, 100));
    }
}

void PropertyDictionary::AddProperty(std::string_view key, std::string_view value, bool overridable) {
    if (auto [baseKey, rest] = Split(key); !baseKey.empty()) {
        // In "shop.*prices.cash" the node is named "prices" and the value is closed. The flag
        // travels down with this line only, so another line below "prices" without the tag stays
        // open.
        if (baseKey.front() == NotOverridableTag) {
            baseKey.remove_prefix(1);
            overridable = false;
        }
        auto* nested = const_cast<PropertyDictionary*>(FindNested(baseKey));
        if (!nested) {
            // The constructor is private, which rules out make_unique. Nodes are held by pointer
            // so that they keep their address, which their children store, when the list grows.
            _nested.emplace_back(new PropertyDictionary(*this, baseKey));
            nested = _nested.back().get();
        }
        nested->AddProperty(rest, value, overridable);
        return;
    }
    if (key == TypeKey) {
        _type = value;
        // The type is also copied into the node, where an override would not reach it, so it is
        // closed.
        overridable = false;
    }
    if (Property* property = Find(key)) {
        property->value = value;
        // A later line replaces the value but can't open a key that an earlier line closed.
        property->overridable &= overridable;
    } else {
        _properties.push_back({.key = key, .value = value, .overridable = overridable});
    }
}

std::string_view PropertyDictionary::KeepText(std::string text) {
    // A forward_list never moves its elements, so views of earlier texts stay valid when another
    // one is added.
    return _texts.emplace_front(std::move(text));
}

void PropertyDictionary::AddPropertyOverride(std::string_view context, std::string_view key, std::string_view value) {
    const auto refuse = [&](const char* reason, std::string_view missing) {
        engine::Log::Warning("Property override from '{}' will be ignored. {}: '{} = {}'", context, reason,
                             GetFullKey(missing), value);
    };
    if (const auto [baseKey, rest] = Split(key); !baseKey.empty()) {
        // Unlike AddProperty this creates no nodes: a path that leaves the tree is refused at its
        // first missing part.
        if (auto* nested = const_cast<PropertyDictionary*>(FindNested(baseKey))) {
            nested->AddPropertyOverride(context, rest, value);
        } else {
            refuse("The key does not exist in the balance", baseKey);
        }
        return;
    }
    Property* property = Find(key);
    if (!property) {
        refuse("The key does not exist in the balance", key);
    } else if (!property->overridable) {
        refuse(fmt::format("The key '{}' can not be overridden", key).c_str(), key);
    } else if (property->override) {
        refuse("The key has already been overriden", key);
    } else {
        // The copy in the root makes the override independent of the text it came from.
        property->override = _root.KeepText(std::string(value));
        // From now on Read also checks the rules of values that come from the file, as they may
        // refer to an overridden one.
        _root._hasOverrides = true;
    }
}

// Nodes are small and their lines stand together: a walk from the end beats hashing.
PropertyDictionary::Property* PropertyDictionary::Find(std::string_view key) {
    // AddProperty keeps keys unique within a node, so the direction matters for speed only. The
    // pointer is valid until the node gets another property.
    const auto found = std::find_if(_properties.rbegin(), _properties.rend(),
                                    [key](const Property& property) { return property.key == key; });
    return found == _properties.rend() ? nullptr : &*found;
}

const PropertyDictionary* PropertyDictionary::FindNested(std::string_view key) const {
    // Looks at direct children only. Names hold no separator, so a dotted path finds nothing here.
    const auto found =
        std::find_if(_nested.rbegin(), _nested.rend(), [key](const auto& nested) { return nested->_baseKey == key; });
    return found == _nested.rend() ? nullptr : found->get();
}

const PropertyDictionary& PropertyDictionary::GetNested(std::string_view key) const {
    if (const PropertyDictionary* nested = FindNested(key)) {
        return *nested;
    }
    // Throws even with an audit, as there is no node to go on with.
    throw engine::Error("Nested property dictionary does not exist '" + GetFullKey(key) + "'");
}

std::vector<const PropertyDictionary*> PropertyDictionary::GetAllNestedWithType(std::string_view type) const {
    std::vector<const PropertyDictionary*> found;
    for (const auto& nested : _nested) {
        if (nested->_type == type) {
            found.push_back(nested.get());
        }
    }
    return found;
}

void PropertyDictionary::CheckRules(Rules rules, std::string_view value, char separator) const {
    for (const auto& rule : rules) {
        // Rules know a list of pairs by its separator, which a single pair lacks.
        const auto items =
            separator == ',' ? std::string(value) : std::string(PropertiesParser::TakeListContent(value)) + separator;
        if (!rule.holds(rule, *this, items)) {
            // Read catches this: a bad override is logged and the file's value is used, while a
            // bad value of the file goes to FailRead.
            throw PropertiesParser::ParseError(fmt::format("'{}' {} {}", value, rule.condition, rule.otherKey));
        }
    }
}

void PropertyDictionary::LogBadOverride(const Property& property, const std::string& type) const {
    engine::Log::Error("Failed to parse '{}' to '{}': {}", *property.override, type,
                       engine::Describe(std::current_exception()));
}

void PropertyDictionary::FailMissing(std::string_view key) const {
    // Thrown inside the try block of Read, so it reaches FailRead and becomes the cause of the
    // error there.
    throw engine::Error("Property does not exist '" + GetFullKey(key) + "'");
}

void PropertyDictionary::FailRead(std::string_view key) const {
    if (_audit) {
        // After this returns, Read gives an empty T, so a section can go on and report further
        // failures.
        _audit->OnFailed(*this, key, engine::Describe(std::current_exception()));
    } else {
        throw engine::Error("Failed to parse property key '" + GetFullKey(key) + "'", std::current_exception());
    }
}

} // namespace vtl
