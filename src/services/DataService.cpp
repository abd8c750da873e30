#include "services/DataService.h"

#include "core/ApplicationConfig.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "core/VersionUtil.h"
#include "services/UserInfo.h"
#include "services/VozudiServiceTournaments.h"

namespace services {

using core::Logger;
using Method = HttpRequest::Method;

DataService::DataService()
    : DataService(core::ApplicationConfig::instance().value("appBaseURL") + "/external.php/rest/index") {}

void DataService::callSendAttributionData(const AttributionRecord& record) {
    tell("/edit-affiliate-data", given("extAffiliateId", record.id) +
                                     given("extAffiliateCampaignId", record.extAffiliateCampaignId) +
                                     given("customerAttributionData", record.data));
}

void DataService::callMillionDollarSpin() { tell("/init-daily-bonus"); }
void DataService::callIsPokerRoomOpen() { call("/is-poker-room-open", Method::POST, {}); }

void DataService::onHeaders(const HttpReply& reply) {
    std::string& cookie = UserInfo::getInstance().zendServerID;
    if (!cookie.empty()) return;
    const auto [first, last] = reply.headers.equal_range("set-cookie");
    for (auto header = first; header != last; ++header) {
        if (header->second.find("zend_srv_id") == std::string::npos) continue;
        cookie = header->second.substr(0, header->second.find(';'));
        Logger::log("UserInfo.getInstance().zendServerID = " + cookie);
    }
}

void DataService::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    auto& user = UserInfo::getInstance();
    if (reply && core::isOne(core::at(*reply, "session_invalid"))) {
        Logger::log("--> DataService INVALID SESSION from [ " + path() + " ] ", Logger::NETWORK_LOG);
        user.dispatch(UserInfo::SESSION_INVALID, reply->get_object());
        return;
    }
    const bool isUsable = reply && !reply->is_null();
    if (!isUsable || user.userStatus != VozudiService::COOL_OFF) WebService::onReply(reply, text);
}

// ---------------------------------------------------------------- what it is asked about

void DataServiceDeviceCheck::callDeviceCheck(const std::string& deviceId) {
    call("/check_device.php", Method::GET, {{"device_id", deviceId}, {"version", core::VersionUtil::getVersion()}});
    hurry();
}

void DataServiceDeviceCheck::onReply(const Result<boost::json::value>& reply, const std::string& text) {
    if (reply) Logger::log("  data = " + boost::json::serialize(*reply));
    dispatch(reply ? SUCCESSFUL : FAILED, text);
}

void DataServiceTournaments::callCheckInvitations(const std::vector<std::string>& tokens,
                                                  const std::vector<std::string>& launchConfigIds) {
    Fields fields;
    for (const std::string& one : tokens) fields.emplace_back("tokens[]", one);
    for (const std::string& id : launchConfigIds) fields.emplace_back("launch_config_ids[]", id);
    ask("/check-invitations", fields);
}

void DataServiceTournaments::registerForTournament(const std::string& id, const std::string& type,
                                                   const std::string& chipType, const std::string& password,
                                                   int ticketId) {
    tell("/register", Fields{{"id", id}, {"type", type}} + payment(chipType, password, ticketId));
}

void DataServiceCasino::callGetJackpotValues() { call("/get-jackpot", Method::GET, {}); }

void DataServiceTime::startOnlineClock() {
    if (!isOnline()) VozudiServiceTime::startOnlineClock();
}

}  // namespace services
