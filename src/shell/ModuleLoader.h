#pragma once

#include "shell/BaseGpuController.h"

namespace shell {

/// The function that a game's module must export, as `extern "C"` with the name "makeGame".
using MakeGame = BaseClassicController*();

/// Loads a game of the desktop edition from a module in the app's own folder. The module uses classes of the app, which
/// the program must export.
class ModuleLoader : public EventDispatcher {
public:
    /// The fraction that is loaded, from 0 to 1.
    static constexpr EventType<double> PROGRESS{"progress"};
    static constexpr EventType<std::string> IO_ERROR{"ioError"};
    /// The module isn't in the app's own folder.
    static constexpr EventType<std::string> SECURITY_ERROR{"securityError"};

    /// `callback` is called once after each load, whether it succeeded or failed.
    explicit ModuleLoader(std::string path, Callback<> callback = {}, bool checkPolicyFile = false);

    /// Loads the module in a later frame.
    void load();
    /// Null until the game is loaded, and after an error.
    const std::shared_ptr<BaseClassicController>& content() const { return loaderData; }
    /// Cancels loading and releases the game.
    void dispose();

    /// Relative to the program's folder.
    std::string loadPath;
    Callback<> onCallback;
    /// Has no effect except in the log: only modules from another server would need a policy file.
    bool setCheckPolicyFile;
    bool success = false;
    std::string failMessage;
    /// Enables the log output.
    bool verbose = true;

private:
    void open();
    void onLoaded(std::shared_ptr<BaseClassicController> game);
    void fail(const std::string& step, const std::string& message, const EventType<std::string>& kind,
              const std::string& reason);
    void complete();
    void log(const std::string& line) const;

    std::shared_ptr<BaseClassicController> loaderData;
};

}  // namespace shell
