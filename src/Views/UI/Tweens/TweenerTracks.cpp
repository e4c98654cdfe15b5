// The kinds of tracks: a few ways to get from one value to another, and a table of what they are applied to.

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Graphics/TrailRenderer.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/Layout.h"
#include "Engine/Interface/MeshEffects.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Scene/SceneObject.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Tweens/TweenerTrack.h"

#include <functional>
#include <map>

namespace vtl {
namespace tracks {
namespace {

using namespace engine;
using Picture = std::shared_ptr<const Sprite>;
using Place = OptionalRef<RectTransform>; // followed while it moves; once it has gone, nothing moves any more

// A property has its Target, its Value, and Get and Set.
template <class TTarget, auto Getter, auto Setter>
struct Property {
    using Target = TTarget;
    using Value = std::remove_cvref_t<std::invoke_result_t<decltype(Getter), Target&>>;
    // std::invoke takes a member function as well as a lambda, so a kind can name either. Value is
    // what the getter returns, stripped of const and reference.
    static Value Get(Target& target) { return std::invoke(Getter, target); }
    static void Set(Target& target, const Value& value) { std::invoke(Setter, target, value); }
};

// One number of another property; the others stay free for other tracks.
template <class Whole, auto Member>
struct PartOf {
    using Target = typename Whole::Target;
    using Value = float;
    static float Get(Target& target) { return Whole::Get(target).*Member; }
    // Reads the whole anew, replaces one number and writes it back. With an anchored position of
    // (3, 5), setting y to 7 writes (3, 7), so what another track has just done to x survives.
    static void Set(Target& target, float value) {
        auto whole = Whole::Get(target);
        whole.*Member = value;
        Whole::Set(target, whole);
    }
};

// Getter and Setter are members of Transform but are reached through the object, so that these
// tracks have a SceneObject as their Target. Place tracks depend on that.
template <auto Getter, auto Setter>
using OfTransform = Property<SceneObject, [](SceneObject& object) { return (object.GetTransform().*Getter)(); },
                             [](SceneObject& object, Vector3 value) { (object.GetTransform().*Setter)(value); }>;
// Fits whatever component has GetColor and SetColor, without a common base, as the names are
// resolved when the alias is used. The next two work the same way.
template <class Target>
using ColorOf = Property<Target, &Target::GetColor, &Target::SetColor>;
template <class Target>
using EffectColorOf = Property<Target, &Target::GetEffectColor, &Target::SetEffectColor>;
template <class Target>
using SpriteOf = Property<Target, &Target::GetSprite, &Target::SetSprite>;
// Member points to a field of Material. The setter takes auto, so that one alias serves fields of
// different types.
template <auto Member>
using OfMaterial = Property<Renderer, [](Renderer& renderer) { return renderer.GetOwnMaterial().*Member; },
                            [](Renderer& renderer, auto value) { renderer.GetOwnMaterial().*Member = value; }>;
template <Axis Along>
using SizeAlong = Property<RectTransform, [](RectTransform& rect) { return At(rect.GetSizeDelta(), Along); },
                           [](RectTransform& rect, float size) { rect.SetSize(Along, size); }>;
// Wraps another property: Y<Anchored> is the y of the anchored position, as a float. The Value of
// the whole must have a member of that name, or the alias doesn't compile. The same goes for the
// three below.
template <class Whole>
using X = PartOf<Whole, &Whole::Value::x>;
template <class Whole>
using Y = PartOf<Whole, &Whole::Value::y>;
template <class Whole>
using Z = PartOf<Whole, &Whole::Value::z>;
template <class Whole>
using Alpha = PartOf<Whole, &Color::a>;

using LocalPosition = OfTransform<&Transform::GetLocalPosition, &Transform::SetLocalPosition>;
using Position = OfTransform<&Transform::GetPosition, &Transform::SetPosition>;
using Rotation = OfTransform<&Transform::GetLocalDegrees, &Transform::SetLocalDegrees>;
using Scale = OfTransform<&Transform::GetLocalScale, &Transform::SetLocalScale>;
using Anchored = Property<RectTransform, &RectTransform::GetAnchoredPosition, &RectTransform::SetAnchoredPosition>;
using ParticlesPlay = Property<ParticleSystem, &ParticleSystem::IsPlaying,
                               [](ParticleSystem& system, bool on) { on ? system.Play() : system.Stop(); }>;
// Templates name objects, so this is the last component of one.
using LastComponentEnabled =
    Property<SceneObject, [](SceneObject& object) { return object.GetComponents().back()->IsEnabled(); },
             [](SceneObject& object, bool on) { object.GetComponents().back()->SetEnabled(on); }>;
using MeshAlpha = Property<MeshRendererAlpha, [](MeshRendererAlpha&) { return 1.0f; }, &MeshRendererAlpha::SetAlpha>;
using Nothing = Property<SceneObject, [](SceneObject&) { return false; }, [](SceneObject&, bool) {}>;
using TrailClear = Property<TrailRenderer,
                            [](TrailRenderer& trail) {
                                // Reading clears as well, so a track with a dynamic start empties
                                // the trail when it is reset and when its delay is over, not just
                                // at its end. The result only makes bool the Value of this
                                // property.
                                trail.Clear();
                                return false;
                            },
                            [](TrailRenderer& trail, bool) { trail.Clear(); }>;

// The share isn't clamped: from 2 to 4 a share of 1.1 gives 4.2, so an ease that goes beyond its
// end is seen to do so. It needs a type with +, - and * by a float; the others have overloads
// below.
template <class T>
T Lerp(const T& a, const T& b, float share) {
    return a + (b - a) * share;
}
// Preferred to the template for colours, as an exact match that is no template. Alpha is blended
// like the other three.
Color Lerp(const Color& a, const Color& b, float share) {
    return {Lerp(a.r, b.r, share), Lerp(a.g, b.g, share), Lerp(a.b, b.b, share), Lerp(a.a, b.a, share)};
}
Rect Lerp(const Rect& a, const Rect& b, float share) {
    return {Lerp(a.x, b.x, share), Lerp(a.y, b.y, share), Lerp(a.width, b.width, share),
            Lerp(a.height, b.height, share)};
}

// OnlyAtEnd leaves the target alone until the progress is about 1 and makes no use of the start
// value.
enum class Way { Between, OnlyAtEnd };

// One class serves all the kinds. What it does with a progress is settled at compile time by
// TheWay and From, so a branch that doesn't suit the types isn't even compiled. From and To may
// differ, as one of them can be a Place.
template <class P, class From, class To, Way TheWay>
class PropertyTrack final : public TweenerTrack<From, To> {
public:
    void VisitFields(FieldBinder& binder) override {
        TweenerTrack<From, To>::VisitFields(binder);
        BIND_FIELDS(binder, _component);
        // Falls back to the tweener's own object. This has to come after the binding, so that a
        // component named in the template wins.
        if (!_component) {
            ReadField(FieldSource(binder, "."), _component);
        }
    }

protected:
    void UpdateComponentValue(float progress) override {
        if constexpr (TheWay == Way::OnlyAtEnd) {
            // The progress comes out of an ease or a curve and may miss 1 by a rounding error, so
            // it isn't compared exactly. The reset at progress 0 passes here without effect.
            if (IsApproximately(progress, 1)) {
                P::Set(*_component, this->GetTo());
            }
        } else if constexpr (std::same_as<From, Picture>) {
            // Pictures can't be blended: halfway it is still the first one, and the second appears
            // when the progress is about 1.
            P::Set(*_component, IsApproximately(progress, 1) ? this->GetTo() : this->GetFrom());
        } else if constexpr (std::same_as<From, bool>) {
            // False and true count as 0 and 1, and only about 1 is on. From false to true it
            // therefore switches on at the end, while from true to false it goes off early: at a
            // progress of 0.5 the blend is 0.5, which is off.
            const bool isOn = IsApproximately(Lerp<float>(this->GetFrom(), this->GetTo(), progress), 1);
            // Sets only on a change, so that a particle system that is playing isn't told to play
            // again every frame.
            if (isOn != P::Get(*_component)) {
                P::Set(*_component, isOn);
            }
        } else {
            // Both ends are read at each step. From 0 to a place at 10, a progress of 0.5 gives 5,
            // and 6 if the place has meanwhile moved to 12.
            P::Set(*_component, Lerp(Read(this->GetFrom()), Read(this->GetTo()), progress));
        }
    }

