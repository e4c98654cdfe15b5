#pragma once

#include <map>
#include <typeindex>

namespace vtl {

// The views of the game's scene that popups work with, by their types. Whoever builds the scene adds them.
class PopupViewModel {
public:
    template <class... T>
    PopupViewModel& Add(T&... views) {
        (_views.insert_or_assign(typeid(T), &views), ...);
        return *this;
    }

    template <class T>
    T& Get() const { // an error if the scene has none
        return *static_cast<T*>(GetView(typeid(T)));
    }

private:
    void* GetView(const std::type_info& type) const;

    std::map<std::type_index, void*> _views;
};

} // namespace vtl
