#pragma once

#include <cstddef>

// The allocator of the whole process.
namespace engine::Heap {

// Makes it hand large blocks back to the system when they are freed. Before the first thread starts.
void KeepLean();

// Of all blocks that are allocated now.
std::size_t GetBytesInUse();

} // namespace engine::Heap
