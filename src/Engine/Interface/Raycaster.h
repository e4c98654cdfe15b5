#pragma once

#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/PointerEvents.h"

#include <vector>

namespace engine {

class Collider;
class EventSystem;

// Finds what lies under a place on the screen. While it is switched off nothing it would find can be touched.
class Raycaster : public Component {
public:
    // Adds what it hits, the topmost first.
    virtual void Raycast(Vector2 screenPoint, std::vector<RaycastHit>& hits) = 0;
    // Those of a higher layer are asked first, and among them those of a higher order.
    virtual std::pair<int, int> GetOrder() const = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
};

// For the elements of the canvas beside it. One that stands in the world needs to know the camera that shows it.
class CanvasRaycaster : public Raycaster {
public:
    FIELDS(Raycaster, _worldCamera)

    const Camera* GetWorldCamera() const { return _worldCamera.Get(); } // null for a canvas on the screen

    void Raycast(Vector2 screenPoint, std::vector<RaycastHit>& hits) override;
    std::pair<int, int> GetOrder() const override;

private:
    OptionalRef<Camera> _worldCamera;
};

// For the colliders of the world as the camera beside it shows them, on the layers of its mask.
class ColliderRaycaster : public Raycaster {
public:
    void SetEventMask(LayerMask mask) { _eventMask = mask; }

    void Raycast(Vector2 screenPoint, std::vector<RaycastHit>& hits) override;
    std::pair<int, int> GetOrder() const override { return {-1, 0}; }

private:
    LayerMask _eventMask = AllLayers;
};

// Everything in the open scenes that touches can meet. A service of the application.
class Raycasts {
public:
    static Raycasts& Get();

    std::vector<RaycastHit> FindHits(Vector2 screenPoint);

    void Add(Raycaster& raycaster) { _raycasters.push_back(&raycaster); }
    void Remove(Raycaster& raycaster) { std::erase(_raycasters, &raycaster); }
    void Add(Collider& collider) { _colliders.push_back(&collider); }
    void Remove(Collider& collider) { std::erase(_colliders, &collider); }
    const std::vector<Collider*>& GetColliders() const { return _colliders; }
    EventSystem* GetEventSystem() const { return _eventSystems.empty() ? nullptr : _eventSystems.back(); }
    void Add(EventSystem& system) { _eventSystems.push_back(&system); }
    void Remove(EventSystem& system) { std::erase(_eventSystems, &system); }

private:
    std::vector<Raycaster*> _raycasters;
    std::vector<Collider*> _colliders;
    std::vector<EventSystem*> _eventSystems;
};

} // namespace engine
