#pragma once

#include "App/CommandLine.h"
#include "Engine/Scene/Application.h"

#include <memory>

namespace engine {
class Graphics;
class Window;
} // namespace engine

namespace vtl {

class GameSession;

// The game in its window, from the start to the end.
class Program {
public:
    explicit Program(const Options& options);
    ~Program();

    bool Run(); // whether everything was saved

private:
    void DescribeDevice();
    void AddServices();
    void WaitForNextFrame();
    void WriteScreenshot();

    Options _options;
    engine::Application _application;
    engine::Window* _window = nullptr;
    engine::Graphics* _graphics = nullptr;
    std::unique_ptr<GameSession> _session;
    double _nextFrame = 0; // in seconds since the start
};

} // namespace vtl
