/*
 * Turns the stored description of an agent into pictures and effect places for eight headings, and
 * makes the random choices of state and colours. Reading a state builds its sprites at once, so
 * views only have to point to them.
 */
#include "Views/World/Walkers/RoadAgentAssetSettings.h"

#include "Engine/Base/Log.h"
#include "Engine/Graphics/SpriteLibrary.h"
#include "Foundation/Collections/RandomPicks.h"
#include "Foundation/Localizations/Localization.h"
#include "Views/World/Grid/IsometricProjection.h"

#include <algorithm>

namespace vtl {

namespace {

struct AgentHeading {
    const char* name;
    GridPoint direction;
};

// About one over the square root of two, which gives slanting directions a length of 1 too. An
// effect is then equally far ahead in every heading.
constexpr float Diagonal = 0.7071f;

// In the order of the agents' angles.
constexpr AgentHeading AgentHeadings[] = {
    {"sw", {0, 1}},  {"w", {-Diagonal, Diagonal}}, {"nw", {-1, 0}}, {"n", {-Diagonal, -Diagonal}},
    {"ne", {0, -1}}, {"e", {Diagonal, -Diagonal}}, {"se", {1, 0}},  {"s", {Diagonal, Diagonal}}};

engine::Vector2 GetEffectPlace(const RoadAgentEffect& effect, GridPoint direction) {
    using namespace IsometricProjection;
    // With 0.5 ahead, heading "se" gives the grid point (0.5, 0) and "w" about (-0.35, 0.35),
    // before the projection and the lift.
    return GridPointToLocalPosition(direction * effect.ahead) + engine::Vector2{0, ElementSize.y + effect.height};
}

} // namespace

void RoadAgentBehaviourState::VisitFields(engine::FieldBinder& binder) {
    std::string sprites, onCards;
    AnimatedSpriteDefinition animation;
    // Comes first, because the headings below depend on the speed and the effects.
    BIND_FIELDS(binder, name, duration, next, speed, offset, scale, effects);
    binder.Bind("sprites, onCards, framesPerSecond", sprites, onCards, animation.framesPerSecond);

    const auto addHeading = [&](DirectionalSprites& to, const std::string& frames) -> DirectionalSprite& {
        ReadField(engine::FieldSource(binder, frames), animation.sprites);
        // Whoever stands still keeps only the first frame, for the finer pictures as well.
        if (speed <= 0) {
            animation.sprites.resize(1);
        }
        return to.directions.emplace_back(DirectionalSprite{.animation = animation});
    };
    for (const auto& [heading, direction] : AgentHeadings) {
        // Sprites named "walk" are read as "walk-sw", "walk-w" and so on. The reference is good
        // only until the next heading joins the same list, which may move its entries.
        DirectionalSprite& sprite = addHeading(directionalSprites, sprites + "-" + heading);
        for (const RoadAgentEffect& effect : effects) {
            // One place per effect, in the order of the effects, as PlaceEffects counts on it.
            sprite.particleSystemAttachmentOffsets.push_back({GetEffectPlace(effect, direction)});
        }
        if (!onCards.empty()) {
            addHeading(finerSprites, onCards + "-" + heading);
        }
    }
}

RoadAgentAssetCollection::Asset RoadAgentAssetCollection::FindSettings(const std::string& baseKey) {
    if (!ContainsAsset(baseKey)) {
        engine::Log::Error("Missing RoadAgentAnimationDefinition for key '{}'", baseKey);
        return nullptr;
    }
    return GetAsset(baseKey);
}

LocalizedString RoadAgentAssetSettings::GetLocalizedName() const {
    return Localization::Key(_localizationKey);
}

SurfaceType RoadAgentAssetSettings::GetPreviewSurfaceType() const {
    // None stands for no override and gives grass.
    return _previewSurfaceTypeOverride == SurfaceType::None ? SurfaceType::Grass : _previewSurfaceTypeOverride;
}

const RoadAgentBehaviourState& RoadAgentAssetSettings::GetRandomState() const {
    if (_states.empty()) {
        throw engine::Error(fmt::format("The agent '{}' has no states.", _localizationKey));
    }
    // The upper bound has to be exclusive: three states give an index from 0 to 2.
    return _states[std::size_t(EngineRandomProvider::GetInstance().Range(0, int(_states.size())))];
}

const RoadAgentBehaviourState& RoadAgentAssetSettings::GetNextState(const RoadAgentBehaviourState& from) const {
    // A state without successors, or a drawn name that no state has, leads to a random state,
    // which may be the same one again.
    const auto found =
        from.next.empty() ? _states.end()
                          : std::ranges::find(_states, QuorLinq::PickRandom(from.next), &RoadAgentBehaviourState::name);
    return found == _states.end() ? GetRandomState() : *found;
}

std::optional<ColorScheme> RoadAgentAssetSettings::GetRandomColorScheme() const {
    // Without a name, or without an asset for it, there is no scheme, and Paint takes the plain
    // material.
    const auto colors = _colors.empty() ? nullptr : RoadAgentColorSchemeCollection::GetAsset(_colors);
    return colors ? std::optional(QuorLinq::PickRandom(colors->schemes)) : std::nullopt;
}

} // namespace vtl
