/*
 * Plays the payment side for a store under test. Initialize keeps the products and the store's
 * listener, so it has to come before the test reports anything through that listener. Purchases
 * and confirmations are only written down, for the test to read and react to.
 */
#pragma once

#include "Engine/Scene/Application.h"
#include "Model/Services/Store/PaymentService.h"

#include <memory>
#include <string>
#include <vector>

namespace tests {

// A payment service that says nothing until the test speaks for it, through the listener.
class TestPayments : public vtl::IPaymentService {
public:
    static TestPayments& Install() {
        return static_cast<TestPayments&>(
            engine::Application::Get().AddService<vtl::IPaymentService>(std::make_unique<TestPayments>()));
    }

    void Initialize(std::vector<vtl::PaymentProduct> known, engine::Ref<vtl::IPaymentListener> store) override {
        products = std::move(known);
        listener = std::move(store);
    }
    std::vector<vtl::PaymentProduct> GetProducts() const override { return products; }
    // The purchase stays open until the test tells the listener how it went.
    void InitiatePurchase(const std::string& identifier) override { initiated.push_back(identifier); }
    void ConfirmPendingPurchase(const std::string& transactionId) override { confirmed.push_back(transactionId); }
    // Unlike a purchase, this is answered within the call, with canRestore as the result and an
    // empty text.
    void RestoreTransactions(engine::Callback<bool, const std::string&> callback) override { callback(canRestore, {}); }
    bool IsTestStore() const override { return isTestStore; }

    std::vector<vtl::PaymentProduct> products;
    engine::Ref<vtl::IPaymentListener> listener;
    std::vector<std::string> initiated, confirmed;
    bool canRestore = true;
    bool isTestStore = true;
};

} // namespace tests
