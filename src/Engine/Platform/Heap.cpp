#include "Engine/Platform/Heap.h"

#include <malloc.h>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

namespace engine::Heap {

// Left to itself, the allocator takes the largest block freed so far for the size worth keeping, in an arena for each
// thread that ever decoded a picture.
void KeepLean() {
    constexpr int Megabyte = 1 << 20;
    mallopt(M_ARENA_MAX, 2);
    mallopt(M_MMAP_THRESHOLD, 2 * Megabyte);
    mallopt(M_TRIM_THRESHOLD, 8 * Megabyte);
}

std::size_t GetBytesInUse() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto heap = mallinfo2();
    return heap.uordblks + heap.hblkhd;
#endif
}

} // namespace engine::Heap
