/*
 * Sorts incoming chat into broadcasts between the players' apps, announcements and plain lines,
 * and handles messages about notes, tips and notable hands. `onJSONChat` hands a broadcast to
 * `onBroadcast` and stops there; other lines may first show a table message, set a flag or request
 * chips, and are then dispatched as `CHAT_MESSAGE`. `onJSONTrnTextBox` compares the tournament's
 * texts, sentence by sentence, with a table of known announcements. `broadcast` packs a record in
 * the form that `onBroadcast` unpacks, so the two must change together.
 */
#include <boost/algorithm/string/replace.hpp>
#include <boost/algorithm/string/split.hpp>
#include <boost/algorithm/string/trim.hpp>

#include "binary/Message.h"
#include "core/HostPage.h"
#include "core/Logger.h"
#include "core/Readers.h"
#include "poker/MessageReaders.h"
#include "poker/PokerLayout.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "poker/PokerSeat.h"

namespace poker {

using boost::json::object;
using core::textOf;

namespace {

// Types of the messages that the players' apps broadcast to each other.
constexpr const char* BROADCAST_VOZUDI_STATUS_REQUEST = "BROADCAST_VOZUDI_STATUS_REQUEST";
constexpr const char* BROADCAST_VOZUDI_STATUS_UPDATE = "BROADCAST_VOZUDI_STATUS_UPDATE";
constexpr const char* BROADCAST_PURCHASE_VIRTUALGOOD = "BROADCAST_PURCHASE_VIRTUALGOOD";

/// In bytes. The apps' own broadcasts are much shorter. An app repeats the id of its player's gift in its broadcasts,
/// and the server closes the connection if a message is too long.
constexpr size_t MAX_BROADCAST_LENGTH = 10'000;

// The server's announcements are recognised by their text.
constexpr std::string_view TABLE_ANNOUNCEMENTS[] = {"This table is temporarily paused", "will go up at the end",
                                                    "have been raised to", "table is currently on a break.",
                                                    "We are now dealing hand for hand."};
constexpr std::string_view END_OF_HAND_FOR_HAND = "We are no longer dealing hand for hand.";
constexpr int ANNOUNCEMENT_TIME = 10000, WAITING_TIME = 60000;

/// Whether `text` contains `words`, where a full stop matches any character.
bool matches(std::string_view text, std::string_view words) {
    // The stop needs a character to match: "table is currently on a break." is found if an
    // exclamation mark follows the words, but not if the text ends with "break".
    const auto isSame = [](char letter, char word) { return word == '.' || letter == word; };
    return std::search(text.begin(), text.end(), words.begin(), words.end(), isSame) != text.end();
}

/// An announcement of the earlier protocol. It is shown for `time` milliseconds, or contains a statistic of the
/// tournament.
struct Announcement {
    // Must not contain a full stop, because the sentences were split at the stops before they are
    // compared.
    std::string_view words;
    bool isWholeSentence;
    int time;
    const char* statistic = "";

