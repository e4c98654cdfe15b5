#include "Engine/Base/Error.h"
#include "Storage/SaveFormat.h"

#include <cstdint>
#include <cstdlib>

// Any bytes are either an error or a value that can be written and comes back the same. Called by the tests with the
// inputs in tests/data/saves/fuzz-corpus, and by tools/fuzz-saves with whatever it makes up.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    engine::Value value;
    try {
        value = vtl::DeserializeObject({reinterpret_cast<const char*>(data), size});
    } catch (const engine::Error&) {
        return 0;
    }
    const auto written = vtl::SerializeObject(value);
    if (vtl::SerializeObject(vtl::DeserializeObject(written)) != written) {
        std::abort();
    }
    return 0;
}
