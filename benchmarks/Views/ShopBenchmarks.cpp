#include "Model/Core/Buildings/BuildingShopPopupRequest.h"
#include "Model/Core/Popups/PopupManager.h"
#include "Support/PopupScreen.h"

#include <benchmark/benchmark.h>
