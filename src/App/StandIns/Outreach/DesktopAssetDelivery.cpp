/*
 * Plays a download whose progress grows with the frame time until it reaches the end that the
 * hindrance allows. Deliver then sets the report and tells the caller whether the pack is
 * complete. Progress is kept between calls, so a second Download goes on where the first one
 * stopped.
 */
#include "App/StandIns/Outreach/DesktopAssetDelivery.h"

#include "App/StandIns/PhoneSheet.h"
#include "Engine/Scene/Application.h"
#include "Engine/Scene/Waits.h"

#include <algorithm>
#include <utility>

namespace vtl {

void DesktopAssetDelivery::Download(const std::string&, engine::Callback<bool> onDone) {
    _runner.StartRoutine(Deliver(std::move(onDone)));
}

engine::Routine DesktopAssetDelivery::Deliver(engine::Callback<bool> onDone) {
    constexpr float Seconds = 60;
    // Failing stops at 0.5 after about 30 seconds; the retry, by then Slow, needs another 30 to
    // reach 1.
    const float end = _hindrance == TestDelivery::Slow ? 1 : 0.5f;
    do {
        co_yield engine::NextFrame();
        _progress = std::min(_progress + engine::Application::Get().GetTime().unscaledDelta / Seconds, end);
    } while (_progress < end);

    if (_hindrance == TestDelivery::Failing) {
        _hindrance = TestDelivery::Slow;
        _report = {AssetPackStatus::Failed, AssetPackError::NetworkError, _report.size};
    } else {
        _report.status =
            _hindrance == TestDelivery::Mobile ? AssetPackStatus::WaitingForWifi : AssetPackStatus::Completed;
    }
    onDone(_report.status == AssetPackStatus::Completed);
}

void DesktopAssetDelivery::RequestMobileData(engine::Callback<bool> onAnswer) {
    // Allowing only lifts the hindrance; the caller has to call Download again.
    const engine::Callback<> allow(&_runner, [this, onAnswer] {
        _hindrance = TestDelivery::Slow;
        onAnswer(true);
    });
    PhoneSheet::Show(
        {"The store",
         "There is no Wi-Fi. Download with mobile data?",
         {{.label = "Download", .action = allow, .name = "acceptButton"},
          {.label = "Wait for Wi-Fi", .action = engine::Callback<>([onAnswer] { onAnswer(false); }), .isBack = true}}});
}

} // namespace vtl
