/*
 * Turns the texts of a template element into the fields of a C++ object. FieldBinder takes an
 * attribute by name, wraps its text in a FieldSource and has it read by type; a reader that can't
 * use the text throws, and BindValue adds the place and the field to the message. Texts that name
 * objects or methods are resolved from the object being bound. _taken collects the names that were
 * asked for, so CheckNothingLeft has to come after the binding.
 */
#include "Engine/Scene/Fields.h"

#include "Engine/Base/Error.h"
#include "Engine/Base/Text.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Engine/Scene/TemplateNode.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <limits>

namespace engine {
namespace {

// The whole trimmed text has to be the number: "12px" stops at the p and fails, as do "+5", an
// empty text and a value too large for the type. The field is written only after a success.
template <class T>
void ReadNumber(const FieldSource& source, T& field, std::string_view wanted) {
    const auto text = Trim(source.GetText());
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size()) {
        FailField(source, wanted);
    }
    field = value;
}

std::vector<float> ReadNumbers(const FieldSource& source, std::size_t min, std::size_t max) {
    std::vector<float> numbers;
    ReadField(source, numbers);
    // Both bounds are included. The message for a range names just its two ends, which fits
    // callers whose bounds lie one apart.
    if (numbers.size() < min || numbers.size() > max) {
        FailField(source, min == max ? fmt::format("{} numbers", min) : fmt::format("{} or {} numbers", min, max));
    }
    return numbers;
}

// Events with an argument also take methods without one.
template <class Argument>
void BindEvent(const FieldSource& source, Event<Argument>& field) {
    const MethodFinder method = source.FindMethod();
    // A method without arguments wins over the others, and the value of the event is dropped.
    if (method.plain) {
        field.Subscribe([plain = method.plain](Argument) { plain(); });
    } else if constexpr (std::is_same_v<Argument, const std::string&>) {
        if (!method.withText) {
            FailField(source, "a method that takes a text");
        }
        field.Subscribe(method.withText);
    } else if constexpr (std::is_same_v<Argument, Vector2>) {
        if (!method.withPoint) {
            FailField(source, "a method that takes a point");
        }
        field.Subscribe(method.withPoint);
    } else {
        if (!method.withNumber) {
            FailField(source, "a method that takes a number");
        }
        // Every number travels as a float: true arrives as 1, and an int is exact up to 16777216.
        field.Subscribe([withNumber = method.withNumber](Argument value) { withNumber(float(value)); });
    }
}

// How deep the objects lie that belong to the same template as this one's components.
int GetInnerNesting(const SceneObject& object) {
    const TemplateNode* source = object.GetSource();
    // An object whose node is marked as used counts one level deeper, so with a nesting of 1 it
    // gives 2, and objects of nesting 2 below it are within reach. One without a node gives 0.
    return source ? source->nesting + int(source->isUsed) : 0;
}

// Searches level by level, beginning with the start itself, so the object nearest to it wins. One
// that lies deeper in templates than allowed doesn't fit, but the search still goes on through its
// children. Gives null when no level has a match.
SceneObject* FindNearest(SceneObject& start, std::string_view name, int deepestNesting) {
    const auto fits = [&](const SceneObject* object) {
        return object->GetName() == name && (!object->GetSource() || object->GetSource()->nesting <= deepestNesting);
    };
    for (std::vector<SceneObject*> level = {&start}; !level.empty();) {
        if (const auto found = std::ranges::find_if(level, fits); found != level.end()) {
            // Two matches on one level are an error, since picking either would hang on the order
            // of the children.
            if (std::any_of(found + 1, level.end(), fits)) {
                throw Error(fmt::format("two objects '{}' fit equally well.", name));
            }
            return *found;
        }
        std::vector<SceneObject*> next;
        for (const SceneObject* object : level) {
            for (const auto& child : object->GetChildren()) {
                next.push_back(&*child);
            }
        }
        level = std::move(next);
    }
    return nullptr;
}

} // namespace

void FailField(const FieldSource& source, std::string_view wanted) {
    throw Error(fmt::format("'{}' is not {}.", source.GetText(), wanted));
}

std::vector<std::string_view> SplitList(std::string_view text) {
    if (Trim(text).empty()) {
        return {};
    }
    // The parts are views into the given text, which has to outlive them.
    auto parts = Split(text, ',');
    std::ranges::transform(parts, parts.begin(), Trim);
    return parts;
}

void ReadField(const FieldSource& source, bool& field) {
    // Exactly these two spellings: "True" and "1" fail.
    if (source.GetText() != "true" && source.GetText() != "false") {
        FailField(source, "true or false");
    }
    field = source.GetText() == "true";
}

