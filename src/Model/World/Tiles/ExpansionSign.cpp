/*
 * A tap asks the block below for its popup; without a block nothing happens.
 */
#include "Model/World/Tiles/ExpansionSign.h"

#include "Model/World/Expansions/ExpansionBlock.h"

namespace vtl {

void ExpansionSign::OnPressed() {
    if (ExpansionBlock* block = GetExpansionBlock()) {
        block->TryShowPopup(false);
    }
}

} // namespace vtl
