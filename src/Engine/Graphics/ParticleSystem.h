#pragma once

#include "Engine/Animation/AnimationCurve.h"
#include "Engine/Animation/ColorGradient.h"
#include "Engine/Base/Affine.h"
#include "Engine/Base/Enum.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scene/SceneObject.h"

#include <memory>
#include <random>
#include <span>
#include <vector>

namespace engine {

// What grows with the scale of the object: everything, parents included; the same without the parents; or only the area
// that particles come from.
ENUM(ParticleScaling, Hierarchy, Local, Shape)

// Whether each particle shows one of the sprites, or all of them one after the other.
ENUM(ParticleSheet, Random, OverLife)

// Any number from the first to the second; in templates "2" or "2, 5".
struct NumberRange {
    float min = 0, max = 0;
    bool operator==(const NumberRange&) const = default;
};
void ReadField(const FieldSource& source, NumberRange& field);

struct Particle {
    Vector3 position; // in the system's space, or in the world
    Vector2 velocity;
    float degrees = 0, spin = 0;
    float size = 0;
    Color32 color;
    int sprite = 0;
    float age = 0, lifetime = 0;
    float startSize = 0;
    Color startColor;
};

// How particles come and what becomes of them. Units are those of the world, angles are in degrees from the x axis,
// times in seconds.
struct ParticleSettings {
    float duration = 5;
    bool loops = true;
    bool playsOnEnable = true;
    int maxParticles = 1000;
    bool usesWorldSpace = false; // those that fly don't follow the object
    bool usesUnscaledTime = false;
    ParticleScaling scaling = ParticleScaling::Hierarchy;

    struct Burst {
        float time = 0;
        NumberRange count;

        RECORD_FIELDS(time, count)
    };
    float rate = 10; // a second
    std::vector<Burst> bursts;
    Vector2 area; // width and height of where they begin
    bool isRound = false;
    float direction = 90;
    float spread = 0; // 360: to all sides

    NumberRange lifetime{1, 1}, speed{100, 100}, size{10, 10}, degrees, spin;
    std::vector<Color> colors; // each begins with one of them
    Vector2 gravity;
    float drag = 0; // how much of its speed a particle loses in a second
    AnimationCurve sizeOverLife{{{0, 1}}};
    ColorGradient colorOverLife;
    std::vector<std::shared_ptr<const Sprite>> sprites;
    ParticleSheet sheet = ParticleSheet::Random;

    RECORD_FIELDS(duration, loops, playsOnEnable, maxParticles, usesWorldSpace, usesUnscaledTime, scaling, rate, bursts,
                  area, isRound, direction, spread, lifetime, speed, size, degrees, spin, colors, gravity, drag,
                  sizeOverLife, colorOverLife, sprites, sheet)
};

// Many small things that fly, grow and fade. A ParticleRenderer on the same object draws them.
class ParticleSystem : public Component {
public:
    void VisitFields(FieldBinder& binder) override;
    const ParticleSettings& GetSettings() const { return _settings; }
    ParticleSettings& ChangeSettings() { return _settings; }

    // These also reach the systems on the objects below. Playing goes on after a pause and changes nothing while it
    // plays already.
    void Play();
    void Pause();
    void Stop(); // those that fly go on to their end
    void Clear();
    // Lets time pass now. From then on the system waits for the next such call, until it is played.
    void Simulate(float seconds);

    // True until it is stopped, or has run its time and the last particle is gone.
    bool IsPlaying() const { return _isPlaying; }
    bool HasParticles() const { return !_particles.empty(); }
    std::span<const Particle> GetParticles() const { return _particles; }

    // Times the rate of the settings.
    float GetRateMultiplier() const { return _rateMultiplier; }
    void SetRateMultiplier(float multiplier) { _rateMultiplier = multiplier; }

    // From the particles' positions to the world, and what their sizes are multiplied by.
    Affine GetPlace() const;
    float GetSizeScale() const;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    template <class Function>
    void ForEachBelow(Function&& function);
    void Start();
    void Advance(float seconds);
    void Step(float seconds);
    void Emit(float seconds);
    void AddParticle();
    void Move(Particle& particle, float seconds) const;
    Affine GetOwnSpace() const;
    Vector2 PickPlace();
    float Pick(NumberRange range);

    ParticleSettings _settings;
    std::vector<Particle> _particles;
    std::minstd_rand _random; // its own, because it is asked so often
    bool _isPlaying = false;
    bool _isPaused = false;
    bool _isSimulated = false;
    float _time = 0;
    float _due = 0; // particles that the rate owes
    float _rateMultiplier = 1;
};

} // namespace engine
