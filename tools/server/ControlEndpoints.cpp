/*
 * Lets a request set a fault for the paths that start with a given prefix. An empty path therefore
 * concerns everything but /control/, which Handle exempts so that a fault can be lifted again.
 */
#include "server/StandInServer.h"

namespace vtl::server {

// For scripts and people: /control/faults?path=/liveops&fault=late
void AddControlEndpoints(StandInServer& server) {
    server.On("/control/faults", [&server](const Request& request) {
        const auto fault = engine::TryParseEnum<Fault>(request.GetField("fault"));
        if (!fault) {
            return Answer{"A fault is late, silent, dead, refusing, garbled or none.", 400};
        }
        server.SetFault(request.GetField("path"), *fault);
        return Answer{"ok"};
    });
}

} // namespace vtl::server