    void ResetDynamicFromValue() override {
        // A start that is a Place is looked up at each step anyway, and SetFrom would take a Place
        // there, not the value that Get returns.
        if constexpr (!std::same_as<From, Place>) {
            this->SetFrom(P::Get(*_component));
        }
    }

private:
    static const typename P::Value& Read(const typename P::Value& value) { return value; }
    // Chosen by overload when an end is a Place; plain values take the one above. It hands P the
    // object of the place, so P must have a SceneObject as its Target. The body is only compiled
    // for tracks that use it, so other targets do no harm. Without a place the present value of
    // the component stands in.
    typename P::Value Read(const Place& place) const { return P::Get(place ? place->GetObject() : *_component); }

    OptionalRef<typename P::Target> _component;
};

using Maker = std::shared_ptr<TweenerTrackBase> (*)();

// Each combination is a plain function, so that its address fits Maker. By default both ends have
// the property's own type. As To follows From, Track<Position, Place> has a place at both ends,
// while ToPlace has one only at the end.
template <class P, class From = typename P::Value, class To = From, Way TheWay = Way::Between>
std::shared_ptr<TweenerTrackBase> Track() {
    return std::make_shared<PropertyTrack<P, From, To, TheWay>>();
}
// TheWay is the last parameter, so From and To have to be written out to reach it.
template <class P>
constexpr Maker AtEnd = Track<P, typename P::Value, typename P::Value, Way::OnlyAtEnd>;
template <class P>
constexpr Maker ToPlace = Track<P, typename P::Value, Place>;

const std::map<std::string_view, Maker>& GetKinds() {
    using Element = LayoutElement;
    // Built on the first call and kept. The keys are views of literals, which live as long as the
    // program. Templates name their tracks by these keys, so a changed key breaks the templates
    // that use it; of two equal keys the first would count. AnchoredPositionZ is the z of the
    // local position, so its component is an object, unlike that of AnchoredPositionX and
    // AnchoredPositionY.
    static const std::map<std::string_view, Maker> kinds{
        {"TransformLocalPosition", Track<LocalPosition>},
        {"TransformLocalPositionX", Track<X<LocalPosition>>},
        {"TransformLocalPositionY", Track<Y<LocalPosition>>},
        {"TransformPosition", Track<Position>},
        {"TransformPositionX", Track<X<Position>>},
        {"TransformPositionY", Track<Y<Position>>},
        {"TransformPositionZ", Track<Z<Position>>},
        {"TransformRotation", Track<Rotation>},
        {"TransformRotationX", Track<X<Rotation>>},
        {"TransformRotationY", Track<Y<Rotation>>},
        {"TransformRotationZ", Track<Z<Rotation>>},
        {"TransformScale", Track<Scale>},
        {"TransformScaleX", Track<X<Scale>>},
        {"TransformScaleY", Track<Y<Scale>>},
        {"TransformScaleZ", Track<Z<Scale>>},
        {"AnchoredPositionX", Track<X<Anchored>>},
        {"AnchoredPositionY", Track<Y<Anchored>>},
        {"AnchoredPositionZ", Track<Z<LocalPosition>>},
        {"RectTransformAnchoredPosition", Track<Anchored>},
        {"RectTransformWidth", Track<SizeAlong<Axis::Horizontal>>},
        {"RectTransformHeight", Track<SizeAlong<Axis::Vertical>>},
        {"RectTransformPosition", ToPlace<Position>},
        {"RectTransformPositionX", ToPlace<X<Position>>},
        {"RectTransformPositionY", ToPlace<Y<Position>>},
        {"RectTransformPositionZ", ToPlace<Z<Position>>},
        {"RectTransformPositionRectTransform", Track<Position, Place>},
        {"CanvasGroupAlpha", Track<Property<CanvasGroup, &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha>>},
        {"CanvasGroupInteractable",
         Track<Property<CanvasGroup, &CanvasGroup::IsInteractable, &CanvasGroup::SetInteractable>>},
        {"ImageAlpha", Track<Alpha<ColorOf<UIImage>>>},
        {"ImageColor", Track<ColorOf<UIImage>>},
        {"ImageFill", Track<Property<UIImage, &UIImage::GetFillAmount, &UIImage::SetFillAmount>>},
        {"ImageSprite", AtEnd<SpriteOf<UIImage>>},
        {"TextAlpha", Track<Alpha<ColorOf<UIText>>>},
        {"TextColor", Track<ColorOf<UIText>>},
        {"OutlineAlpha", Track<Alpha<EffectColorOf<engine::Outline>>>},
        {"OutlineColor", Track<EffectColorOf<engine::Outline>>},
        {"ShadowAlpha", Track<Alpha<EffectColorOf<Shadow>>>},
        {"ShadowColor", Track<EffectColorOf<Shadow>>},
        {"SpriteRendererAlpha", Track<Alpha<ColorOf<SpriteRenderer>>>},
        {"SpriteRendererColor", Track<ColorOf<SpriteRenderer>>},
        {"SpriteRendererSprite", Track<SpriteOf<SpriteRenderer>>},
        {"MaterialColor", Track<OfMaterial<&Material::color>>},
        {"MaterialOffset", Track<OfMaterial<&Material::textureOffset>>},
        {"MeshRendererAlpha", Track<MeshAlpha>},
        {"LayoutElementPreferredWidth",
         Track<Property<Element, &Element::GetPreferredWidth, &Element::SetPreferredWidth>>},
        {"LayoutElementPreferredHeight",
         Track<Property<Element, &Element::GetPreferredHeight, &Element::SetPreferredHeight>>},
        {"CameraOrthographicSize", Track<Property<Camera, &Camera::GetOrthographicSize, &Camera::SetOrthographicSize>>},
        {"CameraViewPortRect", Track<Property<Camera, &Camera::GetViewport, &Camera::SetViewport>>},
        {"ParticleSystemEmmisionRateOverTime",
         Track<Property<ParticleSystem, &ParticleSystem::GetRateMultiplier, &ParticleSystem::SetRateMultiplier>>},
        {"ParticleSystemToggle", Track<ParticlesPlay>},
        {"AnimatedSpriteFrameRate",
         Track<Property<AnimatedSpriteBase, &AnimatedSpriteBase::GetFPS, &AnimatedSpriteBase::SetFPS>>},
        {"SceneObjectToggle", Track<Property<SceneObject, &SceneObject::IsActive, &SceneObject::SetActive>>},
        {"BehaviourToggle", Track<LastComponentEnabled>},
        {"TrailRendererClear", AtEnd<TrailClear>},
        {"Delay", Track<Nothing>}};
    return kinds;
}

} // namespace
} // namespace tracks

// Stands here because the table is local to this file. Each call makes a new track, so no two
// tweeners share one through it.
std::shared_ptr<TweenerTrackBase> TweenerTrackBase::Create(std::string_view kind) {
    const auto found = tracks::GetKinds().find(kind);
    if (found == tracks::GetKinds().end()) {
        return nullptr;
    }
    auto track = found->second();
    // Copied into the track's own string, so the caller's text needn't outlive the call. A name
    // bound later in VisitFields replaces it.
    track->_name = kind;
    return track;
}

} // namespace vtl
