/*
 * Decides when the introduction of an island is to be played and remembers in storage that it was.
 * A request raises an event for whoever plays it, and StopCinematic must follow, or later requests
 * are ignored.
 */
#pragma once

#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

// The flight of the camera that introduces an island. One that was interrupted is shown again.
class IslandCinematic : public IStorable {
public:
    explicit IslandCinematic(StorageDictionary storage)
        : _storage(std::move(storage)),
          _hasShownCinematic(_storage.Get(HasShownCinematicKey, false)) {}
    StorageDictionary Serialize() override {
        _storage.Set(HasShownCinematicKey, _hasShownCinematic);
        return _storage;
    }

    engine::Event<> ShowCinematicEvent;

    bool HasShownCinematic() const { return _hasShownCinematic; }
    bool IsShowingCinematic() const { return _isShowingCinematic; } // or asked to

    void TryShowCinematic(bool force) {
        if (!_isShowingCinematic && (force || !_hasShownCinematic)) {
            // Set before the event, so a listener that asks again meanwhile starts nothing.
            _isShowingCinematic = true;
            ShowCinematicEvent.Raise();
        }
    }
    // Counts as shown only if one was running; a stray stop leaves the flag as it was.
    void StopCinematic() { _hasShownCinematic |= std::exchange(_isShowingCinematic, false); }

private:
    static constexpr std::string_view HasShownCinematicKey = "HasShownCinematic";

    // Must stay declared before the flag, which is initialised from it.
    StorageDictionary _storage;
    bool _hasShownCinematic;
    bool _isShowingCinematic = false;
};

} // namespace vtl
