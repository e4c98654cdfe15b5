#pragma once

#include "Engine/Base/Enum.h"
#include "Engine/Base/Event.h"

namespace vtl {

// PingEndPong waits at both ends, PingPongEnd only when it is back. The synced ones show the same frame wherever they
// are: SyncedPlay once in every interval, SyncedLoop without end.
ENUM(AnimationMode, Loop, PingEndPong, Random, Single, SyncedPlay, PingPongEnd, SyncedLoop)

// Which frame of an animation is due. Times are in seconds.
class SpriteAnimator {
public:
    struct Settings {
        int frameCount = 0;
        float framesPerSecond = 12;
        AnimationMode mode = AnimationMode::Loop;
        float waitAtEndSeconds = 0;
    };

    engine::Event<bool> AnimationCompletedEvent; // and whether only the way out of a way out and back

    // Goes on from the same share of the frames, unless it is new or plays once.
    void Change(const Settings& settings);
    void Reset();
    // Goes through every frame that it skips.
    void Update(float deltaTime);
    // Jumps to so far into a cycle of that length.
    void Synchronize(float phase, float total);

    int GetSpriteIndex() const { return _spriteIndex; }
    float GetFrameTime() const;

private:
    void ShowNextFrame();
    void ResolveIndex();
    void Turn(int index, int sign, bool waits);

    Settings _settings;
    int _spriteIndex = 0;
    int _pingPongSign = 0;
    double _currentTime = 0;
    double _nextFrameTime = 0;
};

} // namespace vtl
