/*
 * Reads the last clock reading from a dictionary, with the caller's value as a fallback, and
 * writes it back.
 */
#include "Model/Core/Time/ClockMemory.h"

namespace vtl {
namespace {

constexpr auto LastSeenKey = "lastSeen";

} // namespace

ClockMemory::ClockMemory(const StorageDictionary& storage, engine::DateTime ifMissing)
    : _lastSeen(storage.GetDateTime(LastSeenKey, ifMissing)) {}

void ClockMemory::Write(StorageDictionary& storage) const {
    storage.SetDateTime(LastSeenKey, _lastSeen);
}

} // namespace vtl
