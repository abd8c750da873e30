/*
 * Answers the device check with a JSON result of 1 if the house allows every device, otherwise 0,
 * and sets a cookie.
 */
#include "localserver/Service.h"

namespace localserver {

Service deviceCheck(House& house) {
    return {
        {"GET",
         "/check_device.php",
         {"device_id", "version"},
         [&house](const Request&) {
             return Reply{.body = serialize(boost::json::value{{"result", house.allowsEveryDevice ? 1 : 0}}),
                          .headers = {{"Set-Cookie", "zend_srv_id=loopback; path=/"}}};
         }},
    };
}

}  // namespace localserver
