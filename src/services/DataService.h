#pragma once

#include "services/WebService.h"

namespace services {

/// The back office's web service. It is the one that chooses the server for all others.
class DataService : public WebService {
protected:
    explicit DataService(std::string baseURL);

    void onHeaders(const HttpReply& reply) override;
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

}  // namespace services
