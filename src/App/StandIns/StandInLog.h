#pragma once

#include "Engine/Base/Subscriber.h"

#include <deque>
#include <string>

namespace vtl {

// What another maker's service would have been told in this run: the latest lines, in a file beside the save. It is
// written when the game goes to the background or ends.
class StandInLog : public engine::Subscriber {
public:
    explicit StandInLog(const std::string& fileName);
    ~StandInLog() { Write(); }
    StandInLog(const StandInLog&) = delete;
    StandInLog& operator=(const StandInLog&) = delete;

    void Add(std::string line);

private:
    void OnPaused(bool paused);
    void Write();

    std::string _path;
    std::deque<std::string> _lines;
    bool _hasNews = false;
};

} // namespace vtl
