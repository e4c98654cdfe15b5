#include "Views/World/Walkers/RoadAgentAssetSettings.h"

#include "Engine/Graphics/SpriteLibrary.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"

#include <algorithm>

namespace vtl {

void RoadAgentBehaviourState::VisitFields(engine::FieldBinder& binder) {
    std::string sprites;
    AnimatedSpriteDefinition animation;
    binder.Bind("name, duration, next, sprites, framesPerSecond", name, duration, next, sprites,
                animation.framesPerSecond);
    for (const char* heading : {"sw", "w", "nw", "n", "ne", "e", "se", "s"}) {
        const std::string frames = sprites + "-" + heading;
        ReadField(engine::FieldSource(binder, frames), animation.sprites);
        directionalSprites.directions.push_back({.animation = animation});
    }
}

LocalizedString RoadAgentAssetSettings::GetLocalizedName() const {
    return Localization::Key(_localizationKey);
}

SurfaceType RoadAgentAssetSettings::GetPreviewSurfaceType() const {
    return _previewSurfaceTypeOverride == SurfaceType::None ? SurfaceType::Grass : _previewSurfaceTypeOverride;
}

const RoadAgentBehaviourState& RoadAgentAssetSettings::GetRandomState() const {
    if (_states.empty()) {
        throw engine::Error(fmt::format("The agent '{}' has no states.", _localizationKey));
    }
    return _states[std::size_t(EngineRandomProvider::GetInstance().Range(0, int(_states.size())))];
}

const RoadAgentBehaviourState& RoadAgentAssetSettings::GetNextState(const RoadAgentBehaviourState& from) const {
    const auto found =
        from.next.empty() ? _states.end()
                          : std::ranges::find(_states, QuorLinq::PickRandom(from.next), &RoadAgentBehaviourState::name);
    return found == _states.end() ? GetRandomState() : *found;
}

std::optional<ColorScheme> RoadAgentAssetSettings::GetRandomColorScheme() const {
    const auto colors = _colors.empty() ? nullptr : RoadAgentColorSchemeCollection::GetAsset(_colors);
    return colors ? std::optional(QuorLinq::PickRandom(colors->schemes)) : std::nullopt;
}

} // namespace vtl
