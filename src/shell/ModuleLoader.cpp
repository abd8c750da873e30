/*
 * Turns the path of a native module into a running game object. load() only schedules open(),
 * which checks the folder, opens the module and calls its exported factory; the result then goes
 * through onLoaded() or fail(). Both end in complete(), so the owner's callback runs after
 * success, loaderData and failMessage have their final values.
 */
#include "shell/ModuleLoader.h"

#include "core/Logger.h"
#include "platform/device/Module.h"

namespace shell {

ModuleLoader::ModuleLoader(std::string path, Callback<> callback, bool checkPolicyFile)
    : loadPath(std::move(path)), onCallback(std::move(callback)), setCheckPolicyFile(checkPolicyFile) {
    log("ModuleLoader");
    log("        path = " + loadPath);
}

void ModuleLoader::load() {
    success = false;
    log("ModuleLoader.load");
    log(std::string("        setCheckPolicyFile = ") + (setCheckPolicyFile ? "true" : "false"));
    log("        classes = the app's own");
    // Dropping a call that is still pending means that two load() calls in a row lead to one
    // open() and one callback.
    cancelCall(this, &ModuleLoader::open);
    delayedCall(0, this, &ModuleLoader::open);
}

void ModuleLoader::open() {
    if (!Module::isInProgramFolder(loadPath))
        return fail("onSecurityError", "Security Error", SECURITY_ERROR, "the module doesn't belong to the app");
    const auto module = Module::open(loadPath);
    if (!module) return fail("onLoadFailed", "Error", IO_ERROR, module.error().text);
    MakeGame* const makeGame = module->function<MakeGame>("makeGame");
    if (!makeGame) return fail("onLoadFailed", "Error", IO_ERROR, "there is no game in it");
    // The shared pointer takes ownership of the raw pointer from the module, with Turn::release as
    // its deleter instead of a plain delete.
    onLoaded({makeGame(), Turn::release<BaseClassicController>});
}

void ModuleLoader::onLoaded(std::shared_ptr<BaseClassicController> game) {
    dispatch(PROGRESS, 1);
    log("ModuleLoader.onLoaded");
    success = true;
    loaderData = std::move(game);
    complete();
}

void ModuleLoader::fail(const std::string& step, const std::string& message, const EventType<std::string>& kind,
                        const std::string& reason) {
    log("ModuleLoader." + step);
    log("          event = " + reason);
    success = false;
    loaderData.reset();
    // The path moves into the message and is cleared, so it must be assigned again before another
    // load().
    failMessage = message + " Loading Game @ " + std::exchange(loadPath, "");
    dispatch(kind, reason);
    complete();
}

void ModuleLoader::complete() {
    log("ModuleLoader.onComplete");
    onCallback();
}

void ModuleLoader::dispose() {
    cancelAll(this);
    onCallback = {};
    loaderData.reset();
}

void ModuleLoader::log(const std::string& line) const {
    if (verbose) Logger::log(line);
}

}  // namespace shell
