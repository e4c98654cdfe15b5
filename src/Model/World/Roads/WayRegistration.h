#pragma once

#include "Foundation/Buildings/BuildingEnums.h"

namespace vtl {

// Roads or rails of a building, which belong to those of the island while the building works. Its owner deregisters it
// before dropping it.
class WayRegistration {
public:
    virtual ~WayRegistration() = default;

    // Whether anything changed.
    bool UpdateRegistration(BuildingState state) { return SetRegistered(state == BuildingState::Normal); }
    void Register() { SetRegistered(true); }
    void Deregister() { SetRegistered(false); }

protected:
    bool IsRegistered() const { return _isRegistered; }

private:
    virtual void AddToIsland() = 0;
    virtual void RemoveFromIsland() = 0;

    bool SetRegistered(bool isRegistered) {
        if (_isRegistered == isRegistered) {
            return false;
        }
        _isRegistered = isRegistered;
        isRegistered ? AddToIsland() : RemoveFromIsland();
        return true;
    }

    bool _isRegistered = false;
};

} // namespace vtl
