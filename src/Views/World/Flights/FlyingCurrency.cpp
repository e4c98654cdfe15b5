/*
 * Flies one pooled icon to its target and reports its landing. PlayAnimation stores the flight and
 * TakeOff sets up the picture and the tween. The end of the tween, a lost target, a failed
 * take-off and being disabled all lead to Arrive. A non-null _flight means that the icon is still
 * under way, and Arrive clears it so that each flight lands once. The callback follows at once, or
 * after the particles have faded.
 */
#include "Views/World/Flights/FlyingCurrency.h"

#include "Definitions/Buildings/BuildingProperties.h"
#include "Engine/Base/Log.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/RectTransform.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Audio/AudioManager.h"
#include "Views/UI/Currencies/CurrencyAssetSettings.h"
#include "Views/UI/Frames/KindStyles.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/World/BuildingImages/BuildingImage.h"

#include <utility>

namespace vtl {

void FlyingCurrency::VisitFields(engine::FieldBinder& binder) {
    BIND_FIELDS(binder, _currencyImage, _animatedSprite, _buildingImage, _particleSystem, _particleSeconds, _tweener,
                _scatter);
}

void FlyingCurrency::OnCreated() {
    // Subscribed once per object, not per flight, since a pooled icon is played many times.
    _tweener->FinishedPlayingEvent.Subscribe(this, &FlyingCurrency::OnTweenerFinished);
}

void FlyingCurrency::PlayAnimation(std::shared_ptr<const Flight> flight, engine::Vector3 start,
                                   engine::Callback<> onGone) {
    // Flight and callback are stored before anything can fail, because Arrive needs both. The list
    // of targets must not be empty, though its first entry may be null.
    _flight = std::move(flight);
    _onGone = std::move(onGone);
    if (!_flight->targets.front() || !engine::Guard("FlyingCurrency", [&] { TakeOff(start); })) {
        Arrive();
    }
}

void FlyingCurrency::TakeOff(engine::Vector3 start) {
    // The icon may still show the picture of its last flight, perhaps of another kind.
    HidePictures();
    std::visit([this](const auto& kind) { ShowPicture(kind); }, _flight->data.kind);
    CurrencyAnimationTarget& target = *_flight->targets.front();
    for (const auto& [name, from] :
         {std::pair("RectTransformPositionX", start.x), {"RectTransformPositionY", start.y}}) {
        auto& track = _tweener->GetTrack<float, engine::OptionalRef<engine::RectTransform>>(name);
        track.SetFrom(from);
        track.SetTo(&target.GetDestination());
    }
    GetTransform().SetPosition(start);
    // A random swing to either side keeps the icons of a burst from flying along one line.
    _tweener->GetTrack<float>("AnchoredPositionX")
        .SetTo(engine::Application::Get().GetRandom().Range(-_scatter, _scatter));
    AudioManager::PlayClip(Clip::Woosh, true);
    _tweener->PlayFromStart();
    if (_particleSystem) {
        _particleSystem->Play();
    }
    // Comes last, so the target hears only of icons that really took off.
    target.FlyingCurrencyStartedPlaying(_flight->data);
}

void FlyingCurrency::ShowPicture(const FlyingCurrencyData& currency) {
    const auto& settings = CurrencySpriteAssetCollection::GetSettings(currency.currencyType);
    _currencyImage->GetObject().SetActive(true);
    auto frames = settings.GetAnimatedSprites();
    // Fewer than two frames make no animation, so the default sprite is used as the single frame.
    _animatedSprite->ReplaceSprites(frames.size() < 2 ? SpriteFrames{settings.GetDefaultSprite()} : std::move(frames),
                                    settings.animatedFramesPerSecond);
    _animatedSprite->PlayFromStart();
}

void FlyingCurrency::ShowPicture(const FlyingBuildingData& building) {
    // Needs a template that has a building image, which is optional. The spawner takes icons for
    // buildings from their own pool for this reason.
    _buildingImage->GetObject().SetActive(true);
    _buildingImage->Initialize(building.buildingProperties, building.buildingImageData);
}

void FlyingCurrency::ShowPicture(const FlyingRoadData& road) {
    _currencyImage->GetObject().SetActive(true);
    _animatedSprite->ReplaceSprites({RoadSettingsAssetCollection::GetAsset(road.roadType)->iconSprite});
    _animatedSprite->PlayFromStart();
}

void FlyingCurrency::HidePictures() {
    _currencyImage->GetObject().SetActive(false);
    if (_buildingImage) {
        _buildingImage->GetObject().SetActive(false);
    }
}

void FlyingCurrency::OnUpdate() {
    // The target can vanish in mid-flight, and then waiting for the tween would be pointless.
    if (_flight && !_flight->targets.front()) {
        Arrive();
    }
}

void FlyingCurrency::OnDisabled() {
    // An icon switched off on its way still lands its flight, so the value isn't left hanging. One
    // that is being destroyed does nothing more.
    if (_flight && !IsDestroyed()) {
        Arrive();
    }
}

void FlyingCurrency::Arrive() {
    _tweener->StopIfPlaying();
    // The exchange clears _flight before Land runs, so nothing that Land sets off can make this
    // icon arrive a second time. The temporary pointer keeps the flight alive during the call.
    Flights::Get().Land(*std::exchange(_flight, nullptr));
    // An inactive object can't wait for its particles, so it is reported gone at once.
    if (_particleSystem && GetObject().IsActiveInHierarchy()) {
        HidePictures();
        _particleSystem->Stop();
        StartRoutine(WaitForParticles());
    } else {
        _onGone();
    }
}

engine::Routine FlyingCurrency::WaitForParticles() {
    co_yield engine::RealSeconds(_particleSeconds);
    _onGone();
}

} // namespace vtl
