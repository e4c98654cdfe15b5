/*
 * Registers the segment and the strip of a ladder, each under a string spelled like its class.
 */
#include "Engine/Scene/TemplateLibrary.h"
#include "Views/UI/Ladders/LadderSegment.h"
#include "Views/UI/Ladders/LadderStrip.h"

namespace vtl {

void AddLaddersComponents(engine::ComponentRegistry& registry) {
    registry.Add<LadderSegment>("LadderSegment");
    registry.Add<LadderStrip>("LadderStrip");
}

} // namespace vtl
