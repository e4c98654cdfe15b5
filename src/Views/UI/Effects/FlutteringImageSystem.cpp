/*
 * Keeps a stream of pictures moving across a rectangle by recycling them between two queues,
 * _active and _pool. A play call clears both, chooses a template and fills the area at once. Each
 * frame then moves the active pictures, returns those that have left to the pool and spawns
 * another when the timer runs out. A null _currentTemplate means rest, and the frame update then
 * does nothing.
 */
#include "Views/UI/Effects/FlutteringImageSystem.h"

#include "Foundation/SceneObjects/SceneObjectExtensions.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace vtl {

void FlutteringImageSystem::PlayCurrency(CurrencyType currency) {
    Stop();
    // Stop has already cleared the template, so a currency without an asset leaves the system at
    // rest.
    if (CurrencySpriteAssetCollection::GetAsset(currency)) {
        _currency = currency;
        _currentTemplate = _currencyTemplate;
        PlayIfActive();
    }
}

void FlutteringImageSystem::PlayBoost() {
    Stop();
    _currentTemplate = _boostTemplate;
    PlayIfActive();
}

void FlutteringImageSystem::Stop() {
    _currentTemplate = nullptr;
    _currency.reset();
    for (auto* pictures : {&_active, &_pool}) {
        // The exchange empties the queue first, so it holds no reference to a picture that is
        // being destroyed.
        for (const Picture& picture : std::exchange(*pictures, {})) {
            picture->GetObject().Destroy();
        }
    }
}

engine::Axis FlutteringImageSystem::GetAxis() const {
    const bool isVertical = _direction == FlutteringDirection::Up || _direction == FlutteringDirection::Down;
    return isVertical ? engine::Axis::Vertical : engine::Axis::Horizontal;
}

float FlutteringImageSystem::GetSign() const {
    return _direction == FlutteringDirection::Up || _direction == FlutteringDirection::Right ? 1 : -1;
}

// From just outside one edge to just outside the other.
float FlutteringImageSystem::GetTravelDistance() const {
    return At(GetRectTransform().GetSize() + _currentTemplate->GetSize(), GetAxis());
}

float FlutteringImageSystem::PickDelay() const {
    return engine::Application::Get().GetRandom().Range(_spawnDelayMin, _spawnDelayMax);
}

void FlutteringImageSystem::PlayIfActive() {
    // A speed of 0 would divide by zero below, and a minimum delay of 0 would keep the pool loop
    // running forever.
    if (!_currentTemplate || !IsActiveAndEnabled() || _speed <= 0 || _spawnDelayMin <= 0) {
        return;
    }
    MoveAll(2 * GetTravelDistance()); // those of last time leave
    const float travelTime = GetTravelDistance() / _speed;
    // Enough pictures for the densest stream: 500 units at speed 100 take 5 seconds, which at a
    // minimum delay of 0.1 needs 50. The 0.001 keeps rounding from adding one more.
    while (float(_pool.size()) * _spawnDelayMin < travelTime - 0.001f) {
        _pool.push_back(CreatePicture());
    }
    // Goes from the oldest picture to the newest, which keeps _active in order of age. With a
    // travel time of 5 and delays of 0.4 the ages are 4.6, 4.2 and so on, and the last is raised
    // to 0.
    for (float age = travelTime; age > 0;) {
        age -= PickDelay();
        Spawn(std::max(age, 0.0f));
    }
    _untilSpawn = PickDelay();
}

FlutteringImageSystem::Picture FlutteringImageSystem::CreatePicture() {
    auto& picture = Instantiate(*_currentTemplate, GetObject());
    picture.GetObject().SetActive(false);
    if (_currency) {
        const CurrencyAssetSettings& settings = CurrencySpriteAssetCollection::GetSettings(*_currency);
        engine::Ref<AnimatedSpriteImage>(picture.GetObject().GetComponent<AnimatedSpriteImage>())
            ->ReplaceSprites(settings.GetAnimatedSprites(), settings.animatedFramesPerSecond);
    } else {
        // Chosen once per picture, so a recycled one keeps its size.
        const float scale = engine::Application::Get().GetRandom().Range(_minScale, _maxScale);
        picture.GetTransform().SetLocalScale({scale, scale, 1});
    }
    return &picture;
}

void FlutteringImageSystem::Spawn(float age) {
    if (_pool.empty()) {
        _pool.push_back(CreatePicture());
    }
    // The reference points into _active, so taking the front off the pool leaves it valid.
    const Picture& picture = _active.emplace_back(_pool.front());
    _pool.pop_front();
    const engine::Rect& area = GetRectTransform().GetRect();
    engine::Vector2 place = area.GetSize() * engine::Application::Get().GetRandom().Range(-0.5f, 0.5f);
    // Replaces the random place along the direction of travel; only the one across it stays
    // random. With a distance of 500, a speed of 100 and an age of 2 the picture is at -50 from
    // the centre, and at age 0 it is at -250.
    At(place, GetAxis()) = GetSign() * (age * _speed - GetTravelDistance() / 2);
    picture->GetTransform().SetLocalPosition(area.GetCenter() + place);
    picture->GetObject().SetActive(true);
}

void FlutteringImageSystem::MoveAll(float distance) {
    engine::Vector2 move;
    At(move, GetAxis()) = GetSign() * distance;
    for (const Picture& picture : _active) {
        picture->GetTransform().SetLocalPosition(picture->GetTransform().GetLocalPosition() + move);
    }
    const auto hasLeft = [this](const Picture& picture) {
        const auto place =
            picture->GetTransform().GetLocalPosition().GetXY() - GetRectTransform().GetRect().GetCenter();
        return GetSign() * At(place, GetAxis()) >= GetTravelDistance() / 2;
    };
    // Looking at the front is enough, since all move equally far and the oldest is ahead.
    while (!_active.empty() && hasLeft(_active.front())) {
        _pool.emplace_back(_active.front())->GetObject().SetActive(false);
        _active.pop_front();
    }
}

void FlutteringImageSystem::OnUpdate() {
    if (!_currentTemplate) {
        return;
    }
    const float deltaTime = engine::Application::Get().GetTime().unscaledDelta;
    MoveAll(_speed * deltaTime);
    _untilSpawn -= deltaTime;
    // However long the frame was, it brings at most one picture.
    if (_untilSpawn <= 0) {
        Spawn(0);
        _untilSpawn = PickDelay();
    }
}

} // namespace vtl
