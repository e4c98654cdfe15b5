#pragma once

#include "Engine/Platform/Files.h"
#include "Engine/Scene/Application.h"

#include <functional>

namespace tests {

// The files of every test application: real ones, but a test can step in before each change, to fail or to die.
class TestFiles : public engine::DiskFiles {
public:
    using DiskFiles::DiskFiles;
    static TestFiles& Get() { return dynamic_cast<TestFiles&>(engine::Application::Get().GetFiles()); }

    void Write(const std::string& path, std::string_view bytes) override {
        beforeChange();
        DiskFiles::Write(path, bytes);
    }
    void WriteNew(const std::string& path, std::string_view bytes) override {
        beforeChange();
        DiskFiles::WriteNew(path, bytes);
    }
    void Replace(const std::string& from, const std::string& to) override {
        beforeChange();
        DiskFiles::Replace(from, to);
    }
    void Delete(const std::string& path) override {
        beforeChange();
        DiskFiles::Delete(path);
    }

    void SetDiskFull(bool isFull) {
        beforeChange = [isFull] {
            if (isFull) {
                throw engine::FileError(engine::FileProblem::DiskFull, "The disk is full.");
            }
        };
    }

    std::function<void()> beforeChange = [] {};
};

} // namespace tests
