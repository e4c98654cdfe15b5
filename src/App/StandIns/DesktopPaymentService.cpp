/*
 * Sells products without money and keeps the purchases in a file of its own. The sheet leads to
 * Pay or Defer, which book and save a payment before the listener is offered it through Report. It
 * stays pending until ProcessPurchase answers Complete or the game calls ConfirmPendingPurchase.
 * Initialize must come first: it brings the listener and the products that FindProduct knows, and
 * offers again what is still pending.
 */
#include "App/StandIns/DesktopPaymentService.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Scene/Application.h"
#include "Foundation/Collections/Queries.h"

#include <fmt/format.h>

namespace vtl {
namespace {

constexpr char EarlyOrderReward[] = "vtl6.preorderreward.early";

} // namespace

// _payments is read out of _books, which works because the class declares _books first and members
// are initialized in that order.
DesktopPaymentService::DesktopPaymentService(bool hasOrderedEarly)
    : _hasOrderedEarly(hasOrderedEarly),
      _books(
          SaveGame::SaveFile::TryLoad(engine::Application::Get().GetFiles().GetPersistentFolder() + "/payments.dat")),
      _payments(_books.GetRoot().GetModels("Payments", [](const StorageDictionary& stored) {
          // A record without "IsPending" counts as pending, so it is reported again rather than
          // silently taken as settled.
          return Payment{stored.Get("Product", ""), stored.Get("Transaction", ""), stored.Get("IsPending", true)};
      })) {}

StorageDictionary DesktopPaymentService::Payment::Serialize() const {
    StorageDictionary storage;
    storage.Set("Product", identifier);
    storage.Set("Transaction", transactionId);
    storage.Set("IsPending", isPending);
    return storage;
}

void DesktopPaymentService::Save() {
    // The books hold a copy of _payments made here, so a change to the list reaches the file only
    // through this method.
    _books.GetRoot().Set("Payments", _payments);
    _books.Save();
}

void DesktopPaymentService::Initialize(std::vector<PaymentProduct> products, engine::Ref<IPaymentListener> listener) {
    _products = std::move(products);
    _listener = std::move(listener);
    const auto start = [this] {
        if (_listener) {
            _listener->OnInitialized();
        }
        // Comes before the loop, so that an early order booked now is reported in the same round.
        BookEarlyOrder();
        // Walks over a copy, because Report can lead to ConfirmPendingPurchase, which erases from
        // _payments.
        for (const Payment& payment : std::vector(_payments)) {
            Report(payment);
        }
    };
    _runner.InvokeOnMainThread({this, start});
}

void DesktopPaymentService::BookEarlyOrder() {
    // The books remember the early order by a mark of its own, since the payment may be erased
    // once confirmed. If the product isn't offered, no mark is set and a later start can still
    // bring it.
    if (_hasOrderedEarly && FindProduct(EarlyOrderReward) && !_books.GetRoot().Get("HasEarlyOrder", false)) {
        _books.GetRoot().Set("HasEarlyOrder", true);
        Book(EarlyOrderReward);
    }
}

std::vector<PaymentProduct> DesktopPaymentService::GetProducts() const {
    auto products = _products;
    for (PaymentProduct& product : products) {
        product.title = product.identifier;
        product.formattedPrice = fmt::format("${:.2f}", product.price.ToDouble());
        // A payment on the list counts as owned even while pending. A confirmed consumable has
        // left the list and can be bought again.
        product.isOwned = QuorLinq::FindBy(_payments, &Payment::identifier, product.identifier) != nullptr;
    }
    return products;
}

const PaymentProduct* DesktopPaymentService::FindProduct(const std::string& identifier) const {
    return QuorLinq::FindBy(_products, &PaymentProduct::identifier, identifier);
}

void DesktopPaymentService::InitiatePurchase(const std::string& identifier) {
    const PaymentProduct* product = FindProduct(identifier);
    if (!product) {
        Fail(identifier, PaymentFailure::ProductUnavailable);
        return;
    }
    // fail runs while the sheet is being built and may use references; the callback it returns
    // stays with a button and takes copies.
    const auto fail = [&](PaymentFailure reason) {
        return engine::Callback<>(this, [this, identifier, reason] { Fail(identifier, reason); });
    };
    PhoneSheet::Show(
        {"Test purchase: no money moves",
         fmt::format("{} for ${:.2f}", identifier, product->price.ToDouble()),
         {{.label = "Cancel", .action = fail(PaymentFailure::UserCancelled), .name = "cancelButton", .isBack = true},
          {.label = "Decline", .action = fail(PaymentFailure::PaymentDeclined)},
          {.label = "Defer", .action = {this, [this, identifier] { Defer(identifier); }}},
          {.label = "Pay", .action = {this, [this, identifier] { Pay(identifier); }}, .name = "payButton"}}});
}

void DesktopPaymentService::Pay(const std::string& identifier) {
    // Report works on the copy that Book returns, as confirming may erase the one in _payments.
    Report(Book(identifier));
}

void DesktopPaymentService::Defer(const std::string& identifier) {
    // Book runs as the lambda is made, before the wait begins, so a game closed meanwhile finds
    // the payment pending at its next start.
    _runner.Invoke({this, [this, payment = Book(identifier)] { Report(payment); }}, SecondsUntilApproval, true);
    if (_listener) {
        _listener->OnPurchaseDeferred(identifier);
    }
}

void DesktopPaymentService::Fail(const std::string& identifier, PaymentFailure reason) {
    if (_listener) {
        _listener->OnPurchaseFailed(identifier, reason, {});
    }
}

// The time is part of its name: numbers alone would begin anew if these books were lost.
DesktopPaymentService::Payment DesktopPaymentService::Book(const std::string& identifier) {
    // The count only grows, so two bookings in the same millisecond still differ: "test-5000-1"
    // and "test-5000-2".
    const int number = _books.GetRoot().Get("Count", 0) + 1;
    _books.GetRoot().Set("Count", number);
    const auto now = engine::Application::Get().GetClock().GetUtcNow();
    _payments.push_back({identifier, fmt::format("test-{}-{}", now.GetUnixMilliseconds(), number)});
    Save();
    return _payments.back();
}

void DesktopPaymentService::Report(const Payment& payment) {
    const PaymentProduct* product = FindProduct(payment.identifier);
    // The order matters: ProcessPurchase is asked last, and only about a pending payment whose
    // product is offered. After an answer other than Complete it stays pending.
    if (_listener && product && payment.isPending &&
        _listener->ProcessPurchase({payment.identifier, product->kind, payment.transactionId, {}}) ==
            PaymentProcessing::Complete) {
        ConfirmPendingPurchase(payment.transactionId);
    }
}

void DesktopPaymentService::ConfirmPendingPurchase(const std::string& transactionId) {
    const auto payment = std::ranges::find(_payments, transactionId, &Payment::transactionId);
    if (payment == _payments.end()) {
        return;
    }
    payment->isPending = false;
    // Only a consumable is struck off. Others stay as the proof of ownership, and so does a
    // payment whose product is no longer offered.
    if (const auto* product = FindProduct(payment->identifier); product && product->kind == PaymentKind::Consumable) {
        _payments.erase(payment);
    }
    Save();
}

void DesktopPaymentService::RestoreTransactions(engine::Callback<bool, const std::string&> callback) {
    _runner.InvokeOnMainThread([callback] { callback(true, {}); });
}

int DesktopPaymentService::GetPendingCount() const {
    return QuorLinq::Count(_payments, &Payment::isPending);
}

} // namespace vtl
