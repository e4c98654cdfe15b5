#pragma once

#include "App/CommandLine.h"
#include "Foundation/Routines/RoutineRunner.h"
#include "Model/Services/Downloads/PADAssetPackLoader.h"

namespace vtl {

// Acts as if the sharp pictures of the later islands had yet to come from the store, which takes a minute in every run.
// A hindrance stops the first try half way.
class DesktopAssetDelivery : public IAssetDelivery {
public:
    explicit DesktopAssetDelivery(TestDelivery hindrance) : _hindrance(hindrance) {}

    void QueryState(const std::string& pack, engine::Callback<AssetPackReport> callback) override { callback(_report); }
    void Download(const std::string& pack, engine::Callback<bool> onDone) override;
    float GetProgress(const std::string&) const override { return _progress; }
    void RequestMobileData(engine::Callback<bool> onAnswer) override;

private:
    engine::Routine Deliver(engine::Callback<bool> onDone);

    TestDelivery _hindrance;
    AssetPackReport _report{.status = AssetPackStatus::Pending, .size = 22 << 20};
    float _progress = 0;
    RoutineRunner _runner{"DesktopAssetDelivery"};
};

} // namespace vtl
