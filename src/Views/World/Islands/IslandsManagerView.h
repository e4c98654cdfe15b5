#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Routine.h"
#include "Views/World/Islands/BaseIslandView.h"

#include <optional>
#include <string>

namespace vtl {

// Keeps the view of the island that is open. The old view and its pictures are gone before the next one is made.
class IslandsManagerView : public engine::Component {
public:
    FIELDS(engine::Component, _islandViewTemplate, _visitingIslandViewTemplate)

    // Begins to load the island that is open.
    void Initialize(OverworldManager& overworld, const IslandViewDependencies& dependencies);

    engine::Event<BaseIslandView*> IslandChangedEvent; // null if no island is open

    // Does nothing if the right one is shown, or none and none is open.
    void StartLoadingCurrentIsland();
    bool IsLoading() const { return _isLoading; }
    BaseIslandView* GetCurrentIslandView() const { return _currentIslandView.Get(); } // may be null

protected:
    void OnDestroyed() override;

private:
    void OnIslandChanged(BaseIsland* from, BaseIsland* to);
    engine::Routine LoadCurrentIsland();
    void CreateView(BaseIsland& island);
    void RemoveView();
    void SetLoading(bool isLoading);

    engine::Ref<BaseIslandView> _islandViewTemplate, _visitingIslandViewTemplate;
    engine::Ref<OverworldManager> _overworld;
    std::optional<IslandViewDependencies> _dependencies;
    engine::Ref<BaseIslandView> _currentIslandView;
    std::string _screenName;
    engine::Routine _loadingRoutine;
    bool _isLoading = false;
    bool _isLeaving = false;
};

} // namespace vtl
