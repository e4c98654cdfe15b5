/*
 * Pins down the order in which the popup manager opens, tops and closes popups. The fixture
 * subscribes to its three events and writes them into one string, which each test takes and
 * compares, so a missing, doubled or misplaced event shows up. Single requests wait in a queue of
 * sequences, requests in the active sequence stack on top of each other, and patient ones wait for
 * a quiet moment. Further tests cover handlers that call back into the manager, throw, or ask for
 * the same popup again.
 */
#include "Model/Core/Popups/PopupManager.h"
#include "Support/TestApplication.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <string>

using namespace vtl;

namespace tests {

namespace {

// A request with a name for the event record and a validity that a test can switch off while it is
// waiting or open.
class NamedRequest : public PopupRequest {
public:
    explicit NamedRequest(std::string name, GameContext context = GameContext::Default)
        : PopupRequest({.context = context}),
          name(std::move(name)) {}
    bool IsValid() const override { return isValid; }

    std::string name;
    bool isValid = true;
};

// Adds nothing but a type of its own, so that lookups by type can tell it from other named
// requests.
class OfferRequest : public NamedRequest {
public:
    using NamedRequest::NamedRequest;
};

class PopupManagerTest : public testing::Test, public engine::Subscriber {
protected:
    PopupManagerTest() {
        popups.PopupOpenedEvent.Subscribe(this, &PopupManagerTest::OnOpened);
        popups.CurrentPopupChangedEvent.Subscribe(this, &PopupManagerTest::OnCurrentChanged);
        popups.PopupClosedEvent.Subscribe(this, &PopupManagerTest::OnClosed);
    }

    void OnOpened(const std::shared_ptr<PopupRequest>& request) { happened += "+" + GetName(request); }
    void OnCurrentChanged(const std::shared_ptr<PopupRequest>& request) { happened += "^" + GetName(request); }
    void OnClosed(const std::shared_ptr<PopupRequest>& request, bool instant) {
        happened += (instant ? "!" : "-") + GetName(request);
    }

    static std::string GetName(const std::shared_ptr<PopupRequest>& request) {
        // The cast is unchecked, so whatever passes through the events of this fixture has to be a
        // NamedRequest.
        return static_cast<const NamedRequest&>(*request).name;
    }

    // What happened since the last question: "+a" opened, "^a" came to the top, "-a" closed, "!a" closed at once.
    std::string TakeEvents() { return std::exchange(happened, ""); }

    static std::shared_ptr<NamedRequest> Make(const std::string& name) { return std::make_shared<NamedRequest>(name); }

