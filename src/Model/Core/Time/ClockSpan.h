#pragma once

namespace vtl {

// By so many seconds the trusted clock may go back without having been wrong: at a start it counts whole ones.
inline constexpr double ClockInaccuracy = 2;

// A time between two moments of a clock that may be put right meanwhile, in seconds. If it then lies ahead, it begins
// now: nothing lasts for years because the clock was wrong when it began.
class ClockSpan {
public:
    ClockSpan(double start, double end) : _start(start), _end(end) {}

    double GetStart() const { return _start; }
    double GetEnd() const { return _end; }
    void SetEnd(double end) { _end = end; }
    void Move(double seconds) {
        _start += seconds;
        _end += seconds;
    }
    const ClockSpan& At(double now) { // ask it for nothing before
        if (now < _start - ClockInaccuracy) {
            Move(now - _start);
        }
        return *this;
    }

private:
    double _start;
    double _end;
};

} // namespace vtl
