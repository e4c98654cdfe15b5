#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"
#include "Engine/Base/Math.h"
#include "Engine/Base/Ref.h"

#include <concepts>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

// How components are filled and wired by templates. A component lists its fields and the methods that buttons and
// animations call, each time after its base class:
//
//     class ShopPopup : public Popup {
//     public:
//         FIELDS(Popup, _closeButton, _title, _price)
//         METHODS(Popup, OnCloseClicked)
//
// The template names them without the underscore: <ShopPopup price="12"/>. A Ref that the template doesn't mention
// takes the object of its name below its own one.
#define FIELDS(Base, ...)                                                                                              \
    void VisitFields(::engine::FieldBinder& binder) override {                                                         \
        Base::VisitFields(binder);                                                                                     \
        BIND_FIELDS(binder, __VA_ARGS__);                                                                              \
    }

// The same for a plain record inside a component.
#define RECORD_FIELDS(...)                                                                                             \
    void VisitFields(::engine::FieldBinder& binder) {                                                                  \
        BIND_FIELDS(binder, __VA_ARGS__);                                                                              \
    }

// For a VisitFields in the source file, which spares the header the includes of the fields' types.
#define BIND_FIELDS(binder, ...) (binder).Bind(#__VA_ARGS__, __VA_ARGS__)

#define METHODS(Base, ...)                                                                                             \
    void VisitMethods(::engine::MethodFinder& finder) override {                                                       \
        Base::VisitMethods(finder);                                                                                    \
        using Self = std::remove_reference_t<decltype(*this)>;                                                         \
        VTL_FOR_EACH(VTL_OFFER_METHOD, __VA_ARGS__)                                                                    \
    }
#define VTL_OFFER_METHOD(method) finder.Offer(#method, this, &Self::method);

// VTL_FOR_EACH(m, a, b, ...) becomes m(a) m(b) ..., for up to 256 arguments.
#define VTL_FOR_EACH(macro, ...) __VA_OPT__(VTL_REPEAT(VTL_FOR_EACH_STEP(macro, __VA_ARGS__)))
#define VTL_FOR_EACH_STEP(macro, first, ...)                                                                           \
    macro(first) __VA_OPT__(VTL_FOR_EACH_AGAIN VTL_PARENTHESES(macro, __VA_ARGS__))
#define VTL_FOR_EACH_AGAIN() VTL_FOR_EACH_STEP
#define VTL_PARENTHESES ()
#define VTL_REPEAT(...) VTL_REPEAT4(VTL_REPEAT4(VTL_REPEAT4(VTL_REPEAT4(__VA_ARGS__))))
#define VTL_REPEAT4(...) VTL_REPEAT3(VTL_REPEAT3(VTL_REPEAT3(VTL_REPEAT3(__VA_ARGS__))))
#define VTL_REPEAT3(...) VTL_REPEAT2(VTL_REPEAT2(VTL_REPEAT2(VTL_REPEAT2(__VA_ARGS__))))
#define VTL_REPEAT2(...) VTL_REPEAT1(VTL_REPEAT1(VTL_REPEAT1(VTL_REPEAT1(__VA_ARGS__))))
#define VTL_REPEAT1(...) __VA_ARGS__

namespace engine {

class Component;
class FieldBinder;
class MethodFinder;
class SceneObject;
struct TemplateNode;

// What a template says about one field.
class FieldSource {
public:
    // The text is implied if it is only the field's own name, because the template says nothing.
    FieldSource(FieldBinder& binder, std::string_view text, bool isImplied = false)
        : _binder(binder),
          _text(text),
          _isImplied(isImplied) {}

    std::string_view GetText() const { return _text; }

    // The object at a path below the component's own one: "panel/title"; "." is that object itself, "/" the
    // template's root, where a path may also begin. "@shop/row" is another template, to make copies of. The nearest
    // object of the name is meant, and the template's own ones come before those inside the templates that it uses,
    // which an implied name never reaches. An error if there is none, or two that are equally near.
    SceneObject& FindObject() const;
    std::vector<Component*> FindComponents() const; // of that object
    // A method of this or the nearest component above, perhaps with its argument: "OnClicked" or "OnTabClicked(2)". An
    // error if there is none.
    MethodFinder FindMethod() const;

