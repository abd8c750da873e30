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
    /// Whether there is an offer for a player who opens the chip store. The function always gets an answer, null when
    /// there was none.
    void checkForBuyChipsOpenOffer(Callback<boost::json::value> onReply);

    /// Gives up the question under way. The player's notifications go on.
    void killOfferRequest();
    void killOfferButton();
    void showOfferDialog(const boost::json::object& offer) { dispatch(SHOW_OFFER_DIALOG, offer); }
    /// At a logout nothing goes on.
    void stop();

private:
    enum class Step { NONE, INIT, LOGIN, PENDING, OPENING };

    OfferManager();

    void begin(Step next);
    void end(const boost::json::value& reply);
    void onLoginOffers(const boost::json::value& reply);
    void onPendingOffers(const boost::json::value& reply);

    Step step = Step::NONE;
    bool checkLoginOfferAfter = true;
    Callback<boost::json::value> onOpening;
    const std::shared_ptr<VozudiService> service = make<VozudiService>();
};

}  // namespace managers
