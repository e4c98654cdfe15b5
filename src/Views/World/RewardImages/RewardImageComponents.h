/*
 * Ties the kinds of reward data to the views that draw them. A shared template decides by the type
 * held in the variant whether a component accepts the data, and finds its view; the classes below
 * it pass the matching part of the data on to that view. TryInitialize of the base calls Accepts
 * before Initialize, which is why the Initialize methods can read their alternative without a
 * check of their own.
 */
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Foundation/Localizations/Localization.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/World/BuildingImages/BuildingImage.h"
#include "Views/World/RewardImages/RewardImage.h"
#include "Views/World/Roads/RoadImage.h"
#include "Views/World/Walkers/WalkerImage.h"

namespace vtl {

// Takes some kinds of data, and shows them with the first View on or below its object.
template <class View, class... Kinds>
class RewardImageComponentFor : public RewardImageComponent {
protected:
    // True if the variant holds one of Kinds. With the two currency kinds and gold pass data this
    // is false || true, so the component accepts.
    bool Accepts(const RewardImageData& data) const final { return (std::holds_alternative<Kinds>(data) || ...); }
    // Looks the view up at each call, so a template needs no field for it. The result is
    // dereferenced, so the view must exist.
    View& GetView() const { return *engine::Ref<View>(GetObject().template GetComponentInChildren<View>()); }
};

// One body serves the three aliases below, which differ only in the kinds they accept.
template <class... Kinds>
class CurrencyRewardImageComponentFor final : public RewardImageComponentFor<CurrencyView, Kinds...> {
    void Initialize(const RewardImageData& data, PopupManager&) override {
        // Null for a plain currency, which the next line then reads with std::get. If Kinds has
        // only the plain currency, gold pass data is refused before it gets here.
        const auto* pass = std::get_if<GPEIGoldPassRewardImageData>(&data);
        this->GetView().Initialize(pass ? pass->currency : std::get<CurrencyRewardImageData>(data).currency);
    }
};

using CurrencyRewardImageComponent =
    CurrencyRewardImageComponentFor<CurrencyRewardImageData, GPEIGoldPassRewardImageData>;
// For templates in which the gold pass has a look of its own.
using FallbackCurrencyRewardImageComponent = CurrencyRewardImageComponentFor<CurrencyRewardImageData>;
using GPEIGoldPassRewardImageComponent = CurrencyRewardImageComponentFor<GPEIGoldPassRewardImageData>;

// Besides the image it can show an amount, a name and a frame. The name and the frame are
// optional, so that one class serves cards and bare images.
class BuildingRewardImageComponent final : public RewardImageComponentFor<BuildingImage, BuildingRewardImageData> {
public:
    FIELDS(engine::Component, _amountText, _numberFormatting, _nameText, _frameView)

    void Deinitialize() override { GetView().Deinitialize(); }
    // The other components in this header keep the default of false, so RewardImage switches the
    // buttons on for buildings alone.
    bool IsClickable() const override { return true; }
    void OnClicked() override;

private:
    void Initialize(const RewardImageData& data, PopupManager& popups) override;

    engine::Ref<VTLText> _amountText;
    NumberFormatting _numberFormatting = NumberFormatting::TimesX;
    engine::OptionalRef<VTLText> _nameText;
    engine::OptionalRef<GradientFrameViewBase> _frameView;
    // Set by Initialize and not bound from the template, as is _building. A tap reads both, so it
    // must come after Initialize.
    engine::Ref<PopupManager> _popups;
    BuildingRewardImageData _building;
};

class RoadRewardImageComponent final : public RewardImageComponentFor<RoadImage, RoadRewardImageData> {
    void Initialize(const RewardImageData& data, PopupManager&) override {
        GetView().Initialize(std::get<RoadRewardImageData>(data).roadType);
    }
};

class WalkerRewardImageComponent final : public RewardImageComponentFor<WalkerImage, WalkerRewardImageData> {
public:
    // Also reached when the data is of another kind, so that a walker shown before is released as
    // its object goes off.
    void Deinitialize() override { GetView().Deinitialize(); }

private:
    void Initialize(const RewardImageData& data, PopupManager&) override;
};

class GameplayFeatureRewardImageComponent final
    : public RewardImageComponentFor<GameplayFeatureImage, GameplayFeatureRewardImageData> {
    void Initialize(const RewardImageData& data, PopupManager&) override {
        GetView().Initialize(std::get<GameplayFeatureRewardImageData>(data).type);
    }
};

} // namespace vtl
