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

// Something that a walker or a vehicle does for a while. `sprites` names its pictures without heading and frame.
struct RoadAgentBehaviourState {
    void VisitFields(engine::FieldBinder& binder);

    std::string name;
    DirectionalSprites directionalSprites;
    SerializedFloatRange duration; // in seconds
    std::vector<std::string> next; // the states that may follow; any if there is none
};

// How a kind of walker or vehicle looks and is called.
class RoadAgentAssetSettings {
public:
    RECORD_FIELDS(_states, _colors, _localizationKey, _previewSurfaceTypeOverride)

    LocalizedString GetLocalizedName() const;
    SurfaceType GetPreviewSurfaceType() const;

    bool HasMultipleStates() const { return _states.size() > 1; }
    const RoadAgentBehaviourState& GetRandomState() const; // an Error without any
    const RoadAgentBehaviourState& GetNextState(const RoadAgentBehaviourState& from) const;

    // Nothing for a kind that is drawn in its own colours.
    std::optional<ColorScheme> GetRandomColorScheme() const;

private:
    std::vector<RoadAgentBehaviourState> _states;
    std::string _colors; // names its colour schemes
    std::string _localizationKey;
    SurfaceType _previewSurfaceTypeOverride = SurfaceType::None;
};

// By base key.
struct RoadAgentAssetCollection : AssetCollection<RoadAgentAssetCollection, std::string, RoadAgentAssetSettings> {
    static constexpr auto File = "world/agents";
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
