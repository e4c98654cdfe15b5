#pragma once

#include "Definitions/Traffic/WalkerPropertiesList.h"
#include "Engine/Base/Event.h"
#include "Foundation/Grid/GridIndex.h"
#include "Model/World/Traffic/IRoadAgent.h"

namespace vtl {

class ITrainStationBuilding;

// An engine or a wagon. It has no speed of its own: where it is follows from the timer of its station, and without a
// route it stands at the platform.
class TrainAgent : public IRoadAgent {
public:
    TrainAgent(const TrainAgentProperties& properties, const ITrainStationBuilding& station, float size);

    engine::Event<TrainAgent&> HiddenChangedEvent;
    engine::Event<TrainAgent&> RemovedEvent; // once

    const TrainAgentProperties& GetProperties() const { return _properties; }
    WalkerType GetWalkerType() const { return _properties.walkerType; }
    float GetSize() const { return _size; }             // in tiles
    int GetIndex() const { return _index; }             // 0 for the head
    float GetPathOffset() const { return _pathOffset; } // tiles behind the head
    void Follow(const TrainAgent& previous);

    // As of the last update, which its view asks for every frame.
    GridPoint GetPosition() const { return _position; }
    float GetAngle() const { return _angle; }
    void UpdatePositionAndAngle();
    bool IsStationary() const;

    bool IsHidden() const { return _isHidden; }
    void SetHidden(bool hidden);
    void Remove();

private:
    const TrainAgentProperties& _properties;
    const ITrainStationBuilding* _station; // null once it is removed
    float _size;
    int _index = 0;
    float _pathOffset = 0;
    GridPoint _position;
    float _angle = 0;
    bool _isHidden = false;
};

} // namespace vtl
