#pragma once

#include "Definitions/Tutorials/TutorialType.h"
#include "Engine/Base/Event.h"
#include "Foundation/Persistence/StorageDictionary.h"

namespace vtl {

// What everybody may know of the tutorials. These reach into the whole game and are built last; until they tell how
// things stand, the answers are those of the last save.
class TutorialIntermediary : public IStorable {
public:
    explicit TutorialIntermediary(StorageDictionary storage);
    StorageDictionary Serialize() override;

    engine::Event<TutorialType> TutorialStartedEvent;
    engine::Event<TutorialType> TutorialFinishedEvent; // while it is still the active one
    engine::Event<TutorialType> TutorialStoppedEvent;  // finished or not

    // Whether the lessons of the first minutes are over.
    bool IsInitialTutorialFinished() const { return _isInitialTutorialFinished; }
    bool HasActiveTutorial() const { return _hasActiveTutorial; }

    // Told by whoever runs the tutorials; the flag before the event that goes with it.
    void SetInitialTutorialFinished(bool finished) { _isInitialTutorialFinished = finished; }
    void OnTutorialStarted(TutorialType tutorial);
    void OnTutorialFinished(TutorialType tutorial) { TutorialFinishedEvent.Raise(tutorial); }
    void OnTutorialStopped(TutorialType tutorial);
    void OnTutorialQuit() { _hasActiveTutorial = false; } // those that it ends are then told as finished

private:
    StorageDictionary _storage;
    bool _isInitialTutorialFinished;
    bool _hasActiveTutorial = false;
};

} // namespace vtl
