#pragma once

#include "Engine/Platform/TemporaryFolder.h"

namespace tests {
using engine::TemporaryFolder;
}