    FieldSource With(std::string_view text) const { return {_binder, text}; }

private:
    FieldBinder& _binder;
    std::string_view _text;
    bool _isImplied;
};

// Looks for a method by name and keeps it in the shape that its arguments ask for.
class MethodFinder {
public:
    explicit MethodFinder(std::string_view name, std::optional<FieldSource> argument = {})
        : _name(name),
          _argument(argument) {}

    template <class Owner, class Method>
    void Offer(std::string_view name, Owner* owner, Method method) {
        if (name == _name) {
            Keep(owner, method);
        }
    }
    bool HasFound() const { return plain || withText || withPoint || withNumber; }

    Callback<> plain; // also one whose argument is known
    Callback<const std::string&> withText;
    Callback<Vector2> withPoint;
    Callback<float> withNumber;

private:
    template <class Owner, class Method>
    void Keep(Owner* owner, Method method) {
        if (!_argument) {
            plain = Callback<>(owner, method);
        }
    }
    template <class Owner, class Object, class Argument>
    void Keep(Owner* owner, void (Object::*method)(Argument)) {
        using Value = std::remove_cvref_t<Argument>;
        if (_argument) {
            Value value{};
            ReadField(*_argument, value);
            plain = Callback<>(owner, [owner, method, value] { (owner->*method)(value); });
        } else if constexpr (std::is_same_v<Value, std::string>) {
            withText = Callback<const std::string&>(owner, method);
        } else if constexpr (std::is_same_v<Value, Vector2>) {
            withPoint = Callback<Vector2>(owner, method);
        } else { // flags and enumerations travel as numbers
            withNumber = Callback<float>(owner, [owner, method](float value) { (owner->*method)(Value(value)); });
        }
    }

    std::string_view _name;
    std::optional<FieldSource> _argument;
};

// Reads one value. For a type of your own, declare ReadField(const FieldSource&, T&) beside it.
void ReadField(const FieldSource& source, bool& field);
void ReadField(const FieldSource& source, int& field);
void ReadField(const FieldSource& source, std::int64_t& field);
void ReadField(const FieldSource& source, float& field);
void ReadField(const FieldSource& source, double& field);
void ReadField(const FieldSource& source, std::string& field);
void ReadField(const FieldSource& source, Vector2& field);              // "x, y"
void ReadField(const FieldSource& source, Vector3& field);              // "x, y" or "x, y, z"
void ReadField(const FieldSource& source, Rect& field);                 // "x, y, width, height"
void ReadField(const FieldSource& source, std::vector<Vector2>& field); // "x, y, x, y" and so on
void ReadField(const FieldSource& source, Color& field);                // "#rrggbb" or "#rrggbbaa"
void ReadField(const FieldSource& source, Event<>& field);              // the name of a method
void ReadField(const FieldSource& source, Event<bool>& field);
void ReadField(const FieldSource& source, Event<int>& field);
void ReadField(const FieldSource& source, Event<float>& field);
void ReadField(const FieldSource& source, Event<Vector2>& field);
void ReadField(const FieldSource& source, Event<const std::string&>& field);
void ReadField(const FieldSource& source, Ref<SceneObject>& field);

[[noreturn]] void FailField(const FieldSource& source, std::string_view wanted);
std::vector<std::string_view> SplitList(std::string_view text);

template <NamedEnum T>
void ReadField(const FieldSource& source, T& field) {
    const auto value = TryParseEnum<T>(source.GetText());
    if (!value) {
        FailField(source, EnumTableOf<T>().GetTypeName());
    }
    field = *value;
}

// A component or an interface of one.
template <class T>
void ReadField(const FieldSource& source, Ref<T>& field);

// A value that the template may leave out.
template <class T>
void ReadField(const FieldSource& source, std::optional<T>& field) {
    ReadField(source, field.emplace());
}

// Several values, joined by commas.
template <class T>
void ReadField(const FieldSource& source, std::vector<T>& field) {
    field.clear();
    for (const auto part : SplitList(source.GetText())) {
        ReadField(source.With(part), field.emplace_back());
    }
}

// A reference that stays empty unless the template names an object.
template <class T>
class OptionalRef : public Ref<T> {
public:
    using Ref<T>::Ref;
};

template <class T>
inline constexpr bool IsRef = false;
template <class T>
inline constexpr bool IsRef<Ref<T>> = true;
template <class T>
inline constexpr bool IsOptionalRef = false;
template <class T>
inline constexpr bool IsOptionalRef<OptionalRef<T>> = true;

template <class T>
concept FieldRecord = requires(T& record, FieldBinder& binder) { record.VisitFields(binder); };

// A record of which there are several kinds, such as the effects of a text. Each has an element of its kind's name:
//
//     <effects><outline size="2, 2"/><shadow/></effects>
//
// T::Create makes one of them, or returns null for an unknown kind.
template <class T>
concept FieldRecordFamily = FieldRecord<T> && requires(std::string_view kind) {
    { T::Create(kind) } -> std::convertible_to<std::shared_ptr<T>>;
};
template <class T>
inline constexpr bool IsFamilyMember = false;
template <FieldRecordFamily T>
inline constexpr bool IsFamilyMember<std::shared_ptr<T>> = true;

// Fills the fields of one component, or of a record in it, from its element in a template.
class FieldBinder {
public:
    FieldBinder(const TemplateNode& element, SceneObject& object, SceneObject& root)
        : _element(element),
          _object(object),
          _root(root) {}

