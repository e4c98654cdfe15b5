#include <gtest/gtest.h>

#include <filesystem>

int main(int count, char** arguments) {
    // VTL_CONTENT and VTL_TEST_DATA lead from here, so that checkouts can share their compiled tests.
    std::filesystem::current_path(VTL_CHECKOUT);
    testing::InitGoogleTest(&count, arguments);
    return RUN_ALL_TESTS();
}
