#pragma once

#include "services/VozudiService.h"

namespace managers {

/// Offers for the player. After login, requests first the login offers, which become notifications, and then the offer
/// for the sale button.
class OfferManager : public EventDispatcher {
public:
    /// Both have an offer in the server's format.
    static constexpr EventType<boost::json::object> SHOW_OFFER_DIALOG{"SHOW_OFFER_DIALOG"};
    static constexpr EventType<boost::json::object> SHOW_OFFER_BUTTON{"SHOW_OFFER_BUTTON"};

    // Request types. Those with a slash are events for which the server may return an offer.
    static constexpr const char* OFFER_TYPE_INIT = "init";
    static constexpr const char* OFFER_TYPE_LOGIN = "/:login";
    static constexpr const char* OFFER_TYPE_BUY_CHIPS_LOGIN = "pending_offers";
    static constexpr const char* OFFER_TYPE_BUY_CHIPS_OPEN = "/buy_chips:open";
    /// Also the `target` of offers for the sale button.
    static constexpr const char* OFFER_TYPE_BUY_CHIPS_CLOSE = "/buy_chips:close";
    static constexpr const char* OFFER_TYPE_LOYALTY_LEVEL = "/levelup:open";

    // Values of an offer's `offer_type_name`.
    static constexpr const char* DISCOUNT_OFFER = "discountoffer";
    static constexpr const char* HIDE_DISCOUNT_OFFER = "hidediscountoffer";
    static constexpr const char* FREE_CHIPS_OFFER = "freechipsoffer";
    static constexpr const char* IBA_OFFER = "ibaoffer";
    static constexpr const char* LEVEL_UP_OFFER = "levelupoffer";
    static constexpr const char* MARKETING_MESSAGE = "marketingmessage";
    static constexpr const char* EMAIL_INCENTIVE_OFFER = "emailincentive";
    static constexpr const char* EMAIL_CAPTURE_OFFER = "emailcapture";
    static constexpr const char* CONNECT_CARD_OFFER = "tovra_connectcard";

    static OfferManager& getInstance();

    /// Starts the requests after login. New players don't get login offers yet.
    void initializeOffers(bool checkLoginOfferAfter = true);
    /// The offers become notifications. Then the offer for the sale button is requested.
    void checkForLoginOffer() { sendRequest(OFFER_TYPE_LOGIN); }
    void checkForBuyChipsLoginOffer() { sendRequest(OFFER_TYPE_BUY_CHIPS_LOGIN); }
    /// Requests an offer for a player who opens the chip store. `onReply` is always called, with null if there was no
    /// reply.
    void checkForBuyChipsOpenOffer(Callback<boost::json::value> onReply);
    /// Requests an offer for a player who leaves the chip store. It is shown automatically.
    void checkForBuyChipsCloseOffer() { sendRequest(OFFER_TYPE_BUY_CHIPS_CLOSE); }
    /// Requests an offer for a player who looks at the levels. Calls one of the two functions.
    void checkForLoyaltyLevelOffer(Callback<boost::json::value> onReply, Callback<> onFailure);

    /// Cancels the current request. If it has another type than `type`, only its reply is ignored. Notifications
    /// continue.
    void killOfferRequest(const std::string& type = "");
    void killOfferButton();
    void showOfferDialog(const boost::json::object& offer) { dispatch(SHOW_OFFER_DIALOG, offer); }
    /// Called at logout. Cancels everything, including callbacks.
    void stop();

private:
    OfferManager();

    void sendRequest(const std::string& type);
    void abandonRequest();
    void onReply(const boost::json::value& reply);
    void onLoginOffers(const boost::json::value& reply);
    void dispatchSaleOffers(const EventType<boost::json::object>& event,
                            const std::vector<boost::json::object>& offers);

    /// The type of the current request, or empty.
    std::string offerType;
    bool checkLoginOfferAfter = true;
    Callback<boost::json::value> onSuccess;
    Callback<> onFail;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
};

}  // namespace managers