    template <class... F>
    void Bind(std::string_view names, F&... fields) {
        (BindOne(TakeName(names), fields), ...);
    }

    // After all fields are bound: whatever the element says beyond them is an error.
    void CheckNothingLeft() const;

    SceneObject& GetObject() const { return _object; }
    SceneObject& GetRoot() const { return _root; }

private:
    template <class T>
    void BindOne(std::string_view name, T& field) {
        if constexpr (FieldRecord<T>) {
            if (const TemplateNode* child = TakeChild(name)) {
                BindRecord(*child, field);
            }
        } else if constexpr (IsFamilyMember<T>) {
            if (const TemplateNode* child = TakeChild(name)) {
                for (const TemplateNode* element : GetItems(*child)) {
                    BindRecord(*element, field);
                }
            }
        } else {
            if constexpr (requires {
                              typename T::value_type;
                              requires FieldRecord<typename T::value_type> || IsFamilyMember<typename T::value_type>;
                          }) {
                BindRecords(name, field);
            } else {
                const auto read = [](const FieldSource& source, void* value) {
                    ReadField(source, *static_cast<T*>(value));
                };
                BindValue(name, &field, {read, IsRef<T>, IsRef<T> || IsOptionalRef<T>});
            }
        }
    }

    // How a field is read from its attribute.
    struct ValueKind {
        void (*read)(const FieldSource& source, void* field);
        bool isImplied;  // it is read from its own name if there is no attribute
        bool mayBeEmpty; // an empty attribute leaves it empty on purpose
    };
    void BindValue(std::string_view name, void* field, const ValueKind& kind);

    template <class T>
    void BindRecord(const TemplateNode& element, T& record) {
        FieldBinder binder(element, _object, _root);
        record.VisitFields(binder);
        binder.CheckNothingLeft();
    }
    template <class T>
    void BindRecord(const TemplateNode& element, std::shared_ptr<T>& record) {
        record = T::Create(GetKind(element));
        if (!record) {
            FailUnknownKind(element);
        }
        BindRecord(element, *record);
    }

    template <class T>
    void BindRecords(std::string_view name, T& records) {
        if (const TemplateNode* list = TakeChild(name)) {
            const auto elements = GetItems(*list);
            records.clear();
            records.reserve(elements.size()); // an event that is moved loses its handlers
            for (const TemplateNode* element : elements) {
                BindRecord(*element, records.emplace_back());
            }
        }
    }

    static std::string_view TakeName(std::string_view& names); // without underscore
    std::optional<std::string_view> TakeAttribute(std::string_view name);
    const TemplateNode* TakeChild(std::string_view name);
    static std::vector<const TemplateNode*> GetItems(const TemplateNode& list);
    static std::string_view GetKind(const TemplateNode& element);
    [[noreturn]] static void FailUnknownKind(const TemplateNode& element);

    const TemplateNode& _element;
    SceneObject& _object;
    SceneObject& _root;
    std::vector<std::string_view> _taken;
};

} // namespace engine
