#pragma once

// The whole collection library. Headers include only the part they need.
#include "Foundation/Collections/Dictionaries.h"
#include "Foundation/Collections/RandomPicks.h"
