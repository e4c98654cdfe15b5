#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Grid/Direction.h"

namespace vtl {

class IGridObject;

// The role of a piece of fence: it joins the pieces of its own kind beside it.
class IFenceBuilding {
public:
    virtual ~IFenceBuilding() = default;

    engine::Event<> ConnectionsChangedEvent;
    Direction GetConnectedDirections() const { return _connectedDirections; }

protected:
    void UpdateConnections(const IGridObject& fence); // whenever its neighbours have changed

private:
    Direction _connectedDirections = Direction::None;
};

} // namespace vtl
