/*
 * Turns the server's JSON records about a tournament into the texts and lists of three lobby
 * panels: general information, prizes and blinds. The helpers at the top format amounts, times and
 * HTML for them. The panels also read the shared lobby configuration, for example its status and
 * stack sizes, so it must be up to date before an update method is called. The text fields are
 * made in build(), which has to run before the updates of the first two panels, while the lists
 * are built anew from the records they show.
 */
#include "pokerlobby/InformationPanels.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/join.hpp>
#include <boost/algorithm/string/predicate.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <boost/algorithm/string/trim.hpp>
#include <ctime>

#include "core/ChipType.h"
#include "core/NumberToString.h"
#include "core/Readers.h"
#include "core/TimeUtil.h"
#include "pokerlobby/ListPanels.h"

namespace pokerlobby {

using boost::json::value;

namespace {

constexpr int64_t HOUR = 3'600'000;

std::string whole(double number) { return std::to_string(toInteger<int64_t>(number)); }

// An empty text counts as missing, so it also gives the substitute.
std::string textOr(const value& given, const char* otherwise) {
    const std::string text = textOf(given);
    return text.empty() ? otherwise : text;
}

/// Abbreviates amounts above 1000, for example "1.5k" and "2M".
std::string shortAmount(const value& given) {
    // The fraction is dropped before the comparison, so 1000.9 is shown as "1000". The limit for
    // millions is exclusive too: exactly 1,000,000 becomes "1000k".
    const double amount = std::trunc(numberOf(given));
    if (amount <= 1'000) return whole(amount);
    const bool isMillions = amount > 1'000'000;
    char text[32];
    std::snprintf(text, sizeof text, "%.1f", amount / (isMillions ? 1'000'000 : 1'000));
    return boost::replace_first_copy(std::string(text), ".0", "") + (isMillions ? "M" : "k");
}

// Uses the blinds only if both are above 0, otherwise the low and high stakes, so the two kinds
// are never mixed. Blinds of 500 and 1500 give "500/1.5k".
std::string levelText(const value& level) {
    const bool hasBlinds = numberOf(at(level, "small_blind")) > 0 && numberOf(at(level, "big_blind")) > 0;
    return shortAmount(at(level, hasBlinds ? "small_blind" : "low_stakes")) + "/" +
           shortAmount(at(level, hasBlinds ? "big_blind" : "high_stakes"));
}

// The input is in seconds: 900 gives "15 min.".
std::string minutes(const value& seconds) { return whole(numberOf(seconds) / 60) + " min."; }

// Just the number 1 takes the singular: "1 re-buy", but "0 re-buys".
std::string counted(const value& count, const std::string& noun) {
    return textOf(count) + " " + noun + (numberOf(count) == 1 ? "" : "s");
}

// Moves the 7 in front of the name of the stud game, in both spellings.
std::string gameText(const value& info) {
    std::string text = textOf(at(info, "limit")) + " " + textOf(at(info, "game_description"));
    boost::replace_first(text, "STUD7", "7STUD");
    boost::replace_first(text, "Stud 7", "7 Stud");
    return text;
}

// ChipType is given hundredths, so an amount of 5 is passed on as 500.
std::string amountText(const value& units, std::string_view currency) {
    return ChipType(numberOf(units) * 100, currency).clientString();
}

/// Removes the tags of an HTML text. `<br>` and `</p>` become line breaks.
std::string withoutMarkup(std::string_view page) {
    std::string text;
    for (size_t i = 0; i < page.size(); ++i) {
        if (page[i] != '<') {
            text += page[i];
            continue;
        }
        // The tag is cut before its ">". Adding its size moves the index onto the ">", which the
        // loop's own increment then skips. Without a closing ">", the tag extends to the end of
        // the page and the loop ends. "<p>A</p>B" becomes "A", a line break and "B".
        const std::string_view tag = page.substr(i, page.find('>', i) - i);
        if (tag.starts_with("<br") || tag.starts_with("</p")) text += '\n';
        i += tag.size();
    }
    // "&amp;" must come last. Otherwise "&amp;lt;", which stands for the text "&lt;", would be
    // decoded twice and become "<".
    for (const auto& [code, letter] :
         {std::pair("&nbsp;", " "), std::pair("&lt;", "<"), std::pair("&gt;", ">"), std::pair("&amp;", "&")})
        boost::replace_all(text, code, letter);
    return boost::trim_copy(text);
}

/// Formats a time in the tournaments' time zone: UTC−5, plus an hour while the device observes daylight saving time.
std::string tournamentTime(double milliseconds, const char* format) {
    // The shift is added to the time itself and the result read as UTC, which keeps the device's
    // own zone out of the clock time. 18:00 UTC is shown as 13:00, or as 14:00 with the extra
    // hour.
    const auto seconds =
        std::time_t((toInteger<int64_t>(milliseconds) - 5 * HOUR + GeneralInformationPanel::getDSTOffset()) / 1000);
    std::tm time{};
    gmtime_r(&seconds, &time);
    char text[32];
    return {text, std::strftime(text, sizeof text, format, &time)};
}

// The device's offset from UTC at the given moment, in seconds, positive to the east.
long offsetAt(std::time_t moment) {
    std::tm local{};
    localtime_r(&moment, &local);
    return local.tm_gmtoff;
}

}  // namespace

// Compares today's offset with those of a winter and a summer date. In New York the offset is
// -18000 in February and -14400 in August, so a summer day gives an hour and a winter day 0. A
// zone with equal offsets on both dates gives 0 all year.
int64_t GeneralInformationPanel::getDSTOffset() {
    constexpr std::time_t FEBRUARY = 1'170'288'000, AUGUST = 1'185'926'400;  // The 1st of the month in 2007.
    const long now = offsetAt(std::time(nullptr));
    return now == offsetAt(AUGUST) && now != offsetAt(FEBRUARY) ? HOUR : 0;
}

// Minutes aren't carried into hours: 3,900,000 milliseconds have 65 minutes and 0 seconds.
std::string GeneralInformationPanel::toTimeCode(double milliseconds) {
    const auto seconds = toInteger<unsigned>(milliseconds / 1000);
    return TimeUtil::doubleDigitFormat(seconds / 60) + ":" + TimeUtil::doubleDigitFormat(seconds % 60);
}

// ---------------------------------------------------------------- tournament

void GeneralInformationPanel::build() {
    // Creates the fixed headings and the fields that the updates fill. The two blocks of lines
    // start empty, as write() makes their contents.
    const auto& fonts = config.fontsGpu;
    // This helper hides the inherited add(), which is why the calls to that one are qualified with
    // Sprite.
    const auto add = [this](const Rectangle& box, const SSFonts& font, const char* text = "") {
        const auto field = Sprite::add<TextField>(box.width, box.height, text, font);
        field->setAlign(HorizontalAlign::LEFT);
        field->moveTo(box.x, box.y);
        field->setTouchable(false);
        return field;
    };
    add({0, 0, 300, 30}, fonts.fontGroupHeader, "TOURNAMENT NAME (TOURNEY ID)");
    name = add({0, 30, 300, 30}, fonts.fontGenericInfo);
    name->shrinkToFit();
    playersHeading = add({320, 0, 300, 30}, fonts.fontGroupHeader, "Total Players");
    players = add({320, 30, 140, 30}, fonts.fontGenericInfo);
    add({0, 65, 300, 30}, fonts.fontGroupHeader, "Tournament Information");
    information = Sprite::add<Sprite>();
    information->moveTo(0, 93);
    statistics = Sprite::add<Sprite>();
    statistics->moveTo(320, 93);
    constexpr const char* STACKS[] = {"Largest", "Average", "Smallest"};
    // The three columns start at 320, 420 and 520. Their order must match the figures in
    // showStacks(). The captions stay hidden until there is a stack to show.
    for (size_t i = 0; i < stacks.size(); ++i) {
        auto& [caption, figure] = stacks[i];
        const double x = 320 + 100 * double(i);
        caption = add({x, 175, 100, 17}, fonts.fontGenericInfo, STACKS[i]);
        figure = add({x, 191, 100, 17}, fonts.fontGenericInfo);
        for (const auto& field : {caption, figure}) field->setAlign(HorizontalAlign::CENTER);
        caption->setVisible(false);
    }
    add({0, 217, 300, 30}, fonts.fontGroupHeader, "Tournament Details");
    details = add({3, 250, 296, 122}, fonts.fontGenericInfo);
    details->setAlign(VerticalAlign::TOP);
    details->setAutoScale(true);
}

void GeneralInformationPanel::write(Sprite& block, const Lines& lines, double valuesLeft) const {
    constexpr double LINE = 16, TEXT_HEIGHT = 20, BLOCK_WIDTH = 310;
    // The lines of the previous update are removed first, otherwise the new ones would be drawn
    // over them.
    block.removeChildren(true);
    double y = 0;
    const auto add = [&](double left, double right, const std::string& text) {
        const auto field = block.add<TextField>(right - left, TEXT_HEIGHT, text, config.fontsGpu.fontGenericInfo);
        field->setAlign(HorizontalAlign::LEFT);
        field->setAutoScale(true);
        field->moveTo(left, y);
        field->setTouchable(false);
    };
    for (const auto& [caption, text] : lines) {
        add(0, valuesLeft, caption);
        add(valuesLeft, BLOCK_WIDTH, text);
        // Lines are 16 apart plus the configured leading, less than the height of a field if the
        // leading is below 4, so neighbouring fields may overlap.
        y += LINE + config.leading;
    }
}

// The changes are made between unflatten() and flatten(), as in updateStats(). A return added in
// between would leave the panel unflattened.
void GeneralInformationPanel::updateInfo(const value& info) {
    unflatten();
    name->setText(textOf(at(info, "name")) + " (" + textOf(at(info, "id")) + ")");
    // The plain description has priority. An HTML page is used if that is empty, and is recognised
    // by its opening tag. If neither is there, the details keep their earlier text.
    if (const std::string text = textOf(at(info, "plain_description")); !text.empty())
        details->setText(text);
    else if (const std::string page = textOf(at(info, "description")); page.starts_with("<html>"))
        details->setText(withoutMarkup(page));
    if (config.status != "OPEN_REG") playersHeading->setText("Players Remaining");
    players->setText(textOf(at(info, "players_count")));

    const std::string buyin = textOf(at(info, "buyin"));
    // Late registration is no status of its own: it is shown when play has begun and the
    // configuration says registration is still open.
    const bool isLate = config.status == "PLAYING" && config.isLateRegistrationOpen;
    write(*information,
          {{config.isSnG ? "Starts:" : "Start Time:", startText(info)},
           {"Status:", isLate                        ? "LATE REG"
                       : config.status == "OPEN_REG" ? "OPEN REG"
                                                     : config.status},
           {"Game Type:", gameText(info)},
           {"Buy-in:", boost::iequals(buyin, "freeroll") ? boost::to_upper_copy(buyin) : buyin},
           {"Re-buys:", rebuysText(info)},
           {"Re-entry:", reentryText(info)},
           {"Break Duration:", minutes(at(info, "break_duration"))}},
          110);
    flatten();
}

// A sit-and-go starts when enough players have registered, so it shows their number instead of a
// time.
std::string GeneralInformationPanel::startText(const value& info) const {
    return config.isSnG ? "When " + textOf(at(info, "players_required")) + " players register."
                        : tournamentTime(numberOf(at(info, "tourn_start")), "%b %-d %H:%M");
}

// Before play this tells whether re-buys and add-ons are offered; during and after play it counts
// those taken. Two re-buys and one add-on give "2 re-buys and 1 Add-on.". With 95,000 milliseconds
// left, " (01:35 remaining)" follows.
std::string GeneralInformationPanel::rebuysText(const value& info) const {
    if (!isFlagSet(at(info, "rebuys"))) return "No";
    const bool hasAddOns = isFlagSet(at(info, "addons"));
    std::string text;
    if (config.status != "PLAYING" && config.status != "FINISHED") {
        text = hasAddOns ? "Yes, plus Add-ons" : "Yes, no Add-ons";
    } else if (const value& taken = at(info, "rebuys_count"); taken.is_null()) {
        text = "0 re-buys.";
    } else {
        const value& addOns = at(info, "addOns_count");
        text = counted(taken, "re-buy") + (hasAddOns && !addOns.is_null() ? " and " + counted(addOns, "Add-on") : "") +
               ".";
    }
    const double left = numberOf(at(info, "rebuy_remaining_period"));
    return left > 0 ? text + " (" + toTimeCode(left) + " remaining)" : text;
}

// The period is in minutes from the start. With a start at 18:00 UTC, no daylight saving time, a
// period of 90 and at most 3 entries, the text is "Yes (max 3 until 14:30)". Without a period
// there is no end to show, so it is just "Yes".
std::string GeneralInformationPanel::reentryText(const value& info) const {
    if (!isFlagSet(at(info, "is_re_entry"))) return "No";
    const value& period = at(info, "re_entry_period");
    if (period.is_null()) return "Yes";
    const std::string maxEntries = textOf(at(info, "re_entry_max_count"));
    return "Yes (" + (maxEntries == "unlimited" ? maxEntries : "max " + maxEntries) + " until " +
           tournamentTime(numberOf(at(info, "tourn_start")) + numberOf(period) * 60'000, "%H:%M") + ")";
}

void GeneralInformationPanel::updateStats(const value& stats) {
    unflatten();
    // A missing level gives an empty text, for example when no next level is sent. The ante is
    // added only if it is above 0.
    const auto level = [&](const char* key) {
        const value& one = at(stats, key);
        if (one.is_null()) return std::string();
        const value& ante = at(one, "ante");
        return levelText(one) + (numberOf(ante) > 0 ? " ante " + shortAmount(ante) : "");
    };
    const value& duration = at(stats, "blind_duration");
    // The last line depends on this: eliminated players once play has begun, before that the
    // number needed to start. A negative number there means that it isn't known.
    const bool hasBegun = config.isRunning() || config.status == "FINISHED";
    write(*statistics,
          {{"Blind Duration:", duration.is_null() ? "N/A" : minutes(duration)},
           {"Current Level:", level("current_blind")},
           {"Next Level:", level("next_blind")},
           {"Players Registered:", textOr(at(stats, "players_registered"), "N/A")},
           hasBegun ? std::pair<std::string, std::string>{"Players Eliminated:",
                                                          textOr(at(stats, "players_eliminated"), "N/A")}
                    : std::pair<std::string, std::string>{"Minimum Players:",
                                                          config.numRequired < 0 ? "N/A"
                                                                                 : std::to_string(config.numRequired)}},
          130);
    // The stacks come from the configuration, not from the record passed in.
    showStacks();
    flatten();
}

void GeneralInformationPanel::showStacks() {
    const double figures[] = {config.maxStack, config.avgStack, config.minStack};
    for (size_t i = 0; i < stacks.size(); ++i) {
        const auto& [caption, figure] = stacks[i];
        if (!config.isRunning()) caption->setVisible(false);
        // While the tournament runs, a figure of 0 or less leaves its column as it was, so the
        // last known stack stays visible.
        if (!config.isRunning() || figures[i] <= 0) continue;
        caption->setVisible(true);
        figure->setText(whole(figures[i]));
    }
}

// ---------------------------------------------------------------- prizes

namespace {

/// The prize of one place. Some prizes combine two currencies.
struct Payout {
    // A copy of the record, since join() may write to it without changing the caller's data.
    value record;
    value amount, secondAmount;
    std::string currency, secondCurrency;

    explicit Payout(const value& record)
        : record(record), amount(at(record, "amount")), currency(textOf(at(record, "currency_type"))) {}

    // Two records form one prize when they name the same single place. Other placement types are
    // never paired.
    bool isPairWith(const Payout& next) const {
        return isSame(at(record, "placement_value"), at(next.record, "placement_value")) &&
               textOf(at(record, "placement_type")) == "PLACE" && textOf(at(next.record, "placement_type")) == "PLACE";
    }
    /// Adds the prize in the second currency. US dollars come first.
    void join(const Payout& next) {
        // Joining 5 USD to a prize of 10 EUR first stores the dollars as the second amount, then
        // swaps them, which leaves 5 USD first and 10 EUR second.
        secondAmount = next.amount;
        secondCurrency = next.currency;
        if (currency == "USD") return;
        std::swap(amount, secondAmount);
        std::swap(currency, secondCurrency);
        // After the swap the leading amount is that of the other record, so the description of its
        // tangible prize has to come along for text() to find it. The record must be an object
        // here, which showPlaces() ensures.
        if (isFlagSet(at(next.record, "tangiblePrize")))
            for (const char* key : {"prize", "tangiblePrize"}) record.as_object()[key] = at(next.record, key);
    }
    bool hasSamePrize(const Payout& other) const {
        return textOf(at(record, "type")) == textOf(at(other.record, "type")) &&
               numberOf(amount) == numberOf(other.amount);
    }
    std::string text() const;
};

// Feeder tournaments and tickets show just the name of the prize. Otherwise a named prize replaces
// the first amount, and a second currency is added after " + ".
std::string Payout::text() const {
    const std::string type = textOf(at(record, "type")), prize = textOf(at(record, "prize"));
    if (type == "TOURNAMENT_FEEDER" || type == "TICKET") return prize;
    // The share is sent as a fraction: 0.25 gives " (25.00%)". It is left out for fixed prizes,
    // and for a named prize without a second currency.
    const double percent = numberOf(at(record, "percent")) * 100;
    char share[32] = "";
    if (percent > 0 && !isFlagSet(at(record, "fixedPrize"))) std::snprintf(share, sizeof share, " (%.2f%%)", percent);
    const std::string first = amountText(amount, currency) + " " + currency;
    if (secondCurrency.empty()) return prize.empty() ? first + share : prize;
    return (prize.empty() ? first : prize) + " + " + amountText(secondAmount, secondCurrency) + " " + secondCurrency +
           share;
}

}  // namespace

void PayoutPanel::build() {
    const auto write = [this](double x, double width) {
        const auto field = add<TextField>(width, 16, "", config.fontsGpu.fontGenericInfo);
        field->setAlign(HorizontalAlign::LEFT);
        field->setAlign(VerticalAlign::TOP);
        // The field grows with its text, and showPlaces() reads the height of the pool field to
        // place the list below it.
        field->setAutoSize(AutoSize::VERTICAL);
        field->moveTo(x, 2);
        field->setTouchable(false);
        return field;
    };
    places = write(2, 150);
    pool = write(142, 150);
}

void PayoutPanel::update(const value& prizes) {
    places->setText("Places Paid: " + textOr(at(prizes, "max_paid_place"), "N/A"));
    const std::string currency = textOf(at(prizes, "currency_type"));
    const value& total = at(prizes, "total_amount");
    std::string sum = currency.empty() || total.is_null() ? "N/A" : amountText(total, currency);
    // Totals by currency replace the single total when they are sent. Amounts in US dollars go
    // without their code, others are followed by it.
    if (const auto* const totals = at(prizes, "total_amount_currency").if_object()) {
        std::vector<std::string> sums;
        for (const auto& [code, amount] : *totals)
            sums.push_back(amountText(amount, code) + (code == "USD" ? "" : " " + std::string(code)));
        sum = boost::join(sums, " + ");
    }
    pool->setText("Prize Pool: " + sum);
    // The pool text must be set before this, because the list's position depends on its height.
    // Without details the old list is just hidden, and the next details replace it.
    if (const auto* const details = at(prizes, "details").if_array())
        showPlaces(*details);
    else if (list)
        list->setVisible(false);
}

void PayoutPanel::showPlaces(const boost::json::array& details) {
    constexpr std::pair<const char*, double> COLUMNS[] = {{"Place", 100}, {"Prize", 180}, {"", 20}};
    std::vector<Payout> payouts;
    bool isJoined = false;
    for (const value& record : details) {
        if (!record.is_object()) continue;
        const Payout next(record);
        // A payout takes at most one partner, as there is room for two currencies. A third record
        // for the same place therefore starts a payout of its own.
        isJoined = !isJoined && !payouts.empty() && payouts.back().isPairWith(next);
        isJoined ? payouts.back().join(next) : payouts.push_back(next);
    }

    // The list is replaced on each update, so the scroll position is read before the old one goes
    // and set again once the new one has its rows and layout.
    const double place = list ? list->listContainer->scrollPosition() : 0;
    if (list) list->removeFromParent(true);
    const double top = std::trunc(pool->y() + pool->height());
    // The list gives up height as the pool text grows. A pool field 16 high puts the top at 18 and
    // keeps the full 96; one 32 high puts it at 34 and leaves 86.
    list = add<GenericList>(lobbyListDescriptor(config, COLUMNS, {300, 96 - std::max(0.0, top - 24)}, false));
    list->setY(top);
    // Neighbouring places with the same prize share a row, written when the run ends. Prizes of
    // 100, 50 and 50 give the rows "1" and "2-3". Places are counted from the order of the
    // payouts, so the records must arrive sorted by place.
    for (size_t first = 0, i = 0; i < payouts.size(); ++i) {
        if (i + 1 < payouts.size() && payouts[i].hasSamePrize(payouts[i + 1])) continue;
        const std::string from = std::to_string(first + 1), to = std::to_string(i + 1);
        list->addRow(list->listRows().size(), {from == to ? from : from + "-" + to, payouts[i].text(), ""});
        first = i + 1;
    }
    list->readjustLayout();
    list->listContainer->setScrollPosition(place);
}

// ---------------------------------------------------------------- blinds

void BlindsPanel::update(const value& levels) {
    // This affects the heading alone. Whether a row shows blinds or stakes is decided for each
    // level by levelText().
    const bool isStud = boost::to_upper_copy(config.gameVO->text("gameName")) == "7 STUD";
    const std::pair<const char*, double> columns[] = {
        {"Level", 50}, {isStud ? "Stakes" : "Blinds", 130}, {"Ante", 50}, {"Time", 50}, {"", 20}};
    if (list) list->removeFromParent(true);
    list = add<GenericList>(lobbyListDescriptor(config, columns, {300, 120}, false));
    // If the levels aren't an array, the new list stays empty but keeps its headings.
    if (const auto* const rows = levels.if_array())
        for (const value& level : *rows) {
            // Rows are numbered from 0, while the level shown starts at "#1". The number is taken
            // from the rows already added, so it follows the order of the records.
            const size_t number = list->listRows().size();
            const value& duration = at(level, "blind_duration");
            list->addRow(number, {"#" + std::to_string(number + 1), levelText(level), shortAmount(at(level, "ante")),
                                  duration.is_null() ? "..." : minutes(duration), ""});
        }
    list->readjustLayout();
}

}  // namespace pokerlobby
