#pragma once

#include "Engine/Scene/TemplateLibrary.h"
#include "Model/Core/Popups/PopupRequest.h"

#include <deque>
#include <string>
#include <typeinfo>

namespace vtl {

// Which view shows which request. A service of the application.
class PopupKinds {
public:
    struct Kind {
        const std::type_info& view;
        const std::type_info& request;
        bool (*serves)(const PopupRequest& request);
        std::string templateName;
    };

    static PopupKinds& Get();

    void Add(Kind kind); // an error if its view or its request has one already
    // That of its class, or else of the base class that was added last. Null if there is none.
    const Kind* Find(const PopupRequest& request) const;
    const Kind* FindOfView(const std::type_info& view) const;
    const std::deque<Kind>& GetAll() const { return _kinds; }

private:
    std::deque<Kind> _kinds;
};

// The line that makes a popup known, in the Components.cpp of its folder:
//
//     AddPopup<SpinnerPopup>(registry, "popups/spinner");
template <class View>
void AddPopup(engine::ComponentRegistry& registry, std::string templateName) {
    using Request = typename View::Request;
    registry.Add<View>();
    PopupKinds::Get().Add(
        {typeid(View), typeid(Request),
         [](const PopupRequest& request) { return dynamic_cast<const Request*>(&request) != nullptr; },
         std::move(templateName)});
}

} // namespace vtl
