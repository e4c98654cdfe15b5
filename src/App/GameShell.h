#pragma once

#include "Engine/Base/Subscriber.h"

#include <string>

namespace vtl {

class Model;
struct Options;

// The game inside a running application that has the engine's services: from the splash to the last save.
class GameShell : public engine::Subscriber {
public:
    explicit GameShell(const Options& options); // opens the splash; frames do the rest
    ~GameShell();
    GameShell(const GameShell&) = delete;
    GameShell& operator=(const GameShell&) = delete;

    Model* GetModel() const; // null until the start has created it, and if that failed
    bool IsSaved() const;    // false if the save at the end failed

private:
    void CloseScenes();
};

} // namespace vtl
