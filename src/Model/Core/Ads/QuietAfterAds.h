#pragma once

#include "Engine/Base/Subscriber.h"

namespace vtl {

// No ad comes unasked right behind another one, a no to one, a purchase, or a question of the system. Whoever begins
// one by themselves asks here.
class QuietAfterAds : public engine::Subscriber {
public:
    static QuietAfterAds& Get();

    void Begin(double seconds = 60);
    bool IsOver() const;

private:
    double _end = 0;
};

} // namespace vtl
