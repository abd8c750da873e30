#pragma once

#include "services/WebService.h"

namespace services {

/// The social-casino web service. Every reply is an object of `result` (1 for success), `code` and `payload`.
class VozudiService : public WebService {
public:
    VozudiService();

    /// Need no session.
    void callGetConfigVozudiService();
    void callGetAllAvatars();
    void callGetLoyaltyLevels();
};

}  // namespace services
