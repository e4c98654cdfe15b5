#pragma once

#include "Engine/Base/Subscriber.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Services/Store/PaymentService.h"
#include "Storage/SaveGame/SaveFile.h"

#include <string>
#include <vector>

namespace vtl {

// The phone's way to pay, where no money moves. Like a real one it keeps its own books, apart from the game's save:
// what was paid is reported at every start until the game confirms it.
class DesktopPaymentService : public engine::Subscriber, public IPaymentService {
public:
    static constexpr float SecondsUntilApproval = 60; // of a deferred payment, or until the next start

    explicit DesktopPaymentService(bool hasOrderedEarly = false); // then it brings the reward for that, once

    void Initialize(std::vector<PaymentProduct> products, engine::Ref<IPaymentListener> listener) override;
    std::vector<PaymentProduct> GetProducts() const override;
    void InitiatePurchase(const std::string& identifier) override; // shows the sheet
    void ConfirmPendingPurchase(const std::string& transactionId) override;
    void RestoreTransactions(engine::Callback<bool, const std::string&> callback) override;
    bool IsTestStore() const override { return true; }

    // The answers of the sheet.
    void Pay(const std::string& identifier);
    void Defer(const std::string& identifier);
    void Fail(const std::string& identifier, PaymentFailure reason);

    int GetPendingCount() const;

private:
    struct Payment {
        StorageDictionary Serialize() const;

        std::string identifier;
        std::string transactionId;
        bool isPending = true; // otherwise it is owned for good
    };

    void BookEarlyOrder();
    const PaymentProduct* FindProduct(const std::string& identifier) const;
    Payment Book(const std::string& identifier);
    void Report(const Payment& payment);
    void Save();

    bool _hasOrderedEarly;
    SaveGame::SaveFile _books;
    std::vector<Payment> _payments;
    std::vector<PaymentProduct> _products;
    engine::Ref<IPaymentListener> _listener;
    RoutineRunner _runner{"DesktopPaymentService"};
};

} // namespace vtl
