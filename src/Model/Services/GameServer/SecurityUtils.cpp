#include "Model/Services/GameServer/SecurityUtils.h"

#include "Engine/Base/Encoding.h"
#include "Engine/Base/Text.h"

namespace vtl {

std::string SecurityUtils::ToHashedString(std::string_view text) {
    std::string ascii;
    for (const char16_t unit : engine::ToUtf16(text)) {
        ascii += unit < 0x80 ? char(unit) : '?';
    }
    return engine::Sha1(ascii);
}

} // namespace vtl
