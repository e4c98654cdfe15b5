/*
 * Creates, moves and ages particles in steps of time. OnUpdate or Simulate hands seconds to
 * Advance, which cuts them into short steps; Step moves the particles, removes the expired ones
 * and lets Emit add new ones through AddParticle. Play, Pause, Stop, Clear and Simulate act on the
 * systems of the object and of those below it, while Start and the event methods concern one
 * system. Positions are kept in the world or in the system's own space, and GetPlace tells how to
 * get from there to the world.
 */
#include "Engine/Graphics/ParticleSystem.h"

#include "Engine/Scene/Application.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace engine {
namespace {

// Long times pass in steps, so that particles come one after the other and bend their ways.
constexpr float LongestStep = 1.0f / 30;

Vector2 ToDirection(float degrees) {
    const float radians = degrees * std::numbers::pi_v<float> / 180;
    return {std::cos(radians), std::sin(radians)};
}

template <class Function>
void ForEachSystem(const SceneObject& object, const Function& function) {
    for (const auto& component : object.GetComponents()) {
        if (auto* system = dynamic_cast<ParticleSystem*>(component.get())) {
            function(system);
        }
    }
    for (const auto& child : object.GetChildren()) {
        ForEachSystem(*child, function);
    }
}

} // namespace

void ReadField(const FieldSource& source, NumberRange& field) {
    std::vector<float> numbers;
    ReadField(source, numbers);
    if (numbers.empty() || numbers.size() > 2) {
        FailField(source, "a number or two");
    }
    field = {numbers.front(), numbers.back()};
}

void ParticleSystem::VisitFields(FieldBinder& binder) {
    Component::VisitFields(binder);
    _settings.VisitFields(binder);
}

// A generator without a seed starts like any other, so systems with the same settings would throw
// the same particles.
void ParticleSystem::OnCreated() {
    _random.seed(std::uint32_t(Application::Get().GetRandom().Range(1, std::numeric_limits<int>::max())));
}

void ParticleSystem::OnEnabled() {
    if (_settings.playsOnEnable) {
        Start();
    }
}

void ParticleSystem::OnDisabled() {
    _isPlaying = false;
    _particles.clear();
}

template <class Function>
void ParticleSystem::ForEachBelow(Function&& function) {
    ForEachSystem(GetObject(), function);
}

void ParticleSystem::Play() {
    ForEachBelow([](ParticleSystem* system) { system->Start(); });
}
void ParticleSystem::Pause() {
    ForEachBelow([](ParticleSystem* system) { system->_isPaused = true; });
}
void ParticleSystem::Stop() {
    ForEachBelow([](ParticleSystem* system) { system->_isPlaying = false; });
}
void ParticleSystem::Clear() {
    ForEachBelow([](ParticleSystem* system) { system->_particles.clear(); });
}
void ParticleSystem::Simulate(float seconds) {
    ForEachBelow([seconds](ParticleSystem* system) {
        system->_isSimulated = true;
        system->Advance(seconds);
    });
}

// The flags are cleared even while it plays, so a paused system goes on from its old time; only
// one that doesn't play begins at 0 again.
void ParticleSystem::Start() {
    _isSimulated = false;
    _isPaused = false;
    if (!_isPlaying && IsActiveAndEnabled()) {
        _isPlaying = true;
        _time = 0;
        _due = 0;
    }
}

void ParticleSystem::OnUpdate() {
    if (!_isPaused && !_isSimulated) {
        const FrameTime& time = Application::Get().GetTime();
        Advance(_settings.usesUnscaledTime ? time.unscaledDelta : time.scaledDelta);
    }
}

void ParticleSystem::Advance(float seconds) {
    while (seconds > 0 && (_isPlaying || HasParticles())) {
        const float step = std::min(seconds, LongestStep);
        Step(step);
        seconds -= step;
    }
}

