#pragma once

#include "services/VozudiServiceTime.h"

namespace services {

struct AttributionRecord;

/// The back office's web service, which chooses the server for all others. A phone asks it only whether it belongs to
/// a tester; the rest is for the edition that plays for money.
class DataService : public WebService {
public:
    static constexpr LogWords LOG{"DataService", "Call DataService @ ", "onDataServiceSuccess", "onDataServiceIOError"};

    DataService();

    void callSendAttributionData(const AttributionRecord& record);
    /// Whether the player has a spin today.
    void callMillionDollarSpin();
    void callIsPokerRoomOpen();

protected:
    explicit DataService(std::string baseURL) : WebService(LOG, std::move(baseURL)) {}

    void onHeaders(const HttpReply& reply) override;
    /// A reply may tell that the session is lost: nothing else is told then.
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;

    /// With the session's fields.
    void ask(const std::string& path, const Fields& fields = {}) {
        call(path, HttpRequest::Method::GET, session() + fields);
    }
    void tell(const std::string& path, const Fields& fields = {}) {
        call(path, HttpRequest::Method::POST, session() + fields);
    }
};

/// Asks the back office whether this device belongs to a tester.
class DataServiceDeviceCheck : public DataService {
public:
    explicit DataServiceDeviceCheck(std::string baseURL) : DataService(std::move(baseURL)) {}

    void callDeviceCheck(const std::string& deviceId);

protected:
    /// Any answer in JSON is one.
    void onReply(const Result<boost::json::value>& reply, const std::string& text) override;
};

/// The same as `VozudiServiceTournaments`, for tournaments that cost money.
class DataServiceTournaments : public DataService {
public:
    void callCheckWaitList() { tell("/get-customer-waitlist"); }
    void callCheckInvitations(const std::vector<std::string>& tokens, const std::vector<std::string>& launchConfigIds);
    void registerForTournament(const std::string& id, const std::string& type, const std::string& chipType = "",
                               const std::string& password = "", int ticketId = -1);
    void unregisterForTournament(const std::string& id, const std::string& type) {
        tell("/unregister", {{"id", id}, {"type", type}});
    }
};

class DataServiceRewards : public DataService {
public:
    void callGetTournamentTickets() { ask("/get-tournament-tickets"); }
};

class DataServiceCasino : public DataService {
public:
    DataServiceCasino() { verbose = false; }

    void callGetJackpotValues();
};

/// The back office's clock.
class DataServiceTime : public VozudiServiceTime {
public:
    DataServiceTime() : VozudiServiceTime(DataService::LOG, "/time.php", "m") {}

    /// Goes on when it runs.
    void startOnlineClock() override;

protected:
    const boost::json::value& timeIn(const boost::json::value& reply) const override { return reply; }
};

}  // namespace services
