#include "services/DataService.h"

#include "core/Logger.h"
#include "core/VersionUtil.h"
#include "services/UserInfo.h"

namespace services {

namespace {

constexpr LogWords LOG{"DataService", "Call DataService @ ", "onDataServiceSuccess", "onDataServiceIOError"};

}  // namespace

DataService::DataService(std::string baseURL) : WebService(LOG, std::move(baseURL)) {}

void DataService::onHeaders(const HttpReply& reply) {
    std::string& cookie = UserInfo::getInstance().zendServerID;
    if (!cookie.empty()) return;
    const auto [first, last] = reply.headers.equal_range("set-cookie");
    for (auto header = first; header != last; ++header) {
        if (header->second.find("zend_srv_id") == std::string::npos) continue;
        cookie = header->second.substr(0, header->second.find(';'));
        core::Logger::log("UserInfo.getInstance().zendServerID = " + cookie);
    }
}

void DataServiceDeviceCheck::callDeviceCheck(const std::string& deviceId) {
    call("/check_device.php", HttpRequest::Method::GET,
         {{"device_id", deviceId}, {"version", core::VersionUtil::getVersion()}});
    hurry();
}

void DataServiceDeviceCheck::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    if (reply) core::Logger::log("  data = " + boost::json::serialize(*reply));
    dispatch(reply ? SUCCESSFUL : FAILED, text);
}

}  // namespace services
