#pragma once

#include "Engine/Interface/InterfaceElement.h"
#include "Foundation/Currencies/CurrencyEnums.h"

#include <deque>
#include <optional>
#include <vector>

namespace vtl {

ENUM(FlutteringDirection, Left, Right, Up, Down)

// A stream of small pictures that drifts through its rectangle in real time, and is full from its first frame. The
// template for currencies has an AnimatedSpriteImage.
class FlutteringImageSystem : public engine::InterfaceElement {
public:
    FIELDS(engine::InterfaceElement, _direction, _speed, _spawnDelayMin, _spawnDelayMax, _boostTemplate,
           _currencyTemplate, _minScale, _maxScale)

    // On an inactive object it begins when that is switched on.
    void PlayCurrency(CurrencyType currency);
    void PlayBoost();
    void Stop();

protected:
    void OnEnabled() override { PlayIfActive(); }
    void OnUpdate() override;

private:
    using Picture = engine::Ref<engine::RectTransform>;

    void PlayIfActive();
    Picture CreatePicture();
    engine::Axis GetAxis() const;
    float GetSign() const;
    float GetTravelDistance() const;
    float PickDelay() const;
    void Spawn(float age);
    void MoveAll(float distance);

    FlutteringDirection _direction = FlutteringDirection::Up;
    float _speed = 100;                                 // units a second
    float _spawnDelayMin = 0.1f, _spawnDelayMax = 0.6f; // seconds from one picture to the next
    Picture _boostTemplate, _currencyTemplate;
    float _minScale = 0.6f, _maxScale = 1; // of boosts

    Picture _currentTemplate; // none while it rests
    std::optional<CurrencyType> _currency;
    std::deque<Picture> _pool;
    std::deque<Picture> _active; // the oldest first, which is also the first to leave
    float _untilSpawn = 0;
};

} // namespace vtl
