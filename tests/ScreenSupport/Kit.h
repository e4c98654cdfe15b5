/*
 * Gives widget tests a fixture that builds templates from XML on a canvas and reads text, sprite
 * and visibility back by path. Each test has an interface of its own, so nothing carries over to
 * the next.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "ScreenSupport/TestInterface.h"
#include "Views/UI/Text/VTLText.h"

#include <gtest/gtest.h>

#include <string>
#include <string_view>

namespace tests {

// For tests of widgets as the kit's templates put them together.
class Kit : public testing::Test {
protected:
    template <class T>
    T& Build(std::string_view xml) {
        // The component is searched for in the built object and below it, so the XML may wrap the
        // widget.
        return *engine::Ref<T>(app.Build(xml).GetComponentInChildren<T>());
    }
    const std::string& GetText(std::string_view path) { return app.Find<vtl::VTLText>(path).GetText(); }
    const std::string& GetSprite(std::string_view path) { return app.Find<engine::UIImage>(path).GetSprite()->name; }
    // An active object under an inactive parent counts as hidden.
    bool IsShown(std::string_view path) { return app.canvas->Find(path)->IsActiveInHierarchy(); }

    TestInterface app{VTL_CONTENT};
};

} // namespace tests
