/*
 * Declares a base that pairs a sale query with a sold-out test, and two subclasses that supply
 * both for expansions and islands.
 */
#pragma once

#include "Engine/Base/Subscriber.h"

#include <functional>

namespace vtl {

class IslandsManager;
class LiveOpsEventQuery;
class LiveOpsEventQueryManager;

// Ends a sale as soon as there is nothing left to buy.
class SoldOutSaleManager : public engine::Subscriber {
protected:
    SoldOutSaleManager(LiveOpsEventQuery& sales, std::function<bool()> isSoldOut);
    void Check();

private:
    LiveOpsEventQuery& _sales;
    // Called anew at each check, so whatever it captures by reference has to outlive this object.
    std::function<bool()> _isSoldOut;
};

class ExpansionSaleManager : public SoldOutSaleManager {
public:
    ExpansionSaleManager(IslandsManager& islands, LiveOpsEventQueryManager& queries);
};

class IslandSaleManager : public SoldOutSaleManager {
public:
    IslandSaleManager(IslandsManager& islands, LiveOpsEventQueryManager& queries);
};

} // namespace vtl
