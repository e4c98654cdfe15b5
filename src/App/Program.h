#pragma once

#include "App/CommandLine.h"
#include "Engine/Scene/Application.h"

#include <memory>

namespace engine {
class Graphics;
class IWebTransport;
class Window;
} // namespace engine

namespace vtl {

class GameShell;
class Model;

// The game in its window, from the start to the end.
class Program {
public:
    explicit Program(const Options& options);
    // For whoever runs the frames by a time of their own.
    Program(const Options& options, std::unique_ptr<engine::IClock> clock,
            std::unique_ptr<engine::IWebTransport> transport);
    ~Program();

    bool Run(); // to the end; whether everything was saved
    void RunFrame();
    bool IsSaved() const;
    void WriteScreenshot(const std::string& file);

    engine::Application& GetApplication() { return _application; }
    Model* GetModel() const; // null until the save is open

private:
    void AddServices();
    void WaitForNextFrame();

    Options _options;
    engine::Application _application;
    engine::Window* _window = nullptr;
    engine::Graphics* _graphics = nullptr;
    std::unique_ptr<GameShell> _shell;
    double _nextFrame = 0; // in seconds since the start
};

} // namespace vtl
