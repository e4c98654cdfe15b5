#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Fields.h"
#include "Foundation/Assets/SpriteFrames.h"
#include "Views/UI/AnimatedSprites/SpriteAnimator.h"

#include <memory>
#include <vector>

namespace vtl {

struct AnimatedSpriteDefinition {
    SpriteFrames sprites;
    float framesPerSecond = 12;
    AnimationMode animationMode = AnimationMode::Loop;
    float waitAtEndSeconds = 0;
    float syncInterval = 0;        // of SyncedPlay, in seconds of real time
    int syncedLoopFrameOffset = 0; // so many frames ahead of other synced loops
    bool hideWhenPaused = false;

    RECORD_FIELDS(sprites, framesPerSecond, animationMode, waitAtEndSeconds, syncInterval, syncedLoopFrameOffset,
                  hideWhenPaused)

    bool IsPingPong() const {
        return animationMode == AnimationMode::PingEndPong || animationMode == AnimationMode::PingPongEnd;
    }
    float GetAnimationDuration() const {
        return float(sprites.size()) / framesPerSecond * (IsPingPong() ? 2.0f : 1.0f);
    }
};

// An animation among which a group chooses.
struct AnimatedSpriteDefinitionAsset {
    AnimatedSpriteDefinition definition;
    int repeatTimesMin = 0;
    int repeatTimesMax = 0; // is never reached

    void VisitFields(engine::FieldBinder& binder);
    int GetRandomRepeatCount() const; // 1 for what doesn't repeat
};

} // namespace vtl
