#pragma once

#include "services/DataService.h"

namespace managers {

/// Identifies this device, and checks whether it belongs to a tester. On a tester's device, the server can be selected,
/// and the log keeps all lines.
class NativeUniqueIDManager : public EventDispatcher {
public:
    static NativeUniqueIDManager& getInstance();

    /// Reads the device's ID. `deviceListUrl` is the server that knows the testers' devices.
    void init(std::string deviceListUrl);

    bool isSupported() const { return enableDebugMode || hasId; }
    std::string getUniqueID() const { return isSupported() ? uniqueID : ""; }

    /// Checks with the back office whether this is a tester's device, and calls `pass` or `fail`. An error counts as
    /// `fail`.
    template <class T, class Pass, class Fail>
    void checkUniqueID(T* owner, Pass pass, Fail fail) {
        passed = Callback<>(owner, std::move(pass));
        failed = Callback<>(owner, std::move(fail));
        sendCheck();
    }

    bool enableDebugMode = false;

private:
    NativeUniqueIDManager() = default;

    void sendCheck();
    void onReply(const std::string& text);
    void rejectDevice();

    bool hasId = false;
    std::string deviceListUrl, uniqueID;
    Callback<> passed, failed;
    std::shared_ptr<DataServiceDeviceCheck> check;
};

}  // namespace managers
