/*
 * Loads each template of the game, with those in the event bundles, and checks what would
 * otherwise show up only on the screen where it is used. The fixture collects the names and makes
 * the bundles' files and sprites available, and the tests then ask the library for each prototype.
 * The first test is about loading as such. The others search the loaded objects for buttons that
 * no touch can reach and for building parts that no group draws.
 */
#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/InterfaceServices.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/ContentBundle.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"
#include "Views/Components.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <ranges>

namespace vtl {
namespace {

// All templates, also those of the bundles that events bring.
class TemplateContentTest : public testing::Test {
protected:
    // By now names holds what the library knew before the bundles were added, and the loop appends
    // theirs.
    TemplateContentTest() {
        auto& sprites = app.application.AddService(std::make_unique<engine::SpriteLibrary>(content));
        for (const std::string& file : content.List("server/bundles")) {
            if (file.ends_with(".zip")) {
                const auto bundle = std::make_shared<engine::ContentBundle>(file, content.Read(file), 0);
                // The content needs the bundle to find its templates, and the sprite library needs
                // it to find the pictures they refer to.
                content.Add(bundle);
                sprites.Add(bundle);
                for (const auto& [name, bytes] : bundle->GetFiles()) {
                    if (name.starts_with("templates/")) {
                        // Cuts off the folder, which is 10 characters long, and the extension. For
                        // a file "templates/ui/text.x" the dot is at 17, so 7 characters are left:
                        // "ui/text".
                        names.push_back(name.substr(10, name.rfind('.') - 10));
                    }
                }
            }
        }
        // Templates name their components, so these must be registered before the first prototype
        // is asked for.
        AddAllComponents(templates.GetRegistry());
    }

    tests::TestApplication app{{.content = VTL_CONTENT}};
    engine::Content& content = app.application.GetContent();
    engine::TemplateLibrary& templates =
        app.application.AddService(std::make_unique<engine::TemplateLibrary>(content, app.application.GetScenes()));
    // Has to stay below templates, because members are initialized in this order and this one
    // reads from it.
    std::vector<std::string> names = templates.GetTemplateNames();
};

template <class T>
std::vector<T*> FindAll(const engine::SceneObject& object) {
    // The pointers belong to the object and are valid as long as it lives.
    std::vector<T*> found;
    object.CollectComponents(found);
    return found;
}

// What lies over all of its parent and keeps touches to itself.
bool IsCover(const std::unique_ptr<engine::SceneObject>& object) {
    const auto* rect = object->GetComponent<engine::RectTransform>();
    const auto* graphic = object->GetComponent<engine::Graphic>();
    // Anchors in the corners and no extra size make it as large as its parent. The rect is read
    // last, after a graphic has been found.
    return object->IsActive() && graphic && graphic->IsRaycastTarget() &&
           rect->GetAnchors() == engine::Anchors{{0, 0}, {1, 1}} && rect->GetSizeDelta() == engine::Vector2();
}

// What is switched on later may take the place of what lies over it.
bool IsCovered(const engine::SceneObject& object) {
    const auto* parent = object.GetParent();
    // Later siblings are drawn over earlier ones, so the search starts behind the object's own
    // index. It then climbs, since a cover over a parent also lies over its children. It ends
    // without a cover at the root or at an inactive object.
    return parent && object.IsActive() &&
           (std::ranges::any_of(parent->GetChildren() | std::views::drop(object.GetSiblingIndex() + 1), IsCover) ||
            IsCovered(*parent));
}

// Whether a finger can find the button: by something that catches touches, on it or below.
bool TakesTaps(const engine::Button& button) {
    // A group that lets touches through does so for all that is below it, so each ancestor counts
    // and not just the button itself.
    for (const auto* object = &button.GetObject(); object; object = object->GetParent()) {
        if (const auto* group = object->GetComponent<engine::CanvasGroup>(); group && !group->BlocksRaycasts()) {
            return false;
        }
    }
    const auto catches = [&](const engine::Graphic* graphic) {
        // The nearest button above the graphic must be this one; the picture of a button nested
        // inside it catches taps for that other button.
        return graphic->IsRaycastTarget() && graphic->GetObject().GetComponentInParents<engine::Button>() == &button;
    };
    return std::ranges::any_of(FindAll<engine::Graphic>(button.GetObject()), catches) && !IsCovered(button.GetObject());
}

TEST_F(TemplateContentTest, EveryTemplateIsWiredAndHasItsPictures) {
    // Without names the loops of all three tests would pass and prove nothing.
    EXPECT_FALSE(names.empty());
    for (const std::string& name : names) {
        // An exception is caught for each template, so a broken one is reported by name and the
        // rest are still loaded.
        EXPECT_NO_THROW(templates.GetPrototype(name)) << name;
    }
}

TEST_F(TemplateContentTest, EveryButtonTakesTaps) {
    for (const std::string& name : names) {
        for (const auto* button : FindAll<engine::Button>(templates.GetPrototype(name))) {
            EXPECT_TRUE(TakesTaps(*button)) << name << ": " << button->GetObject().GetName();
        }
    }
}

// What belongs to no group stays behind the building, and is missing on its cards.
TEST_F(TemplateContentTest, ABuildingDrawsAllItsPartsOverItself) {
    for (const std::string& name : names) {
        if (!name.starts_with("buildings/")) {
            continue;
        }
        const auto& building = templates.GetPrototype(name);
        // The renderers that some group draws, as plain pointers to compare with those found in
        // the building.
        std::vector<const GridObjectRenderer*> drawn;
        for (const auto* group : FindAll<GridObjectRendererGroup>(building)) {
            // The main renderer is kept apart from the children of a group, so both have to be
            // added.
            drawn.push_back(&group->GetMainRenderer());
            std::ranges::transform(group->GetChildRenderers(), std::back_inserter(drawn),
                                   [](const auto& child) { return child.Get(); });
        }
        for (const auto* renderer : FindAll<GridObjectRenderer>(building)) {
            // Each renderer in the building must be among those of the groups, and the message
            // names the part that was forgotten.
            EXPECT_NE(std::ranges::find(drawn, renderer), drawn.end())
                << name << ": " << renderer->GetObject().GetName();
        }
    }
}

} // namespace
} // namespace vtl
