#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Levels/LevelIconView.h"

namespace vtl {

void AddLevelsComponents(engine::ComponentRegistry& registry) {
    registry.Add<LevelIconView>("LevelIconView");
}

} // namespace vtl
