#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Buildings/BuildingEnums.h"
#include "Foundation/Grid/GridArea.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Foundation/Utilities/GameContext.h"

#include <memory>
#include <optional>
#include <string>

namespace vtl {

class BaseIsland;
struct GridTileProperties;

// Whatever stands on the tiles of an island. Always made with make_shared: the grid holds it while it is placed, and
// whoever wants to keep it longer takes Share(object). Serialize writes into the same dictionary all its life.
class IGridObject : public engine::Subscriber, public IStorable, public std::enable_shared_from_this<IGridObject> {
public:
    engine::Event<IGridObject&, GridArea, GridArea> MovedEvent; // from, to
    engine::Event<IGridObject&> FlippedEvent;

    virtual GameContext GetGameContext() const = 0;
    virtual const GridTileProperties& GetProperties() const = 0;
    virtual GridArea GetArea() const = 0;
    virtual bool IsFlipped() const = 0;
    virtual const std::string& GetUniqueIdentifier() const = 0;
    virtual BuildingViewFlags GetBuildingViewFlags() const = 0;

    // Ends in the grid's AddGridObject. Without an island the object is destroyed.
    virtual void AddToIsland(BaseIsland* island) = 0;
    virtual void Destroy() = 0;
    virtual void MoveTo(GridIndex index, bool flipped) = 0;
    virtual void Flip(bool flipped) = 0;

    virtual BaseIsland* GetBaseIsland() const = 0; // null while it is on none
    template <class T>
    T* TryGetIsland() const {
        return dynamic_cast<T*>(GetBaseIsland());
    }

    // False for what its owner places again at every start: scenery, signs, portals and the trader.
    virtual bool IsSavedWithGrid() const { return true; }
    // What visitors get to see of it. Buildings and roads have such a form.
    virtual std::optional<StorageDictionary> CreateVisitingStorage() { return std::nullopt; }
    // Whether its coming, going and moving matters to the objects around it, as with roads and fences.
    virtual bool AffectsNeighbours() const { return false; }

    // What the views pass on; positions are on the screen.
    virtual void OnPressDown(engine::Vector2 pointerPosition) {}
    virtual void OnPressUp() {}
    virtual void OnPressed() {}
    virtual void OnLongPressed() {}
    virtual void OnDrag(engine::Vector2 pointerPosition) {}
};

template <std::derived_from<IGridObject> T>
std::shared_ptr<T> Share(T& object) {
    return {object.shared_from_this(), &object};
}

// An object whose state depends on what stands around it. After a change all that are concerned get the first call,
// then all the second, then all the third.
class IGridObserver {
public:
    virtual void UpdateSelf() = 0;
    virtual void UpdateWithNeighbours() = 0;
    virtual void UpdateWithGrid() = 0;

protected:
    ~IGridObserver() = default;
};

} // namespace vtl