void ReadField(const FieldSource& source, int& field) {
    ReadNumber(source, field, "a whole number");
}
void ReadField(const FieldSource& source, std::int64_t& field) {
    ReadNumber(source, field, "a whole number");
}
void ReadField(const FieldSource& source, float& field) {
    ReadNumber(source, field, "a number");
}
void ReadField(const FieldSource& source, double& field) {
    ReadNumber(source, field, "a number");
}
void ReadField(const FieldSource& source, std::string& field) {
    field = source.GetText();
}

void ReadField(const FieldSource& source, Vector2& field) {
    const auto numbers = ReadNumbers(source, 2, 2);
    field = {numbers[0], numbers[1]};
}

void ReadField(const FieldSource& source, Vector3& field) {
    const auto numbers = ReadNumbers(source, 2, 3);
    // "4, 5" gives 4, 5 and 0.
    field = {numbers[0], numbers[1], numbers.size() > 2 ? numbers[2] : 0};
}

void ReadField(const FieldSource& source, Rect& field) {
    const auto numbers = ReadNumbers(source, 4, 4);
    field = {numbers[0], numbers[1], numbers[2], numbers[3]};
}

void ReadField(const FieldSource& source, std::vector<Vector2>& field) {
    std::vector<float> numbers;
    ReadField(source, numbers);
    if (numbers.size() % 2 != 0) {
        FailField(source, "pairs of numbers");
    }
    // Replaces what the field had, even by nothing. "1, 2, 3, 4" gives the points (1, 2) and (3,
    // 4).
    field.clear();
    for (std::size_t i = 0; i < numbers.size(); i += 2) {
        field.push_back({numbers[i], numbers[i + 1]});
    }
}

void ReadField(const FieldSource& source, Color& field) {
    auto digits = source.GetText();
    std::uint32_t value = 0;
    const bool hasSign = digits.starts_with('#');
    digits.remove_prefix(hasSign ? 1 : 0);
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    // Needs the sign and six or eight hexadecimal digits up to the very end. The limit of eight
    // also keeps the value within 32 bits.
    if (!hasSign || (digits.size() != 6 && digits.size() != 8) || error != std::errc() ||
        end != digits.data() + digits.size()) {
        FailField(source, "a colour such as #ffcc00");
    }
    if (digits.size() == 6) {
        // Six digits get a last share of 255: #ffcc00 becomes ffcc00ff, which is read from the top
        // byte down as 1, 0.8, 0 and 1.
        value = value << 8 | 0xFF;
    }
    const auto share = [value](int shift) { return float(value >> shift & 0xFF) / 255; };
    field = {share(24), share(16), share(8), share(0)};
}

void ReadField(const FieldSource& source, Event<>& field) {
    const MethodFinder method = source.FindMethod();
    if (!method.plain) {
        FailField(source, "a method without arguments");
    }
    field.Subscribe(method.plain);
}
void ReadField(const FieldSource& source, Event<bool>& field) {
    BindEvent(source, field);
}
void ReadField(const FieldSource& source, Event<int>& field) {
    BindEvent(source, field);
}
void ReadField(const FieldSource& source, Event<float>& field) {
    BindEvent(source, field);
}
void ReadField(const FieldSource& source, Event<Vector2>& field) {
    BindEvent(source, field);
}
void ReadField(const FieldSource& source, Event<const std::string&>& field) {
    BindEvent(source, field);
}
void ReadField(const FieldSource& source, Ref<SceneObject>& field) {
    field = &source.FindObject();
}

SceneObject& FieldSource::FindObject() const {
    // "@Name" means a prototype from the template library, not an object near this one.
    if (_text.starts_with('@')) {
        return Application::Get().GetService<TemplateLibrary>().GetPrototype(_text.substr(1));
    }
    if (_text == ".") {
        return _binder.GetObject();
    }
    const bool fromRoot = _text.starts_with('/');
    SceneObject& start = fromRoot ? _binder.GetRoot() : _binder.GetObject();
    const auto path = fromRoot ? _text.substr(1) : _text;
    SceneObject* found = &start;
    // Each step looks anywhere below the object found before, not just among its children:
    // "Panel/Title" is the nearest Panel and then the nearest Title from there. An empty path has
    // no steps, so "/" alone is the root.
    for (const auto name : path.empty() ? std::vector<std::string_view>() : Split(path, '/')) {
        // At the root ".." no longer climbs but is looked up as a name, so a path can't lead out
        // above it.
        if (name == ".." && found != &_binder.GetRoot()) {
            found = found->GetParent();
            continue;
        }
        // Objects of the same template come first, even when one inside a nested template is
        // nearer. Only a name that was written out may then reach into nested templates; an
        // implied one fails, with a hint if such an object exists.
        SceneObject* own = FindNearest(*found, name, GetInnerNesting(*found));
        found = own || _isImplied ? own : FindNearest(*found, name, std::numeric_limits<int>::max());
        if (!found) {
            throw Error(fmt::format(
                "found no object '{}'{}.", _text,
                _isImplied && start.Find(name) ? " but inside another template; name it to mean that one" : ""));
        }
    }
    return *found;
}

