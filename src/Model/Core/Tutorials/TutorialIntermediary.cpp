/*
 * Relays the course of tutorials to subscribers and saves whether the initial one is finished;
 * whether one is active is not saved.
 */
#include "Model/Core/Tutorials/TutorialIntermediary.h"

#include <utility>

namespace vtl {

TutorialIntermediary::TutorialIntermediary(StorageDictionary storage)
    : _storage(std::move(storage)),
      _isInitialTutorialFinished(_storage.Get("InitialTutorialFinishedCached", false)) {}

StorageDictionary TutorialIntermediary::Serialize() {
    _storage.Set("InitialTutorialFinishedCached", _isInitialTutorialFinished);
    return _storage;
}

void TutorialIntermediary::OnTutorialStarted(TutorialType tutorial) {
    _hasActiveTutorial = true;
    TutorialStartedEvent.Raise(tutorial);
}

void TutorialIntermediary::OnTutorialStopped(TutorialType tutorial) {
    // Cleared before the event, so that a handler can start the next tutorial without its flag
    // being wiped afterwards.
    _hasActiveTutorial = false;
    TutorialStoppedEvent.Raise(tutorial);
}

} // namespace vtl
