#pragma once

#include "Engine/Base/Event.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

// Shows the frames of an animation one after the other on the sprite renderer of its object. A template names them
// without their numbers: frames="city/fountain".
class FrameAnimation : public Component {
public:
    FIELDS(Component, _frames, _framesPerSecond, _loops, _playsOnEnable)

    Event<> FinishedEvent; // the last frame was shown its time; never for one that loops

    using Frames = std::vector<std::shared_ptr<const Sprite>>;
    void SetFrames(Frames frames);
    void SetFramesPerSecond(float count) { _framesPerSecond = count; }
    void SetLoops(bool loops) { _loops = loops; }
    float GetDuration() const { return float(_sprites.size()) / _framesPerSecond; } // in seconds

    void Play(); // from the first frame
    void Pause() { _isPlaying = false; }
    void Resume() { _isPlaying = true; }
    bool IsPlaying() const { return _isPlaying; }

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;

private:
    void ShowFrame();

    std::string _frames;
    float _framesPerSecond = 12;
    bool _loops = true;
    bool _playsOnEnable = true;

    Frames _sprites;
    float _time = 0;
    bool _isPlaying = false;
};

} // namespace engine
