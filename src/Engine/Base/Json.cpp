/*
 * Reads JSON text into a tree of values without building the library's own document first. The
 * parser reports each part to a builder, which puts it into the innermost open container or makes
 * it the root. Containers are attached when they open and filled afterwards, so closing one only
 * takes it off the stack.
 */
#include "Engine/Base/Json.h"

#include "Engine/Base/Error.h"

#include <nlohmann/json.hpp>

#include <limits>

namespace engine {

namespace {

// Takes the parts of a text one by one, as the library reads them, and puts the value together.
class JsonBuilder : public nlohmann::json_sax<nlohmann::json> {
public:
    Value TakeRoot() { return std::move(_root); }

    bool null() override { return Add({}); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(std::int64_t value) override { return Add(value); }
    bool number_unsigned(std::uint64_t value) override {
        // Whole numbers above the signed range, such as 9223372036854775808, become doubles and
        // may lose digits.
        const bool fits = value <= std::uint64_t(std::numeric_limits<std::int64_t>::max());
        return fits ? Add(std::int64_t(value)) : Add(double(value));
    }
    bool number_float(double value, const std::string&) override { return Add(value); }
    bool string(std::string& text) override { return Add(std::move(text)); }
    bool binary(binary_t&) override { return false; } // never in texts

    bool start_object(std::size_t) override { return Open(MakeShared<ValueNode>()); }
    bool start_array(std::size_t) override { return Open(MakeShared<ValueList>()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(std::string& name) override {
        // One key is enough for all levels, because a container is attached under its key before
        // its own keys arrive.
        _key = std::move(name);
        return true;
    }

    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& problem) override {
        // As this throws, ParseJson needn't look at the parser's result.
        throw Error(std::string("Failed to read JSON: ") + problem.what());
    }

private:
    static constexpr std::size_t MaxDepth = 200;

    bool Add(Value value) {
        if (_open.empty()) {
            _root = std::move(value);
        } else if (ValueNode* const node = _open.back().GetNode()) {
            node->Set(_key, std::move(value));
        } else {
            _open.back().GetItems()->push_back(std::move(value));
        }
        return true;
    }
    bool Open(Value container) {
        // The stack holds the containers around the new one, so 200 levels pass and the 201st
        // raises the error.
        if (_open.size() == MaxDepth) {
            throw Error("Failed to read JSON: it is nested too deeply.");
        }
        // The tree and the stack refer to the same container, so what is added through the stack
        // shows up in the tree.
        Add(container);
        _open.push_back(std::move(container));
        return true;
    }
    bool Close() {
        _open.pop_back();
        return true;
    }

    Value _root;
    std::vector<Value> _open; // containers that aren't complete yet, the innermost last
    std::string _key;
};

} // namespace

Value ParseJson(std::string_view text, JsonEnd end) {
    JsonBuilder builder;
    nlohmann::json::sax_parse(text, &builder, nlohmann::json::input_format_t::json, end == JsonEnd::Strict);
    return builder.TakeRoot();
}

} // namespace engine