    // Declared before the manager, so it exists when the manager is constructed and is destroyed
    // after it.
    TestApplication app;
    PopupManager popups;
    std::string happened;
    std::shared_ptr<NamedRequest> a = Make("a"), b = Make("b"), c = Make("c");
};

TEST_F(PopupManagerTest, ClosesThePopupThatItWasToldOfAlsoFromItsOwnList) {
    for (const char* name : {"a", "b", "c"}) {
        popups.RequestInActiveSequence(std::make_shared<NamedRequest>(name));
    }
    // The argument comes straight from the manager's list of open popups, which shrinks while a
    // and b are being closed. The request must still be known when its turn comes. Index 1 is b,
    // so c is left.
    popups.ClosePopupAndAllPopupsBelow(popups.GetOpenedPopupRequests()[1], true);
    EXPECT_EQ(GetName(popups.GetTopPopupRequest()), "c");
}

} // namespace

TEST_F(PopupManagerTest, ASinglePopupWaitsUntilTheOneBeforeIsClosed) {
    popups.RequestSinglePopup(a);
    popups.RequestSinglePopup(b);
    EXPECT_EQ(TakeEvents(), "+a^a");
    EXPECT_TRUE(popups.IsPopupRequested(b));
    // Closing a makes room for the next sequence within the same call, hence "-a" directly
    // followed by "+b^b".
    popups.ClosePopup(a, false);
    EXPECT_EQ(TakeEvents(), "-a+b^b");
    EXPECT_EQ(popups.GetPreviousPopupRequest(), a);
    popups.ClosePopup(b, true);
    EXPECT_EQ(TakeEvents(), "!b");
    EXPECT_FALSE(popups.IsShowingPopup());
}

TEST_F(PopupManagerTest, RequestsOfTheActiveSequenceOpenOnTopOfEachOther) {
    popups.RequestInActiveSequence(a);
    popups.RequestInActiveSequence(b);
    // With true the request joins the open popups instead of waiting for them to close.
    popups.RequestPopup(c, true);
    EXPECT_EQ(TakeEvents(), "+a^a+b^b+c^c");
    popups.ClosePopup(b, false);
    // Closing b below the top also raises the event for the current popup, although c was on top
    // before and still is.
    EXPECT_EQ(TakeEvents(), "-b^c");
    popups.CloseAllPopupsBelow(c, false);
    EXPECT_EQ(TakeEvents(), "-a^c");
    // a is closed already, so there is nothing to close on top of it and c stays open.
    popups.CloseAllPopupsOnTopOf(a, false);
    EXPECT_EQ(TakeEvents(), "");
}

TEST_F(PopupManagerTest, AReservingSequenceKeepsOthersAwayUntilItsOwnerIsDone) {
    // False makes a sequence that isn't disposable: even while empty it keeps its place at the
    // front of the queue, so a has to wait.
    const auto reserved = std::make_shared<PopupSequence>(false);
    popups.RequestSequence(reserved);
    popups.RequestSinglePopup(a);
    EXPECT_EQ(TakeEvents(), "");
    popups.RequestInSequence(reserved, b);
    EXPECT_EQ(TakeEvents(), "+b^b");
    popups.CloseAllPopups(false); // drops what waits, but not the reserve
    popups.RequestSinglePopup(c);
    // c doesn't open after b closes, because the reserve still holds the queue. a was dropped and
    // does not come back.
    EXPECT_EQ(TakeEvents(), "-b");

    // Giving up the reserve disposes of the empty sequence at once and lets c through without
    // another call.
    reserved->SetDisposable();
    EXPECT_EQ(TakeEvents(), "+c^c");
    EXPECT_TRUE(reserved->IsDisposed());
    popups.RequestInSequence(reserved, a); // too late: it opens on its own
    popups.ClosePopup(c, false);
    EXPECT_EQ(TakeEvents(), "-c+a^a");
}

TEST_F(PopupManagerTest, ASequenceWithPriorityIsTheNextOne) {
    popups.RequestSinglePopup(a);
    popups.RequestSinglePopup(b);
    const auto urgent = std::make_shared<PopupSequence>();
    urgent->AddRequest(c);
    // Priority puts the sequence ahead of b, but doesn't interrupt a, which is already open.
    popups.RequestSequence(urgent, true);
    popups.RequestSequence(urgent); // once is enough
    popups.ClosePopup(a, false);
    popups.ClosePopup(c, false);
    // c appears once and before b: the second request neither repeated the sequence nor moved it
    // to the back.
    EXPECT_EQ(TakeEvents(), "+a^a-a+c^c-c+b^b");
}

TEST_F(PopupManagerTest, ARequestThatBecameInvalidIsSkipped) {
    const auto sequence = std::make_shared<PopupSequence>();
    sequence->AddRequest(b);
    sequence->AddRequest(nullptr);
    sequence->AddRequest(c);
    popups.RequestSinglePopup(a);
    popups.RequestSequence(sequence);
    // b was valid when it was queued, so validity has to be looked at again when its turn comes.
    // The null entry is passed over in the same way.
    b->isValid = false;
    popups.ClosePopup(a, false);
    EXPECT_EQ(TakeEvents(), "+a^a-a+c^c");
}

TEST_F(PopupManagerTest, APopupThatCantBeShownIsNotAskedForWithoutEnd) {
    // Gives the popup up as soon as it is on top, while the handler below requests it again on
    // closing. Unless the manager refused a popup that was given up, the two would call each other
    // forever.
    popups.CurrentPopupChangedEvent.Subscribe([this](const auto& request) { popups.GiveUp(request); });
    popups.PopupClosedEvent.Subscribe([this](const auto& request, bool) { popups.RequestSinglePopup(request); });
    popups.RequestSinglePopup(a);
    EXPECT_EQ(TakeEvents(), "+a^a!a");
    EXPECT_FALSE(popups.IsPopupRequested(a));
}

TEST_F(PopupManagerTest, AnOpenPopupThatBecameInvalidCloses) {
    popups.RequestInActiveSequence(a);
    popups.RequestInActiveSequence(b);
    popups.CloseInvalidPopups();
    // While both are valid the call closes nothing, so the record holds just the two openings.
    EXPECT_EQ(TakeEvents(), "+a^a+b^b");
    a->isValid = false;
    popups.CloseInvalidPopups();
    EXPECT_EQ(TakeEvents(), "-a^b");
}

TEST_F(PopupManagerTest, AfterFiveInARowTheOthersThatCanWaitLetThePlayerPlayForAWhile) {
    const auto closeAll = [this] {
        while (popups.IsShowingPopup()) {
            popups.ClosePopup(popups.GetTopPopupRequest(), false);
        }
    };
    popups.RequestSinglePopup(Make("1"));
    // Asks for room for two popups in the row, while a and b below take one each.
    popups.RequestPatiently(Make("pair"), 2);
    for (const auto& request : {a, b}) {
        popups.RequestPatiently(request);
    }
    for (const char* name : {"2", "3", "4"}) {
        popups.RequestSinglePopup(Make(name));
    }
    closeAll();
    // The single requests go first, as 1, 2, 3 and 4. One place of five is left, too little for
    // the pair, so a takes it although it was requested later. b and the pair have to wait.
    EXPECT_EQ(TakeEvents(), "+1^1-1+2^2-2+3^3-3+4^4-4+a^a-a");
    popups.RequestSinglePopup(c); // which can't wait
    closeAll();
    EXPECT_EQ(TakeEvents(), "+c^c-c");
    // The pause lasts 30 seconds: at 29 nothing opens, and one second later there is room and calm
    // again.
    app.clock.Advance(29);
    popups.CloseInvalidPopups();
    EXPECT_FALSE(popups.GetGreeting().HasRoom() || popups.GetGreeting().IsCalm() || popups.IsShowingPopup());
    app.clock.Advance(1);
    EXPECT_TRUE(popups.GetGreeting().HasRoom() && popups.GetGreeting().IsCalm());
    // Time passing opens nothing by itself here; this call also lets waiting popups in. The pair
    // now precedes b, as it was requested earlier.
    popups.CloseInvalidPopups();
    EXPECT_EQ(TakeEvents(), "+pair^pair");
}

TEST_F(PopupManagerTest, WhatCanWaitAlsoComesToWhoNeverPauses) {
    const auto openOneOfTheirOwn = [this] {
        // 20 seconds is shorter than the 30 of quiet that end a pause, so a player who goes on
        // like this never becomes calm.
        app.clock.Advance(20);
        popups.RequestSinglePopup(c);
        popups.ClosePopup(c, false);
    };
    for (int i = 0; i < 6; ++i) {
        openOneOfTheirOwn();
    }
    popups.RequestPatiently(a);
    EXPECT_FALSE(popups.IsShowingPopup());
    // The bound makes the test fail instead of hang if a never gets its turn. Ten rounds are 200
    // seconds.
    for (int i = 0; i < 10 && !popups.IsShowingPopup(); ++i) {
        openOneOfTheirOwn();
    }
    EXPECT_EQ(popups.GetTopPopupRequest(), a);
}

TEST_F(PopupManagerTest, PopupsOfAContextOrKindGoTogether) {
    const auto offer = std::make_shared<OfferRequest>("offer", GameContext::PresentsEvent);
    const auto waiting = std::make_shared<OfferRequest>("waiting", GameContext::PresentsEvent);
    popups.RequestSinglePopup(a);
    popups.RequestInActiveSequence(offer);
    popups.RequestSinglePopup(waiting);
    popups.RequestSinglePopup(b);
    TakeEvents();

    // Finds a request that is still queued, not just open ones.
    EXPECT_TRUE(popups.IsPopupRequested<OfferRequest>([](const OfferRequest& one) { return one.name == "waiting"; }));
    popups.RemovePopupsWithContext(GameContext::PresentsEvent);
    // The open offer closes at once and a is on top again. The waiting one leaves without an
    // event, because it was never opened.
    EXPECT_EQ(TakeEvents(), "!offer^a");
    EXPECT_FALSE(popups.IsPopupRequested<OfferRequest>());
    // b is still queued, so removing it raises nothing. It also keeps b from opening when a closes
    // below.
    popups.RemovePopupRequest(b, false);
    popups.CloseOpenPopupsOfType<NamedRequest>(false);
    EXPECT_EQ(TakeEvents(), "-a");
}

TEST_F(PopupManagerTest, HandlersMayCloseAndRequestPopups) {
    popups.PopupOpenedEvent.Subscribe(
        engine::Callback<const std::shared_ptr<PopupRequest>&>(this, [&](const std::shared_ptr<PopupRequest>& request) {
            if (request == a) {
                popups.ClosePopup(a, true);
                popups.RequestInActiveSequence(b);
            }
        }));
    popups.RequestSinglePopup(a);
    // "^a" is missing because a is closed before the manager gets to announce it as current. "+a"
    // is there since the fixture subscribed first.
    EXPECT_EQ(TakeEvents(), "+a!a+b^b");
}

TEST_F(PopupManagerTest, AHandlerThatFailsDoesNotKeepLaterPopupsAway) {
    bool fails = true;
    popups.PopupOpenedEvent.Subscribe(
        engine::Callback<const std::shared_ptr<PopupRequest>&>(this, [&](const std::shared_ptr<PopupRequest>&) {
            // Fails for the first popup and not again, so b can open normally.
            if (std::exchange(fails, false)) {
                throw engine::Error("broken view");
            }
        }));
    EXPECT_THROW(popups.RequestSinglePopup(a), engine::Error);
    popups.ClosePopup(a, false);
    popups.RequestSinglePopup(b);
    // The exception cuts the opening of a short before "^a", yet a counts as open and can be
    // closed. The queue then goes on with b.
    EXPECT_EQ(TakeEvents(), "+a-a+b^b");
}

TEST_F(PopupManagerTest, AfterItsSceneIsGoneTheManagerStartsAnew) {
    const auto reserved = std::make_shared<PopupSequence>(false);
    popups.RequestInSequence(reserved, a);
    popups.RequestSinglePopup(b);
    popups.OnViewDestroyed();
    EXPECT_FALSE(popups.IsPopupRequested(a) || popups.IsPopupRequested(b));
    TakeEvents();
    // The sequence outlives the scene through this pointer. Adding to it must not reach the
    // manager, or b would show up next to c in the record.
    reserved->AddRequest(b); // nobody listens to it any more
    popups.RequestSinglePopup(c);
    EXPECT_EQ(TakeEvents(), "+c^c");
}

TEST(PopupRequestTest, HidesTheButtonsOfTheHudUnlessToldOtherwise) {
    const PopupRequest request;
    const auto regions = request.GetHiddenHudRegion().GetRegions();
    EXPECT_TRUE(regions.Contains(HUDRegionType::MapButton) && regions.Contains(HUDRegionType::SettingsButton));
    EXPECT_FALSE(regions.Contains(HUDRegionType::Level) || regions.Contains(HUDRegionType::CurrencyBars));
    // The two groups share no flag, so hiding one leaves the other visible.
    EXPECT_EQ(HUDRegionFlags::TopLeftEventButtons.GetFlags() & HUDRegionFlags::TopRightButtons.GetFlags(), 0u);

    const TestApplication app;
    EXPECT_EQ(PopupRequest::ParseFromFirebaseMessage({{"popup", "SHOP"}}), nullptr);
    // The popup name is turned to lower case before it is looked up: SHOP is reported as shop.
    EXPECT_EQ(app.log.messages.back().text, "No PopupRequest found for shop. Did you forget to add it?");
}

} // namespace tests
