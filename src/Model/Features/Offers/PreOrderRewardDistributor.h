#pragma once

#include "Definitions/Offers/OfferProperties.h"
#include "Foundation/Persistence/StorageDictionary.h"
#include "Model/Core/Tutorials/TutorialIntermediary.h"
#include "Model/Services/Store/ProductConsumers.h"

namespace vtl {

class GameStats;
class PopupRequest;

// The gift for those who registered before the game came out: by the date of their first start, or as a product that
// the store delivers. It is kept until the first tutorials are over.
class PreOrderRewardDistributor : public engine::Subscriber, public IStorable, public IProductConsumer {
public:
    struct Dependencies {
        const PreOrderRewardProperties& properties;
        PopupManager& popups;
        const IBuildingPropertiesList& buildings;
        RewardDistributor& rewards;
        const GameStats& stats;
        TutorialIntermediary& tutorials;
    };

    PreOrderRewardDistributor(StorageDictionary storage, const Dependencies& dependencies);
    StorageDictionary Serialize() override;

    bool CanEarnReward() const;
    void AddPreOrderReward(const Reward& reward);

    bool CanConsumeProduct(const StoreProduct& product) const override;
    void TryConsumeProduct(const StoreProduct& product, engine::Callback<> onConsumed) override;

private:
    void CheckInstallDate();
    void TryGrant();
    void OnTutorialFinished(TutorialType) { TryGrant(); }
    void OnCollected(const Reward& reward);

    StorageDictionary _storage;
    Dependencies _dependencies;
    bool _isDistributed;
    Reward _pendingReward;
    std::shared_ptr<PopupRequest> _request;
};

} // namespace vtl
