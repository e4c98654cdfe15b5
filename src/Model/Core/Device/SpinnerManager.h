#pragma once

// The system's spinner turns over the whole screen as long as anybody asks for it. A requester is known by its address;
// one that asks twice has to take it back once.
namespace vtl::SpinnerManager {

void PushSpinnerRequest(const void* requester);
void PopSpinnerRequest(const void* requester);

} // namespace vtl::SpinnerManager
