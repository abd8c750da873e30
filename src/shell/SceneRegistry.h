#pragma once

#include <functional>
#include <map>
#include <string>

#include "shell/TovraScene.h"

namespace shell {

/// Finds the scenes that are opened by name, from folders that can't see their classes. The application fills it.
class SceneRegistry {
public:
    static SceneRegistry& instance() {
        static auto* registry = new SceneRegistry;
        return *registry;
    }

    /// `add<IntroFTU>("IntroFTU")`: a dialog, which is made without arguments.
    template <class Scene>
    void add(const std::string& name) {
        makers[name] = [](const core::GameVOPtr&) { return make<Scene>(); };
    }
    /// A game, which is made for what was launched.
    template <class Scene>
    void addGame(const std::string& name) {
        makers[name] = [](const core::GameVOPtr& gameVO) { return make<Scene>(gameVO); };
    }

    /// Null for a name that nobody added.
    std::shared_ptr<TovraScene> create(const std::string& name, const core::GameVOPtr& gameVO = nullptr) const {
        const auto maker = makers.find(name);
        return maker == makers.end() ? nullptr : maker->second(gameVO);
    }

private:
    std::map<std::string, std::function<std::shared_ptr<TovraScene>(const core::GameVOPtr&)>> makers;
};

}  // namespace shell