    bool matches(std::string_view sentence) const {
        return isWholeSentence ? sentence == words : sentence.find(words) != sentence.npos;
    }
};
// The first matching row wins. A time of 0 marks a row whose sentence goes to the statistics
// instead of a banner.
constexpr Announcement ANNOUNCEMENTS[] = {
    {"We are moving all players at this table", true, 5000},
    {"The tournament is starting now!", true, 5000},
    {"We will resume in", false, 5000},
    {"We will be breaking for", false, 5000},
    {"The tournament will start momentarily", true, 15000},
    {"The tournament will start in", false, 15000},
    {"Registration will close in", false, 15000},
    {"The tournament will break momentarily", true, 0, "NEXT_BREAK"},
    {"Next break in", false, 0, "NEXT_BREAK"},
    {"Stakes go up in", false, 0, "NEXT_STAKES_RAISE"},
    {"Stake escalation in progress", true, 0, "NEXT_STAKES_RAISE"},
    {"players remain at", false, 0, "PLAYERS_LEFT"},
    {"You are in", false, 0, "PLAYER_RANK"},
    {"You are tied for", false, 0, "PLAYER_RANK"},
    {"Leader:", false, 0, "STACKS"},
    {"Avg:", false, 0, "STACKS"},
    {"Low:", false, 0, "STACKS"},
};

}  // namespace

/// Messages about notes, tips and notable hands. Chat messages are dispatched by the base class.
bool PokerMessageHandlerJSON::onChatMessage(const JSONMessageBase& message) {
    using Self = PokerMessageHandlerJSON;
    const auto ignore = [](const auto& unused) {
        Logger::log("NOT IMPLEMENTED: GameMessageHandler::on" + std::string(unused.msgName()), Logger::GENERAL_LOG);
    };
    return message.dispatchTo(
        this, &Self::onJSONPlayerNoteInfo, &Self::onJSONTipDealerFail, &Self::onJSONDealerTippedInfo,
        &Self::onJSONNotableHandInfo, [&](const JSONDrawPot& pot) { ignore(pot); },
        [&](const JSONSONextAck& ack) { ignore(ack); }, [&](const JSONSONextFail& fail) { ignore(fail); });
}

// ---------------------------------------------------------------- chat

void PokerMessageHandlerJSON::onJSONChat(const JSONChat& chat) {
    const std::string text = chat.Text();
    const int type = chat.Type.toInt();
    // Returns early, so that the raw record of a broadcast isn't dispatched as a chat line.
    if (type == GameChat::BROADCAST_MESSAGE) return onBroadcast(chat);

    const bool isDealer = type == GameChat::CHAT_DEALER, isAdmin = type == GameChat::CHAT_ADMIN;
    if (config.isTourney) {
        // The type of the sender is checked before the text, so a player who types the same words
        // doesn't cause a table message.
        if (isDealer || isAdmin || type == GameChat::CHAT_TOURNEYDIRECTOR || type == GameChat::CHAT_PITBOSS)
            onTableAnnouncement(text);
    } else if (config.isRushPoker && isAdmin) {
        if (matches(text, "waiting for the rest of the players to join the table"))
            showTableMessage(text, WAITING_TIME);
    } else if (isDealer) {
        // Reached outside tournaments, and in Rush Poker too, as the branch above takes only the
        // admin's lines there.
        if (matches(text, "a dead blind of")) config.postDeadBlinds = true;
        if (matches(text, "You cannot sit in without chips")) requestChips();
    }

    // At a table without a tip button, a line about a tip ends here and isn't dispatched.
    if (!canTipDealer() && matches(text, "for the tip")) return Logger::log("==========> NO DEALER HERE!");
    dispatch(PokerEvent::CHAT_MESSAGE, {text, type, chat.Source()});
}

void PokerMessageHandlerJSON::onTableAnnouncement(const std::string& text) {
    for (const std::string_view words : TABLE_ANNOUNCEMENTS)
        if (matches(text, words)) showTableMessage(text, ANNOUNCEMENT_TIME);
    if (matches(text, END_OF_HAND_FOR_HAND)) showTableMessage("", 0);
}

void PokerMessageHandlerJSON::onJSONTrnTextBox(const binary::Message& message) {
    if (!config.isTourney) return;
    // The texts are numbered from 0, as 0-ValString, 1-ValString and so on. The first missing
    // number ends the loop, so texts after a gap aren't read.
    for (int number = 0;; ++number) {
        const auto found = message.seralizableAttributes.find(std::to_string(number) + "-ValString");
        if (found == message.seralizableAttributes.end()) return;
        std::vector<std::string> sentences;
        boost::split(sentences, found->second->text(), [](char c) { return c == '.'; });
        // Trimming removes the space after a stop, which would spoil the comparison of whole
        // sentences. The empty piece after the last stop is skipped by the called method.
        for (const std::string& sentence : sentences) onTournamentAnnouncement(boost::trim_copy(sentence));
    }
}

void PokerMessageHandlerJSON::onTournamentAnnouncement(const std::string& sentence) {
    if (sentence.empty()) return;
    Logger::log(sentence);
    const auto* known = std::ranges::find_if(ANNOUNCEMENTS, [&](const auto& row) { return row.matches(sentence); });
    if (known == std::end(ANNOUNCEMENTS)) return;
    // "Next break in 10 minutes" ends here as `NEXT_BREAK`, while "We will resume in 5 minutes"
    // goes on to a banner for 5000 milliseconds and a chat line.
    if (known->time == 0) return void(dispatch(PokerEvent::UPDATE_GAME_STATS, {known->statistic, sentence}));
    showBanner(sentence, known->time);
    dispatch(PokerEvent::CHAT_MESSAGE, {sentence, GameChat::CHAT_ADMIN, ""});
}

// ---------------------------------------------------------------- broadcasts

/// Ignores messages in which a player pretends to be somebody else.
void PokerMessageHandlerJSON::onBroadcast(const JSONChat& chat) {
    const std::string source = chat.Source();
    if (chat.Text().size() > MAX_BROADCAST_LENGTH) return Logger::log("A broadcast is too long: " + source);
    const boost::json::value record = parsed(boost::replace_all_copy(chat.Text(), "'", "\""));
    const std::string type = textOf(at(record, "type"));

    if (type == BROADCAST_VOZUDI_STATUS_REQUEST) {
        // Only a seated player answers, and not to a request that came from the player's own app.
        if (config.playerSeat && !isOwnName(source)) sendVozudiStatusUpdate();
    } else if (type == BROADCAST_VOZUDI_STATUS_UPDATE) {
        const PlayerGoods goods{textOf(at(record, "vg")), integerOf(at(record, "seatID")),
                                isFlagSet(at(record, "hide_achievements"))};
        const auto player = names.find(goods.seatID);
        // The name of a player who has just taken a seat may not be known yet.
        if (player != names.end() && player->second == source) dispatch(PokerEvent::UPDATE_VIRTUALGOODS, goods);
    } else if (type == BROADCAST_PURCHASE_VIRTUALGOOD) {
        GiftPurchase purchase{textOf(at(record, "item")), textOf(at(record, "buyer")), {}};
        if (const auto* users = at(record, "users").if_array())
            for (const auto& user : *users) purchase.users.push_back(textOf(user));
        // The buyer in the record has to match the sender of the chat, otherwise the purchase is
        // dropped.
        if (purchase.buyer == source) dispatch(PokerEvent::HANDLE_BUYING_VIRTUALGOODS, purchase);
    } else {
        Logger::log("No such broadcast: " + chat.Text());
    }
}

/// Each double quote is sent as an apostrophe, so the apostrophes in the record must be escaped.
void PokerMessageHandlerJSON::broadcast(const object& record) {
    sendBroadcastChat(boost::replace_all_copy(boost::json::serialize(record), "'", "\\u0027"));
}

void PokerMessageHandlerJSON::sendVozudiStatusRequest() {
    logStep(__func__);
    broadcast({{"type", BROADCAST_VOZUDI_STATUS_REQUEST}});
}

void PokerMessageHandlerJSON::sendVozudiStatusUpdate() {
    logStep(__func__);
    object record{{"type", BROADCAST_VOZUDI_STATUS_UPDATE}, {"vg", config.virtualGoodID}};
    if (const PokerSeat* own = config.playerSeat) {
        // The name on the seat is set later than `names`.
        const auto name = names.find(own->id);
        // Falls back to the user's own name while the seat isn't in `names`, and to an empty one
        // if that is missing too. `onBroadcast` doesn't read this field: it compares the sender of
        // the chat with the name it knows for `seatID`.
        record["name"] = name == names.end() ? userName.value_or("") : name->second;
        record["seatID"] = own->id;
        record["hide_achievements"] = own->hideAchievements ? "1" : "0";
    }
    broadcast(record);
}

// A postponed request runs this method again from the start, so a player who has left the seat by
// then announces nothing. The lambda holds its own copy of `purchase`, because the caller's object
// may be gone when it runs.
void PokerMessageHandlerJSON::buyingVirtualGoods(const GiftPurchase& purchase) {
    logStep(__func__);
    if (!config.isPlayerSeated) return;
    // The gift is already paid, so send this after reconnecting.
    if (!isConnected()) return postponedRequests.push_back([=, this] { buyingVirtualGoods(purchase); });
    broadcast({{"type", BROADCAST_PURCHASE_VIRTUALGOOD},
               {"item", purchase.item},
               {"buyer", purchase.buyer},
               {"users", boost::json::array(purchase.users.begin(), purchase.users.end())}});
}

// ---------------------------------------------------------------- notes, tips and notable hands

void PokerMessageHandlerJSON::onJSONPlayerNoteInfo(const JSONPlayerNoteInfo& info) {
    // The colour arrives as hexadecimal text: FF8000 becomes 16744448, and text that isn't a
    // number becomes 0.
    std::vector<PlayerNote> notes;
    for (const auto& note : info.TypedNotes)
        notes.push_back({note.TaggedPlayerName(), int(std::strtoul(note.Color().c_str(), nullptr, 16)), note.Text()});
    dispatch(PokerEvent::UPDATE_PLAYER_NOTES, notes);
}

// The layout decides whether the table has tips. Without a layout, or without the button in it,
// the results of tips aren't dispatched.
bool PokerMessageHandlerJSON::canTipDealer() const {
    return config.layout && config.layout->controlBtn.contains("tipDealerBtn");
}

void PokerMessageHandlerJSON::onJSONTipDealerFail(const JSONTipDealerFail& fail) {
    Logger::log(fail.Reason());
    if (!canTipDealer()) return;
    showMessage(fail.Reason(), 30);
    dispatch(PokerEvent::DEALER_TIP_FAILED);
}

void PokerMessageHandlerJSON::onJSONDealerTippedInfo(const JSONDealerTippedInfo& tip) {
    const int seatID = seatOf(tip.Seat);
    const ChipType amount = tip.Amount().value_or(ChipType());
    const std::optional<ChipType> left = tip.Balance();
    Logger::log(tip.Name() + " in seat " + std::to_string(seatID) + " tips the dealer " + amount.clientString() +
                " and has " + left.value_or(ChipType()).clientString());
    if (canTipDealer()) dispatch(PokerEvent::DEALER_TIP_SUCCESS, {seatID, amount, tip.Name()});
    // Runs even without a tip button, since the message carries the player's balance in any case.
    // `left` is passed on as it came, possibly empty; only the log puts a default in its place.
    setBalance(seatID, left);
}

void PokerMessageHandlerJSON::onJSONNotableHandInfo(const JSONNotableHandInfo& hand) {
    object shared{{"type", hand.NotableHandType()}, {"hand", hand.HandDesc()}, {"odds", formatNumber(hand.HandOdds())}};
    // Cards and winnings are added only if the message has them. Winnings are converted from
    // hundredths: 12500 becomes 125.
    if (const auto* cards = hand.Cards()) shared["cards"] = *cards;
    if (const auto winnings = hand.Winnings()) shared["winnings"] = winnings->value() / 100;
    Logger::log("Notable hand: " + boost::json::serialize(shared));
    HostPage::call("PGBR.shareGoodHand", {shared});
}

}  // namespace poker
