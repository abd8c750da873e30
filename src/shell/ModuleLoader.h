#pragma once

#include "shell/BaseGpuController.h"

namespace shell {

/// What a game's module offers, as `extern "C"` and by the name "makeGame".
using MakeGame = BaseClassicController*();

/// Loads a game of the desktop edition: a module in the app's own folder. It uses the app's classes, which the program
/// must export to it.
class ModuleLoader : public EventDispatcher {
public:
    /// The share that is there.
    static constexpr EventType<double> PROGRESS{"progress"};
    static constexpr EventType<std::string> IO_ERROR{"ioError"};
    /// The module isn't the app's own.
    static constexpr EventType<std::string> SECURITY_ERROR{"securityError"};

    /// `callback` is called once a load, after a success and a failure alike.
    explicit ModuleLoader(std::string path, Callback<> callback = {}, bool checkPolicyFile = false);

    /// It comes in a later frame.
    void load();
    /// Null before that, and after a failure.
    const std::shared_ptr<BaseClassicController>& content() const { return loaderData; }
    /// Whatever still comes is of no use to anybody.
    void dispose();

    /// From the program's folder.
    std::string loadPath;
    Callback<> onCallback;
    /// Another host's modules would need its consent. The app's own have no host.
    bool setCheckPolicyFile;
    bool success = false;
    std::string failMessage;
    /// Whether it writes to the log.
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
