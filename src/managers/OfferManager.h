#pragma once

#include "services/VozudiService.h"

namespace managers {

/// What the house offers its players. After a login it asks in a fixed order: for the offers of the login, which
/// become notifications, and for the one that the sale button shows.
class OfferManager : public EventDispatcher {
public:
    /// Offers as the server sent them.
    static constexpr EventType<boost::json::object> SHOW_OFFER_DIALOG{"SHOW_OFFER_DIALOG"};
    static constexpr EventType<boost::json::object> SHOW_OFFER_BUTTON{"SHOW_OFFER_BUTTON"};

    // What the house can be asked for. Those with a slash are events that may bring an offer.
    static constexpr const char* OFFER_TYPE_INIT = "init";
    static constexpr const char* OFFER_TYPE_LOGIN = "/:login";
    static constexpr const char* OFFER_TYPE_BUY_CHIPS_LOGIN = "pending_offers";
    static constexpr const char* OFFER_TYPE_BUY_CHIPS_OPEN = "/buy_chips:open";
    /// Offers of the sale button have it as their `target`, too.
    static constexpr const char* OFFER_TYPE_BUY_CHIPS_CLOSE = "/buy_chips:close";
    static constexpr const char* OFFER_TYPE_LOYALTY_LEVEL = "/levelup:open";

    // What an offer's `offer_type_name` can be.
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

    /// Starts the chain. A new player gets no offers at once.
    void initializeOffers(bool checkLoginOfferAfter = true);
    /// They become notifications. The sale follows.
    void checkForLoginOffer() { ask(OFFER_TYPE_LOGIN); }
    void checkForBuyChipsLoginOffer() { ask(OFFER_TYPE_BUY_CHIPS_LOGIN); }
    /// Whether there is an offer for a player who opens the chip store. The function always gets an answer, null when
    /// there was none.
    void checkForBuyChipsOpenOffer(Callback<boost::json::value> onReply);
    /// The same for who leaves the store: it opens by itself.
    void checkForBuyChipsCloseOffer() { ask(OFFER_TYPE_BUY_CHIPS_CLOSE); }
    /// The same for who looks at the levels. One of the two functions is called.
    void checkForLoyaltyLevelOffer(Callback<boost::json::value> onReply, Callback<> onFailure);

    /// Gives up the question under way, or only its answer when it is of another type. The player's notifications go
    /// on.
    void killOfferRequest(const std::string& type = "");
    void killOfferButton();
    void showOfferDialog(const boost::json::object& offer) { dispatch(SHOW_OFFER_DIALOG, offer); }
    /// At a logout nothing goes on.
    void stop();

private:
    OfferManager();

    void ask(const std::string& type);
    void leave();
    void onAnswer(const boost::json::value& reply);
    void onLoginOffers(const boost::json::value& reply);
    void showSales(const EventType<boost::json::object>& how, const std::vector<boost::json::object>& offers);

    /// What is awaited, if anything.
    std::string offerType;
    bool checkLoginOfferAfter = true;
    Callback<boost::json::value> onSuccess;
    Callback<> onFail;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
};

}  // namespace managers
