/*
 * Builds a wheel from its template and checks its looks: adjoining partitions differ in colour
 * even when their prizes are equal, and a prize hangs upright after a jump.
 */
#include "ScreenSupport/Kit.h"
#include "Views/Screens/Wheel/WheelView.h"

#include <cmath>

namespace vtl {
namespace {

class WheelViewTest : public tests::Kit {
protected:
    WheelView& wheel = Build<WheelView>("<use template='wheel/wheel'/>");
};

TEST_F(WheelViewTest, NeighborsHaveOtherColorsWhateverTheyPay) {
    // An odd count is the hard case: two colours taken in turn would clash where partition 6 meets
    // partition 0.
    for (const int count : {7, 8}) {
        wheel.Show(std::vector(std::size_t(count), Currency::GoldCurrency(5)), 1);
        for (int i = 0; i < count; ++i) {
            EXPECT_NE(wheel.GetPartition(i).GetColor(), wheel.GetPartition((i + 1) % count).GetColor()) << i;
        }
    }
}

TEST_F(WheelViewTest, PrizesStandUprightWhereverTheWheelStops) {
    wheel.Show(std::vector(8, Currency::CashCurrency(100)), 1);
    for (const int index : {0, 3, 6}) {
        wheel.JumpTo(index);
        const auto& prize = wheel.GetPartition(5).GetObject().Find("currencyView")->GetTransform();
        // Subtracting the position leaves only the direction of the prize's own up axis.
        const engine::Vector3 up = prize.ToWorld({0, 1, 0}) - prize.GetPosition();
        EXPECT_GT(up.y, 0);
        EXPECT_LT(std::abs(up.x), up.y / 1000);
    }
}

} // namespace
} // namespace vtl
