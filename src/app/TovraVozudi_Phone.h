#pragma once

#include "platform/display/AssetManager.h"
#include "platform/display/Display.h"

namespace app {

/// The app as the device launches it. Its constructor does all that must be done before the first screen;
/// afterwards it pauses and resumes the app, and ends it on an error that nothing caught.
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
