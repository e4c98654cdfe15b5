#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Ref.h"

#include <vector>

namespace engine {

class Application;
class Canvas;
class RectTransform;

ENUM(RebuildStage, Layout, PostLayout)

// Something that wants to take part in the next layout pass.
class IRebuildElement {
public:
    virtual ~IRebuildElement() = default;
    virtual void Rebuild(RebuildStage stage) = 0;
};

// Knows what of the interface has to be arranged anew, and does it once a frame: layout groups first, then whoever
// measures them, then the canvases' meshes. Where nothing changed nothing is done. A service of the application.
class RebuildRegistry : public Subscriber {
public:
    explicit RebuildRegistry(Application& application);
    static RebuildRegistry& Get();

    // Arranges the element's layout group, and those above that depend on it, in the next pass.
    void RequestLayout(RectTransform& element);
    // Calls the element in the next pass; it has to register again for a further one.
    template <class T>
    void Register(T* element) {
        Add(Ref<IRebuildElement>(element));
    }
    template <class T>
    void Unregister(T* element) {
        std::erase(_elements, Ref<IRebuildElement>(element));
    }
    bool IsRebuildingLayout() const { return _isRebuilding; }

    // Does it now, so that sizes can be measured: the layout alone, or the meshes too.
    void RebuildLayout();
    void UpdateCanvases();

    // Kept by the canvases themselves.
    void AddCanvas(Canvas& canvas) { _canvases.push_back(&canvas); }
    void RemoveCanvas(Canvas& canvas) { std::erase(_canvases, &canvas); }
    const std::vector<Canvas*>& GetCanvases() const { return _canvases; }

private:
    void Add(const Ref<IRebuildElement>& element);
    void RebuildMeshes();

    Application& _application;
    std::vector<Ref<RectTransform>> _layouts;
    std::vector<Ref<IRebuildElement>> _elements;
    std::vector<Canvas*> _canvases;
    bool _isRebuilding = false;
    int _fontGeneration = 0;
};

} // namespace engine
