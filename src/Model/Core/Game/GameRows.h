#pragma once

#include "Foundation/Persistence/StorageDictionary.h"

#include <functional>
#include <memory>
#include <string_view>
#include <typeindex>
#include <utility>
#include <vector>

namespace vtl {

class Game;

// A manager of the running game, seen as what the game does with all of them. What a manager's class doesn't offer,
// nobody asks of it.
class IGameManager {
public:
    virtual ~IGameManager() = default;

    // Writes the manager into its place in the save: into its own dictionary, or put under the key.
    virtual void Serialize(StorageDictionary& root, std::string_view key) = 0;
    virtual void PostInitialize() = 0; // once all managers are there
    virtual void ApplicationPaused(bool paused) = 0;
    virtual void ApplicationQuit() = 0;
    virtual void Release() = 0;
    // The manager as the given type: its own, or an interface that its row names. Null for any other.
    virtual void* As(std::type_index type) = 0;
};

// The managers that make up a game, a row each. Every folder adds its own rows in a file of its own; in which order
// they are built, saved and released stands in one place, GameOrder.
class GameRows {
public:
    // What a manager's class offers to anybody.
    struct Hooks {
        bool serialize, applicationPaused, applicationQuit;
    };

    struct Row {
        std::string_view name;
        std::type_index type;
        Hooks hooks;
        std::function<std::unique_ptr<IGameManager>(Game&, StorageDictionary)> make;
    };

    // The function makes the manager from the game, which holds those of all earlier rows, and the manager's own
    // StorageDictionary.
    //
    // The name has to stand in GameOrder. The manager is found by its type; those who ask for all managers with an
    // interface find it by the interfaces named here. An error if the name or the type is taken, or if the class
    // lacks a public Serialize, ApplicationPaused or ApplicationQuit that GameOrder counts on, or has one that would
    // never be called.
    template <class T, class... Interfaces>
    void Add(std::string_view name, auto make) {
        constexpr bool serialize = requires(T& manager) { manager.Serialize(); };
        constexpr bool applicationPaused = requires(T& manager) { manager.ApplicationPaused(true); };
        constexpr bool applicationQuit = requires(T& manager) { manager.ApplicationQuit(); };
        constexpr Hooks hooks{serialize, applicationPaused, applicationQuit};
        AddRow({name, typeid(T), hooks, [make = std::move(make)](Game& game, StorageDictionary storage) {
                    using Made = Manager<T, Interfaces...>;
                    return std::unique_ptr<IGameManager>(new Made(make(game, std::move(storage))));
                }});
    }

    // Done in the order of adding once all managers are there, before their PostInitialize.
    void AddLastStep(std::function<void(Game&)> step) { _lastSteps.push_back(std::move(step)); }
    const std::vector<std::function<void(Game&)>>& GetLastSteps() const { return _lastSteps; }

    // Null for a feature that isn't there.
    const Row* Find(std::string_view name) const;
    const Row* Find(std::type_index type) const;

private:
    template <class T, class... Interfaces>
    class Manager : public IGameManager {
    public:
        explicit Manager(std::unique_ptr<T> manager) : _manager(std::move(manager)) {}

        void Serialize(StorageDictionary& root, std::string_view key) override {
            if constexpr (HasSerialize<T>) {
                root.Set(key, _manager->Serialize());
            } else if constexpr (requires { _manager->Serialize(); }) {
                _manager->Serialize();
            }
        }
        void PostInitialize() override {
            if constexpr (requires { _manager->PostInitialize(); }) {
                _manager->PostInitialize();
            }
        }
        void ApplicationPaused(bool paused) override {
            if constexpr (requires { _manager->ApplicationPaused(paused); }) {
                _manager->ApplicationPaused(paused);
            }
        }
        void ApplicationQuit() override {
            if constexpr (requires { _manager->ApplicationQuit(); }) {
                _manager->ApplicationQuit();
            }
        }
        void Release() override {
            if constexpr (requires { _manager->Release(); }) {
                _manager->Release();
            }
        }
        void* As(std::type_index type) override {
            void* found = type == typeid(T) ? _manager.get() : nullptr;
            ((type == typeid(Interfaces) ? void(found = static_cast<Interfaces*>(_manager.get())) : void()), ...);
            return found;
        }

    private:
        std::unique_ptr<T> _manager;
    };

    void AddRow(Row row);

    std::vector<Row> _rows;
    std::vector<std::function<void(Game&)>> _lastSteps;
};

} // namespace vtl
