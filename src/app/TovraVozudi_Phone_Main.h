#pragma once

#include "shell/Main.h"

namespace app {

/// The phone's main class, which holds every scene once the app has started.
class TovraVozudi_Phone_Main : public shell::Main {
public:
    void showLogoutScene() {}

protected:
    void build() override;
};

}  // namespace app
