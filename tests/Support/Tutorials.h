#pragma once

namespace vtl {
class Model;
}

namespace tests {

// Whether Jane's lessons run in a test's game. Without them the first minutes never count as over, unless the test says
// so.
enum class Tutorials { Off, On };

void SwitchTutorialsOff(vtl::Model& model); // before its game starts

} // namespace tests