// Expired particles go before Emit runs, which frees their room under maxParticles. New ones move
// for the first time in the next step.
void ParticleSystem::Step(float seconds) {
    for (Particle& particle : _particles) {
        Move(particle, seconds);
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    if (!_isPlaying) {
        return;
    }
    if (_settings.loops && _time >= _settings.duration) {
        // Back to 0 exactly, so that bursts at time 0 fall into the window of this step again.
        _time = 0;
    }
    if (_time < _settings.duration) {
        Emit(seconds);
    } else if (_particles.empty()) {
        _isPlaying = false;
    }
    _time += seconds;
}

void ParticleSystem::Emit(float seconds) {
    // The fraction stays owed: 45 a second in a step of 1/30 owe 1.5, so one particle comes now
    // and two in the next step.
    _due += _settings.rate * _rateMultiplier * seconds;
    float count = std::floor(_due);
    _due -= count;
    for (const auto& burst : _settings.bursts) {
        // The end of the window is left out because the next step begins with it; otherwise a
        // burst there would count twice.
        if (burst.time >= _time && burst.time < _time + seconds) {
            count += std::round(Pick(burst.count));
        }
    }
    // Negative if maxParticles was lowered meanwhile; then none is added. What finds no room is
    // dropped, not owed.
    const int room = _settings.maxParticles - int(_particles.size());
    for (int i = std::min(int(count), room); i > 0; --i) {
        AddParticle();
    }
}

void ParticleSystem::AddParticle() {
    const Affine space = GetOwnSpace();
    const Vector2 direction = ToDirection(_settings.direction + _settings.spread * Pick({-0.5f, 0.5f}));
    const Vector2 velocity = direction * Pick(_settings.speed);
    const Vector2 start = PickPlace();
    const bool isFree = _settings.usesWorldSpace;
    Particle particle{.position = isFree ? space.Apply(start) : Vector3(start),
                      .velocity = isFree ? space.Turn(velocity).GetXY() : velocity,
                      .degrees = Pick(_settings.degrees),
                      .spin = Pick(_settings.spin),
                      .lifetime = Pick(_settings.lifetime),
                      .startSize = Pick(_settings.size)};
    if (!_settings.colors.empty()) {
        particle.startColor = _settings.colors[_random() % _settings.colors.size()];
    }
    if (!_settings.sprites.empty() && _settings.sheet == ParticleSheet::Random) {
        particle.sprite = int(_random() % _settings.sprites.size());
    }
    // No time passes, but size, colour and sprite get their first values, since the particle may
    // be drawn before its next step.
    Move(particle, 0);
    _particles.push_back(particle);
}

void ParticleSystem::Move(Particle& particle, float seconds) const {
    particle.age += seconds;
    particle.velocity += _settings.gravity * seconds;
    // The floor of 0 keeps strong drag from turning particles back: drag 60 in a step of 1/30
    // would give a factor of -1.
    particle.velocity = particle.velocity * std::max(1 - _settings.drag * seconds, 0.0f);
    particle.position += particle.velocity * seconds;
    particle.degrees += particle.spin * seconds;

    const float life = particle.lifetime > 0 ? std::min(particle.age / particle.lifetime, 1.0f) : 1;
    particle.size = particle.startSize * _settings.sizeOverLife.Evaluate(life);
    particle.color = particle.startColor * _settings.colorOverLife.Evaluate(life);
    if (_settings.sheet == ParticleSheet::OverLife) {
        const int count = int(_settings.sprites.size());
        // With 4 sprites, life 0.5 shows sprite 2; life 1 would give 4 and is held at 3.
        particle.sprite = std::min(int(life * float(count)), count - 1);
    }
}

Vector2 ParticleSystem::PickPlace() {
    Vector2 share{Pick({-0.5f, 0.5f}), Pick({-0.5f, 0.5f})};
    if (_settings.isRound) {
        // The root spreads them evenly over the disc: a quarter of the picks lie below 0.0625 and
        // so within half the radius.
        share = ToDirection(Pick({0, 360})) * std::sqrt(Pick({0, 0.25f}));
    }
    // Otherwise the scale reaches the area through the space that the particles live in.
    const Affine& world = GetTransform().GetWorld();
    const bool isAlone = _settings.scaling == ParticleScaling::Shape;
    const Vector2 scale = isAlone ? Vector2(world.x.GetLength(), world.y.GetLength()) : Vector2(1, 1);
    return share * _settings.area * scale;
}

float ParticleSystem::Pick(NumberRange range) {
    const float share = float(_random() - _random.min()) / float(_random.max() - _random.min());
    return range.min + (range.max - range.min) * share;
}

Affine ParticleSystem::GetOwnSpace() const {
    Affine space = GetTransform().GetWorld();
    if (_settings.scaling == ParticleScaling::Hierarchy) {
        return space;
    }
    const bool isLocal = _settings.scaling == ParticleScaling::Local;
    const Vector3 scale = isLocal ? GetTransform().GetLocalScale() : Vector3(1, 1, 1);
    const auto resize = [](Vector3& axis, float length) {
        // Keeps the direction and sets the length; an axis of zero stays zero, since it has no
        // direction to keep.
        axis = axis * (axis == Vector3() ? 0 : length / axis.GetLength());
    };
    resize(space.x, scale.x);
    resize(space.y, scale.y);
    resize(space.z, scale.z);
    return space;
}

Affine ParticleSystem::GetPlace() const {
    return _settings.usesWorldSpace ? Affine() : GetOwnSpace();
}

float ParticleSystem::GetSizeScale() const {
    // Sizes are kept without scale even for particles in the world, so they follow the x axis of
    // the object as it is now.
    return GetOwnSpace().x.GetLength();
}

} // namespace engine
