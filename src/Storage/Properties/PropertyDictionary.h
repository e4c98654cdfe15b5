#pragma once

#include "Storage/Properties/BalanceValidation.h"
#include "Storage/Properties/PropertiesParser.h"

#include <forward_list>
#include <initializer_list>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace vtl {

class IPropertyAudit;

// One node of the balance: the values written under one dotted path, and the nodes below it. Values are kept as texts
// and parsed anew by each call, so sections read them once, in their constructor. A failure is an engine::Error that
// names the full key.
class PropertyDictionary {
public:
    using Rules = std::initializer_list<BalanceValidation::Rule>;

    static constexpr std::string_view TypeKey = "type";
    static constexpr char NotOverridableTag = '*';
    static constexpr char KeySeparator = '.';
    static constexpr int MaxDepth = 32;

    // The root of a tree. All other nodes belong to it. The audit, if there is one, follows every read.
    explicit PropertyDictionary(IPropertyAudit* audit = nullptr);
    PropertyDictionary(const PropertyDictionary&) = delete;
    PropertyDictionary& operator=(const PropertyDictionary&) = delete;

    const PropertyDictionary& GetRoot() const { return _root; }
    std::string_view GetBaseKey() const { return _baseKey; } // the last part of its path
    std::string_view GetType() const { return _type; }       // the value of its key "type", empty if it has none
    std::string GetFullKey(std::string_view key) const;

    bool HasProperty(std::string_view key) const { return Find(key) != nullptr; }
    template <class T>
    T GetProperty(std::string_view key, Rules rules = {}) const {
        return Read<T>(key, rules, PropertiesParser::Parse<T>);
    }
    template <class T>
    T GetOptionalProperty(std::string_view key, T defaultValue, Rules rules = {}) const {
        return IsGiven<T>(key) ? GetProperty<T>(key, rules) : std::move(defaultValue);
    }
    template <class T>
    std::optional<T> GetOptionalProperty(std::string_view key) const {
        return IsGiven<T>(key) ? std::optional(GetProperty<T>(key)) : std::nullopt;
    }
    template <class T>
    std::vector<T> GetPropertyList(std::string_view key, Rules rules = {}) const {
        return Read<std::vector<T>>(key, rules, PropertiesParser::ParseList<T>, PropertiesParser::ListSeparator<T>);
    }
    template <class T>
    std::vector<T> GetOptionalPropertyList(std::string_view key, Rules rules = {}) const {
        return IsGiven<T>(key) ? GetPropertyList<T>(key, rules) : std::vector<T>();
    }

    bool HasNestedProperties(std::string_view key) const { return FindNested(key) != nullptr; }
    const PropertyDictionary* FindNested(std::string_view key) const;
    const PropertyDictionary& GetNested(std::string_view key) const;
    // Those whose type is exactly this one, in the order in which the file first names them.
    std::vector<const PropertyDictionary*> GetAllNestedWithType(std::string_view type) const;

    // Raises an error about a value that can be read but makes no sense. Returns only to an audit.
    void Refuse(std::string_view key, const std::string& reason) const;

    // Adds a line of the file; a later line of the same key replaces it. A part of the path (not the last one) that
    // begins with "*" closes the value to overrides. Both texts must live as long as the tree. A path of more than
    // MaxDepth parts, which only a damaged text has, is logged and left out.
    void AddProperty(std::string_view key, std::string_view value);
    // Takes over a text that AddProperty is to get pieces of.
    std::string_view KeepText(std::string text);
    // Lays a value over one of the file. The first override of a key counts; one that is refused is logged.
    void AddPropertyOverride(std::string_view context, std::string_view key, std::string_view value);

    // Of a root: whether overrides lie over any of its values, and whether the tree reads as if there were none.
    bool HasOverrides() const { return _hasOverrides; }
    void SetOverridesIgnored(bool ignored) { _ignoresOverrides = ignored; }

private:
    struct Property {
        std::string_view key;
        std::string_view value;
        std::optional<std::string_view> override = {};
        bool overridable = true;
    };

    PropertyDictionary(PropertyDictionary& parent, std::string_view baseKey);
    void AddProperty(std::string_view key, std::string_view value, bool overridable);
    Property* Find(std::string_view key);
    const Property* Find(std::string_view key) const { return const_cast<PropertyDictionary*>(this)->Find(key); }

    template <class T>
    bool IsGiven(std::string_view key) const;
    template <class T>
    T Read(std::string_view key, Rules rules, T (*parse)(std::string_view), char separator = ',') const;
    void CheckRules(Rules rules, std::string_view value, char separator) const;
    [[noreturn]] void FailMissing(std::string_view key) const;
    // Both are called while a failure is handled. The second one returns only to an audit, which collects all of them.
    void LogBadOverride(const Property& property, const std::string& type) const;
    void FailRead(std::string_view key) const;

    PropertyDictionary& _root;
    const PropertyDictionary* _parent = nullptr;
    IPropertyAudit* _audit;

    // Of the root.
    std::forward_list<std::string> _texts;
    bool _hasOverrides = false;
    bool _ignoresOverrides = false;

    std::string_view _baseKey;
    std::string_view _type;
    std::vector<Property> _properties;
    std::vector<std::unique_ptr<PropertyDictionary>> _nested;
};

// Learns from the sections themselves what they expect of the balance. The game runs without one.
class IPropertyAudit {
public:
    virtual ~IPropertyAudit() = default;

    // A section asks for a value, whether the balance has it or not.
    virtual void OnRead(const PropertyDictionary& node, std::string_view key, const std::string& type) = 0;
    // What would stop the game. The section goes on with an empty value.
    virtual void OnFailed(const PropertyDictionary& node, std::string_view key, const std::string& reason) = 0;
};

template <class T>
bool PropertyDictionary::IsGiven(std::string_view key) const {
    if (_audit) {
        _audit->OnRead(*this, key, PropertiesParser::GetTypeName<T>());
    }
    return HasProperty(key);
}

template <class T>
T PropertyDictionary::Read(std::string_view key, Rules rules, T (*parse)(std::string_view), char separator) const {
    if (_audit) {
        _audit->OnRead(*this, key, PropertiesParser::GetTypeName<T>());
    }
    const Property* property = Find(key);
    if (property && property->override && !_root._ignoresOverrides) {
        try {
            T value = parse(*property->override);
            CheckRules(rules, *property->override, separator);
            return value;
        } catch (const std::exception&) {
            LogBadOverride(*property, PropertiesParser::GetTypeName<T>());
        }
    }
    try {
        if (!property) {
            FailMissing(key);
        }
        T value = parse(property->value);
        // A rule also breaks when the value that it compares with is overridden.
        if (_audit || (_root._hasOverrides && !_root._ignoresOverrides)) {
            CheckRules(rules, property->value, separator);
        }
        return value;
    } catch (const std::exception&) {
        FailRead(key);
        return T();
    }
}

} // namespace vtl
