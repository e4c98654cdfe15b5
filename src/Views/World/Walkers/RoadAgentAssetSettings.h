#pragma once

#include "Definitions/Islands/SurfaceType.h"
#include "Foundation/Assets/AssetCollection.h"
#include "Foundation/Localizations/LocalizedString.h"
#include "Foundation/Utilities/SerializedRange.h"
#include "Views/World/Renderers/DirectionalSprites.h"
#include "Views/World/Renderers/GridObjectRendererGroup.h"

#include <optional>
#include <string>
#include <vector>

namespace vtl {

// Particles that travel along: their template, and where they come out.
struct RoadAgentEffect {
    std::string particles;
    float ahead = 0;  // of the middle, in tiles
    float height = 0; // in units

    RECORD_FIELDS(particles, ahead, height)
};

// Something that a walker or a vehicle does for a while. `sprites` names its pictures without heading and frame;
// whoever has no speed shows only the first frame. `onCards` names finer ones, if there are any.
struct RoadAgentBehaviourState {
    void VisitFields(engine::FieldBinder& binder);

    const DirectionalSprites& GetCardSprites() const {
        return finerSprites.directions.empty() ? directionalSprites : finerSprites;
    }

    std::string name;
    DirectionalSprites directionalSprites, finerSprites;
    SerializedFloatRange duration; // in seconds
    float speed = 0;               // tiles per second
    engine::Vector3 offset, scale{1, 1, 1};
    std::vector<RoadAgentEffect> effects;
    std::vector<std::string> next; // the states that may follow; any if there is none
};

// How a kind of walker or vehicle looks and is called.
class RoadAgentAssetSettings {
public:
    RECORD_FIELDS(_states, _removeAnimation, _colors, _localizationKey, _previewSurfaceTypeOverride)

    LocalizedString GetLocalizedName() const;
    SurfaceType GetPreviewSurfaceType() const;

    const AnimatedSpriteDefinition& GetRemoveAnimation() const { return _removeAnimation; } // mostly without sprites

    bool HasMultipleStates() const { return _states.size() > 1; }
    const RoadAgentBehaviourState& GetRandomState() const; // an Error without any
    const RoadAgentBehaviourState& GetNextState(const RoadAgentBehaviourState& from) const;

    // Nothing for a kind that is drawn in its own colours.
    std::optional<ColorScheme> GetRandomColorScheme() const;

private:
    std::vector<RoadAgentBehaviourState> _states;
    AnimatedSpriteDefinition _removeAnimation;
    std::string _colors; // names its colour schemes
    std::string _localizationKey;
    SurfaceType _previewSurfaceTypeOverride = SurfaceType::None;
};

// By base key.
struct RoadAgentAssetCollection : AssetCollection<RoadAgentAssetCollection, std::string, RoadAgentAssetSettings> {
    static constexpr auto File = "world/agents";

    static Asset FindSettings(const std::string& baseKey); // null, with an error in the log, if there are none
};

struct RoadAgentColorSchemeSettings {
    std::vector<ColorScheme> schemes;

    RECORD_FIELDS(schemes)
};

struct RoadAgentColorSchemeCollection
    : AssetCollection<RoadAgentColorSchemeCollection, std::string, RoadAgentColorSchemeSettings> {
    static constexpr auto File = "world/agent-colors";
};

} // namespace vtl
