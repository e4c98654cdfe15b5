#pragma once

#include "App/Script/ScriptLine.h"
#include "Engine/Base/Math.h"

#include <optional>
#include <span>
#include <string>
#include <vector>

namespace engine {
class SceneObject;
}

// What a player has before the eyes right now. Places are pixels from the lower left.
namespace vtl::Sight {

// An object that is switched on, drawn by a camera, on the screen, and neither faded nor scrolled away.
struct Thing {
    engine::SceneObject* object = nullptr; // good until the next frame
    engine::Vector2 place;
    std::string text; // its own, without tags and in one line
};

engine::Rect GetScreen();
std::optional<engine::Rect> FindScreenRect(const engine::SceneObject& object); // of the interface, if a camera draws it

inline constexpr float Faded = 0.05f;            // what is less opaque can't be seen
bool IsFaded(const engine::SceneObject& object); // with all that lies below it
// Whether one is the other or lies below it.
bool IsWithin(const engine::SceneObject* inner, const engine::SceneObject* outer);
engine::SceneObject* FindTappedAt(engine::Vector2 place); // whom a tap there would reach
std::string GetPathOf(const engine::SceneObject& object); // for messages

// A quoted word finds the texts that hold it, those that are nothing else first. Any other is the name of an object,
// perhaps after those of objects above it: "shop/closeButton".
std::vector<Thing> Find(const ScriptWord& word);
// The first of them that a finger gets to.
std::optional<Thing> FindReachable(const ScriptWord& word);
// Of the interface, by the first of these names that has one.
std::optional<Thing> FindFirstReachable(std::span<const char* const> names);
// Whether nothing that catches touches, such as a popup or its dark background, lies in front of its middle.
bool IsInFront(const Thing& thing);
// All that would answer a tap, each with the texts on it.
std::vector<Thing> FindTappable();

// Scenes, texts and what can be tapped, with places as a picture has them: from the upper left.
std::string Describe();

} // namespace vtl::Sight
