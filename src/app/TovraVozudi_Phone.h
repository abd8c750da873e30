#pragma once

#include "platform/display/AssetManager.h"
#include "platform/display/Display.h"

namespace app {

/// The application. Its constructor does everything that is needed before the first screen. Afterwards this class
/// pauses and resumes the app, and exits it after an uncaught error.
class TovraVozudi_Phone : public Owner {
public:
    TovraVozudi_Phone();

private:
    void onRootCreated();
    void onActivate();
    void onDeactivate();
    void onUncaughtError(const std::string& error, Event& event);

    std::shared_ptr<AssetManager> assets;
};

}  // namespace app
