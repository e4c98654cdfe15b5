/*
 * Registers the endpoints of one family after another on the given server. Each use of the macro
 * declares a family's function in place and then calls it, so a new family needs one more line
 * here and no header.
 */
#include "server/StandInServer.h"

// Each function stands in the file of its name.
#define ADD_ENDPOINTS(family)                                                                                          \
    void Add##family##Endpoints(StandInServer&);                                                                       \
    Add##family##Endpoints(server)

namespace vtl::server {

void AddAllEndpoints(StandInServer& server) {
    ADD_ENDPOINTS(Analytics);
    ADD_ENDPOINTS(Backend);
    ADD_ENDPOINTS(Consent);
    ADD_ENDPOINTS(Content);
    ADD_ENDPOINTS(Control);
    ADD_ENDPOINTS(Game);
    ADD_ENDPOINTS(Gift);
    ADD_ENDPOINTS(LiveOps);
    ADD_ENDPOINTS(Promotion);
    ADD_ENDPOINTS(Report);
}

} // namespace vtl::server
