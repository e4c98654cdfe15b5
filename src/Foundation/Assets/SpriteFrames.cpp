/*
 * Fills a list of sprites from the text of a field, in the order of its names.
 */
#include "Foundation/Assets/SpriteFrames.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Engine/Scene/Application.h"

namespace vtl {

void ReadField(const engine::FieldSource& source, SpriteFrames& field) {
    auto& library = engine::Application::Get().GetService<engine::SpriteLibrary>();
    field.clear();
    for (const auto name : engine::SplitList(source.GetText())) {
        // Frames go first: a name that has some adds them all, and only otherwise is it looked up
        // as a single sprite.
        if (const auto frames = library.GetFrames(name); !frames.empty()) {
            field.insert(field.end(), frames.begin(), frames.end());
        } else {
            field.push_back(library.Get(name));
        }
    }
}

} // namespace vtl
