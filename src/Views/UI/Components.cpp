/*
 * Enters the component classes of the interface in a registry, with one Add call for each folder
 * of Views/UI among the includes. It keeps no state of its own; the registry that is passed in
 * takes the result. The calls give only types, whereas AddButtonsComponents,
 * AddCharactersComponents and AddCurrenciesComponents list the classes of one folder with a string
 * for each. A new class needs its header above and a place in the call of its folder.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Time/TimingView.h"
#include "Views/UI/Ads/WatchVideoButton.h"
#include "Views/UI/AnimatedSprites/AnimatedSprite.h"
#include "Views/UI/Audio/AudioTriggers.h"
#include "Views/UI/Balance/BalanceView.h"
#include "Views/UI/Bars/ProgressBar.h"
#include "Views/UI/Bars/TimerView.h"
#include "Views/UI/Buttons/VTLButtonComponents.h"
#include "Views/UI/Characters/CharacterImage.h"
#include "Views/UI/Characters/CharacterView.h"
#include "Views/UI/Characters/SpeechBalloonView.h"
#include "Views/UI/Currencies/CurrencyAmountView.h"
#include "Views/UI/Currencies/CurrencyView.h"
#include "Views/UI/Currencies/CurrencyViewComponents.h"
#include "Views/UI/CurrencyBars/CurrencyBarView.h"
#include "Views/UI/Effects/FlutteringImageSystem.h"
#include "Views/UI/Effects/FlyingObject.h"
#include "Views/UI/Effects/Gradients.h"
#include "Views/UI/Effects/UIParticleRenderer.h"
#include "Views/UI/Flights/CurrencyAnimationSource.h"
#include "Views/UI/Flights/CurrencyAnimatorTargetFinder.h"
#include "Views/UI/Frames/BannerViews.h"
#include "Views/UI/Frames/FrameViews.h"
#include "Views/UI/GameplayFeatures/GameplayFeatureImage.h"
#include "Views/UI/HUD/CurrencyAnimationTarget.h"
#include "Views/UI/HUD/HUDRegion.h"
#include "Views/UI/HUD/HUDRegionUpdater.h"
#include "Views/UI/Images/Materials.h"
#include "Views/UI/Images/ScrollingBackground.h"
#include "Views/UI/Images/TiledImage.h"
#include "Views/UI/Input/InputDisableRequestHandler.h"
#include "Views/UI/Ladders/LadderSegment.h"
#include "Views/UI/Ladders/LadderStrip.h"
#include "Views/UI/Layout/CultureHorizontalLayoutGroup.h"
#include "Views/UI/Layout/RootCanvas.h"
#include "Views/UI/Layout/SafeAreaListeners.h"
#include "Views/UI/Layout/TabUINavigation.h"
#include "Views/UI/Layout/TouchSizes.h"
#include "Views/UI/Layout/UICanvasSorting.h"
#include "Views/UI/Layout/VTLCanvasScaler.h"
#include "Views/UI/Levels/LevelIconView.h"
#include "Views/UI/Levels/LevelIconViewWithTooltip.h"
#include "Views/UI/Levels/LevelLabelView.h"
#include "Views/UI/Levels/LevelLockOverlay.h"
#include "Views/UI/Lists/RecyclerScrollRect.h"
#include "Views/UI/Lists/ScrollHelpers.h"
#include "Views/UI/LiveOps/LiveOpsEventViews.h"
#include "Views/UI/PopupHeaders/PopupHeader.h"
#include "Views/UI/PopupHeaders/TimedPopupHeaders.h"
#include "Views/UI/Popups/BackButtonHandlerView.h"
#include "Views/UI/Popups/BasePopup.h"
#include "Views/UI/Popups/IntrusivePopupRequesterView.h"
#include "Views/UI/Popups/PopupManagerView.h"
#include "Views/UI/Popups/PopupModalBackground.h"
#include "Views/UI/Popups/UnlimitedFPSRequest.h"
#include "Views/UI/Scenes/BottomScreen.h"
#include "Views/UI/Scenes/PerformanceViews.h"
#include "Views/UI/Scenes/SceneLoader.h"
#include "Views/UI/Scenes/SessionRestarter.h"
#include "Views/UI/Scenes/SplashScreenLoader.h"
#include "Views/UI/Scenes/SplashScreenTriggerView.h"
#include "Views/UI/Scenes/VTLLoader.h"
#include "Views/UI/Sharing/NativeSharingView.h"
#include "Views/UI/Store/IAPButtons.h"
#include "Views/UI/Store/PurchaseButton.h"
#include "Views/UI/Store/PurchaseHandler.h"
#include "Views/UI/Tabs/TabController.h"
#include "Views/UI/Text/NumberTweener.h"
#include "Views/UI/Text/NumberViews.h"
#include "Views/UI/Text/ScrollingText.h"
#include "Views/UI/Text/TextBadge.h"
#include "Views/UI/Text/TextWaveAnimation.h"
#include "Views/UI/Text/VTLText.h"
#include "Views/UI/Tooltips/TooltipVisuals.h"
#include "Views/UI/Tweens/EdgeTweener.h"
#include "Views/UI/Tweens/Tweener.h"
#include "Views/UI/Widgets/AnimatedToggle.h"
#include "Views/UI/Widgets/BadgeView.h"
#include "Views/UI/Widgets/LockIconViews.h"
#include "Views/UI/Widgets/ModalBackground.h"
#include "Views/UI/Widgets/SwappingContent.h"
#include "Views/UI/Widgets/VisibilityStateMachine.h"

namespace vtl {

// The calls follow the folders, not what the classes need of each other. CharacterView derives
// from VisibilityStateMachine, which comes only in the last call, and VTLButton refers to VTLText,
// which also comes after it.
void AddUIComponents(engine::ComponentRegistry& registry) {
    registry.Add<WatchVideoButton>();
    registry.Add<AnimatedSprite, AnimatedSpriteGroup, AnimatedSpriteImage, AnimatedSpriteUIParticle>();
    registry.Add<ClickAudio, AnimationSfxTrigger>();
    // A template can set the label of a TimerView and whether it shows the short time span. The
    // end of the countdown comes from code, through one of the StartTimer overloads.
    registry.Add<ProgressBar, ProgressBarWithText, TimerView>();
    // VTLButtonColor, VTLButtonImage, VTLButtonObject and VTLButtonToggle need a VTLButton above
    // them or one named in the template, since they follow its InteractableChangedEvent.
    // VTLButtonToggle also needs a ToggleSpriteSwapper to pass the change on to. Their base
    // VTLButtonComponent is abstract and has no place here.
    registry.Add<NotifyToggle, SpinnerButton, ToggleSpriteSwapper, VTLButton, VTLButtonColor, VTLButtonImage,
                 VTLButtonObject, VTLButtonToggle>();
    // CharacterView draws through a CharacterImage, which plays three Tweeners for breath, blink
    // and hop, so a figure also depends on the Tweens call below. SpeechBalloonView in the same
    // way needs a VTLButton and two VTLTexts.
    registry.Add<CharacterImage, CharacterView, SpeechBalloonView>();
    registry.Add<BalanceView>();
    // The same classes in the same order as in AddCurrenciesComponents. The two lists are
    // separate, so a class added to one doesn't appear in the other.
    registry.Add<CurrencyView, BalanceCurrencyView, ComparisonCurrencyViews, MissingCurrencyView, CurrencyAmountView,
                 AnimatedCurrencyAmountView, CurrencyAmountStrikethroughView, CurrencyIconView, CurrencySizeView,
                 ButtonCurrencyViewComponent, CurrencyBackgroundView, CurrencyViewFrameComponent, CurrencyNameView,
                 TemporaryCraneDurationViewComponent, VisibilityCurrencyViewComponent, CurrencyButton,
                 CurrencySaleButton>();
    registry.Add<CurrencyBarView, HUDCurrencyBar>();
    registry.Add<BackgroundGradient, BannerGradient, FlutteringImageSystem, FlyingObject, FrameGradient, UIGradient,
                 UIParticleRenderer, UITextGradient>();
    registry.Add<CurrencyAnimationSource, CurrencyAnimatorTargetFinder>();
    // None of these has a header of its own name; the two of this folder are BannerViews.h and
    // FrameViews.h.
    registry.Add<EdgeBannerView, GradientFrameView, GradientFrameViewWithFooter, GradientFrameViewWithHeader,
                 HeaderBannerView, SpriteFrameView>();
    registry.Add<GameplayFeatureImage>();
    registry.Add<CurrencyAnimationTarget, HUDRegion, LayoutHUDRegionOrderHandler, HUDRegionGroup, HUDRegionUpdater>();
    registry.Add<MaterialSetter, MeshRendererAlpha, ScrollingBackground, TiledImage>();
    registry.Add<InputDisableRequestHandler>();
    registry.Add<LadderSegment, LadderStrip>();
    // RecyclerScrollRectSafeAreaHandler is listed here with the safe area classes, while
    // RecyclerScrollRect itself is added with the lists below.
    registry.Add<CultureCanvas, CultureHorizontalLayoutGroup, DPTarget, DynamicDragThresholdEventSystem,
                 RecyclerScrollRectSafeAreaHandler, RootCanvas, SafeAreaOffset, SafeAreaRect, SafeAreaSpacing,
                 TabUINavigation, UICanvasSorting, VTLCanvasScaler>();
    registry.Add<LevelIconView, LevelIconViewWithTooltip, LevelLabelView, LevelLockOverlay>();
    registry.Add<DynamicScrollRect, RecyclerScrollRect, ScrollArrow, ScrollRectAnimations, SliderScrollBar>();
    registry.Add<LiveOpsEventTimerView, LiveOpsEventUIElement, LiveOpsEventUIElementWithTimer>();
    registry.Add<EventPopupHeader, PopupHeader, PopupHeaderWithSale>();
    registry.Add<BackButtonHandlerViewGame, IntrusivePopupRequesterView, PopupCloseButton, PopupManagerView,
                 PopupModalBackground, UnlimitedFPSRequest>();
    // TimingView is the exception among the folders: its header lies in Model/Core/Time, and it is
    // added here without a call of its own.
    registry.Add<AntiAliasingPerformanceView, BottomScreen, PerformanceMonitorView, SceneLoader, SessionRestarter,
                 SplashScreenAnimationView, SplashScreenLoader, SplashScreenTriggerView, TimingView, VTLLoader>();
    registry.Add<NativeSharingButton, NativeSharingScreenshotToggle, NativeSharingView>();
    registry.Add<IAPButton, IAPPriceText, IAPSaleButton, PurchaseButton, PurchaseHandler>();
    registry.Add<TabController, TabView>();
    // VTLText carries the words of VTLButton, SpeechBalloonView and TimerView, so templates with
    // any of these three rely on this call too.
    registry
        .Add<TextBadge, BuildingAmountText, NumberTextView, NumberTweener, ScrollingText, TextWaveAnimation, VTLText>();
    registry.Add<TooltipDescriptionButton, TooltipDisplayGroup, TooltipDisplayHandler, TooltipTitleDescription>();
    registry.Add<EdgeTweener, Tweener>();
    // VisibilityStateMachine is a component in its own right as well as the base of CharacterView
    // and SpeechBalloonView. Both call its VisitFields before they bind their own fields, so a
    // change to its fields reaches their templates too.
    registry.Add<AnimatedLockIconView, AnimatedToggle, BadgeView, ContentCarousel, LockIconView, ModalBackground,
                 SwappingContent, VisibilityStateMachine>();
}

} // namespace vtl
