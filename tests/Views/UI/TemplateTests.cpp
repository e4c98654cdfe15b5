#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/InterfaceServices.h"
#include "Engine/Platform/Content.h"
#include "Engine/Platform/ContentBundle.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"
#include "Views/Components.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(TemplateContentTest, EveryTemplateIsWiredAndHasItsPictures) {
    tests::TestApplication app({.content = VTL_CONTENT});
    const engine::Content& content = app.application.GetContent();
    auto& sprites = app.application.AddService(std::make_unique<engine::SpriteLibrary>(content));
    // Some pictures come with the bundle of the event that shows them.
    for (const std::string& file : content.List("server/bundles")) {
        if (file.ends_with(".zip")) {
            sprites.Add(std::make_shared<engine::ContentBundle>(file, content.Read(file), 0));
        }
    }
    auto& templates =
        app.application.AddService(std::make_unique<engine::TemplateLibrary>(content, app.application.GetScenes()));
    AddAllComponents(templates.GetRegistry());

    const auto names = templates.GetTemplateNames();
    EXPECT_FALSE(names.empty());
    for (const std::string& name : names) {
        EXPECT_NO_THROW(templates.GetPrototype(name)) << name;
    }
}

} // namespace
} // namespace vtl
