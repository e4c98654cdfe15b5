#pragma once

namespace vtl {

// A minute in which no ad begins by itself. `Ads` lists what begins it, and whoever begins an ad unasked asks here.
// What the player may choose stays on offer.
class QuietAfterAds {
public:
    static QuietAfterAds& Get();

    void Begin(double seconds = 60);
    bool IsOver() const;

private:
    double _end = 0;
};

} // namespace vtl
