#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Interface/Components.h"
#include "Engine/Scene/TemplateLibrary.h"
#include "Support/TestApplication.h"
#include "Views/Components.h"

#include <gtest/gtest.h>

namespace vtl {
namespace {

TEST(TemplateContentTest, EveryTemplateIsWiredAndHasItsPictures) {
    tests::TestApplication app({.content = VTL_CONTENT});
    app.application.AddService(std::make_unique<engine::SpriteLibrary>(app.application.GetContent()));
    auto& templates = app.application.AddService(
        std::make_unique<engine::TemplateLibrary>(app.application.GetContent(), app.application.GetScenes()));
    AddAllComponents(templates.GetRegistry());

    const auto names = templates.GetTemplateNames();
    EXPECT_FALSE(names.empty());
    for (const std::string& name : names) {
        EXPECT_NO_THROW(templates.GetPrototype(name)) << name;
    }
}

} // namespace
} // namespace vtl
