#pragma once

#include <string>

#include "services/DataService.h"

namespace managers {

/// Who this device is, and whether it belongs to a tester. A tester's device may choose its servers, and
/// keeps every line of the log.
class NativeUniqueIDManager : public EventDispatcher {
public:
    static NativeUniqueIDManager& getInstance();

    /// Reads the device's id; the address is the one that tells testers' devices.
    void init(std::string deviceListUrl);

    bool isSupported() const { return enableDebugMode || hasId; }
    std::string getUniqueID() const { return isSupported() ? uniqueID : ""; }

    /// Calls one of the two functions once the back office has answered, or failed to.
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
    void onAnswer(const std::string& text);
    void refuse();

    bool hasId = false;
    std::string deviceListUrl, uniqueID;
    Callback<> passed, failed;
    std::shared_ptr<DataServiceDeviceCheck> check;
};

}  // namespace managers
