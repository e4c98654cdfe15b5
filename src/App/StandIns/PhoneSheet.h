#pragma once

#include "Engine/Base/Callback.h"

#include <string>
#include <vector>

namespace vtl {

// What a stand-in shows where a phone would show something of its own: a plain sheet above everything, in every scene,
// with the answers that the phone could give. It stays until one is chosen.
struct PhoneSheet {
    struct Answer {
        std::string label;
        engine::Callback<> action;
        bool closes = true;
        std::string name = "answerButton"; // as scripts know it
        bool isBack = false;               // what the back key answers
    };

    static void Show(const PhoneSheet& sheet);

    std::string title;
    std::string text;
    std::vector<Answer> answers;
};

} // namespace vtl
