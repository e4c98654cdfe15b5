#pragma once

namespace engine {

// What a routine waits for. Asked when it is yielded, which costs no frame if the wait is already over, and then once
// a frame.
class WaitInstruction {
public:
    virtual ~WaitInstruction() = default;
    virtual bool KeepWaiting() = 0;
    // Asked after the frame was drawn instead of before it is built.
    virtual bool WaitsForEndOfFrame() const { return false; }
};

} // namespace engine