std::vector<Component*> FieldSource::FindComponents() const {
    std::vector<Component*> components;
    for (const auto& component : FindObject().GetComponents()) {
        components.push_back(component.get());
    }
    return components;
}

MethodFinder FieldSource::FindMethod() const {
    // "SetPage(3)" has its bracket at 7 and a size of 10, so the name is the first 7 characters
    // and the argument the 10 - 7 - 2 = 1 character after the bracket. "Close()" passes an empty
    // argument. Without a closing bracket at the end the whole text is the name.
    const auto bracket = _text.find('(');
    const bool hasArgument = bracket != std::string_view::npos && _text.ends_with(')');
    MethodFinder finder = hasArgument ? MethodFinder(_text.substr(0, bracket),
                                                     With(_text.substr(bracket + 1, _text.size() - bracket - 2)))
                                      : MethodFinder(_text);
    // Goes from the object up through its parents, even past the binder's root, and stops at the
    // first object that has the method. All components of that object are visited before the
    // check.
    for (SceneObject* object = &_binder.GetObject(); object && !finder.HasFound(); object = object->GetParent()) {
        for (const auto& component : object->GetComponents()) {
            component->VisitMethods(finder);
        }
    }
    if (!finder.HasFound()) {
        throw Error(fmt::format("found no method '{}'.", _text));
    }
    return finder;
}

// Cuts the first name off a list: "_speed, _size" gives "speed" and leaves " _size" for the next
// call. The last name leaves the list empty, which can end a caller's loop. One leading underscore
// is dropped, so templates write the names without it.
std::string_view FieldBinder::TakeName(std::string_view& names) {
    const auto comma = names.find(',');
    auto name = Trim(names.substr(0, comma));
    names.remove_prefix(comma == std::string_view::npos ? names.size() : comma + 1);
    name.remove_prefix(name.starts_with('_') ? 1 : 0);
    return name;
}

std::optional<std::string_view> FieldBinder::TakeAttribute(std::string_view name) {
    const auto* value = _element.FindAttribute(name);
    if (!value) {
        return std::nullopt;
    }
    // Noted before the value is read, and also when it is empty.
    _taken.push_back(name);
    return *value;
}

const TemplateNode* FieldBinder::TakeChild(std::string_view name) {
    for (const auto& child : _element.children) {
        if (child->name == name) {
            _taken.push_back(name);
            return child.get();
        }
    }
    return nullptr;
}

std::vector<const TemplateNode*> FieldBinder::GetItems(const TemplateNode& list) {
    std::vector<const TemplateNode*> items;
    for (const auto& item : list.children) {
        items.push_back(item.get());
    }
    return items;
}

std::string_view FieldBinder::GetKind(const TemplateNode& element) {
    return element.name;
}

void FieldBinder::FailUnknownKind(const TemplateNode& element) {
    throw Error(fmt::format("{}: there is no kind '{}'.", element.GetPlace(), element.name));
}

void FieldBinder::BindValue(std::string_view name, void* field, const ValueKind& kind) {
    const auto text = TakeAttribute(name);
    // A missing attribute leaves the field at its default, unless the kind is implied: then the
    // name of the field itself serves as the text, and the source is told so. An empty text also
    // leaves the field alone if the kind allows it.
    if ((!text && !kind.isImplied) || (text && text->empty() && kind.mayBeEmpty)) {
        return;
    }
    try {
        kind.read(FieldSource(*this, text.value_or(name), !text), field);
    } catch (const std::exception& error) {
        // The readers know just the text, so the place, element and field are added here.
        throw Error(fmt::format("{}: {}.{}: {}", _element.GetPlace(), _element.name, name, error.what()));
    }
}

void FieldBinder::CheckNothingLeft() const {
    const auto check = [this](const std::string& name) {
        // Catches misspelt names, which would otherwise leave a default without a word. "enabled"
        // passes without having been taken.
        if (name != "enabled" && std::ranges::find(_taken, name) == _taken.end()) {
            throw Error(fmt::format("{}: {} has no field '{}'.", _element.GetPlace(), _element.name, name));
        }
    };
    for (const auto& attribute : _element.attributes) {
        check(attribute.name);
    }
    for (const auto& child : _element.children) {
        check(child->name);
    }
}

} // namespace engine
