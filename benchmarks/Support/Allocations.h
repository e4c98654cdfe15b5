#pragma once

#include <cstdint>
#include <cstdlib>
#include <new>

// Counts all that a program allocates. Only one folder of each program can include this.
inline std::int64_t allocations = 0;

// NOLINTBEGIN(misc-definitions-in-headers): replacements must not be inline
void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) {
        return memory;
    }
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, std::size_t) noexcept {
    std::free(memory);
}
// NOLINTEND(misc-definitions-in-headers)
