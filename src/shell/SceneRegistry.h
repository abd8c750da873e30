#pragma once

#include "shell/TovraScene.h"

namespace shell {

/// Creates scenes by name, for folders that can't include their classes. The application registers all scenes.
class SceneRegistry {
public:
    static SceneRegistry& instance() {
        static auto* registry = new SceneRegistry;
        return *registry;
    }

    /// Registers a dialog, which is created without arguments: `add<IntroFTU>("IntroFTU")`.
    template <class Scene>
    void add(const std::string& name) {
        factories[name] = [](const GameVOPtr&) { return make<Scene>(); };
    }
    /// Registers a game, which is created with the record of the launched game.
    template <class Scene>
    void addGame(const std::string& name) {
        factories[name] = [](const GameVOPtr& gameVO) { return make<Scene>(gameVO); };
    }

    /// Returns null for an unknown name.
    std::shared_ptr<TovraScene> create(const std::string& name, const GameVOPtr& gameVO = nullptr) const {
        const auto factory = factories.find(name);
        return factory == factories.end() ? nullptr : factory->second(gameVO);
    }

private:
    std::map<std::string, std::function<std::shared_ptr<TovraScene>(const GameVOPtr&)>> factories;
};

}  // namespace shell
