#include "localserver/tables/PickGames.h"

namespace localserver {

using boost::json::array;
using boost::json::object;

namespace {

/// A random prize in whole chips, on average `tenths` / 10 times the bet.
int64_t prize(std::random_device& chance, Chips bet, int tenths) {
    const double part = std::uniform_real_distribution(0.5, 1.5)(chance);
    return std::max<int64_t>(1, std::llround(double(bet) / 100 * tenths / 10 * part));
}

/// A level with the given number of prizes and one other symbol, shuffled.
std::vector<std::string> level(std::random_device& chance, Chips bet, int prizes, int tenths, const char* other) {
    std::vector<std::string> symbols{other};
    for (int i = 0; i < prizes; ++i) symbols.push_back(std::to_string(prize(chance, bet, tenths)));
    std::ranges::shuffle(symbols, chance);
    return symbols;
}

object written(const std::vector<std::vector<std::string>>& levels) {
    array list;
    for (const auto& symbols : levels) {
        array values;
        for (const std::string& symbol : symbols) values.push_back(object{{"value", symbol}});
        list.push_back(object{{"symbols", std::move(values)}});
    }
    return {{"levels", std::move(list)}};
}

Chips chips(const std::string& symbol) { return Chips(std::atoll(symbol.c_str())) * 100; }

}  // namespace

PickGame brightmarch(std::random_device& chance, Chips bet) {
    constexpr const char* WAY_UP = "NEXT_LEVEL_REVEAL_CURR";
    PickGame game{.name = "RevealBonus_Brightmarch"};
    std::vector<std::vector<std::string>> levels;
    bool isOn = true;
    for (int number = 0; number < 4; ++number) {
        levels.push_back(level(chance, bet, 4 - number, 2 << number, WAY_UP));
        if (!isOn) continue;
        // The way up also reveals all other prizes of its level. If it is the last symbol, the player has already found
        // all other prizes.
        for (const std::string& symbol : levels.back()) game.total += chips(symbol);
        isOn = levels.back().back() != WAY_UP;
    }
    levels.push_back({std::to_string(prize(chance, bet, 70))});
    if (isOn) game.total += chips(levels.back().front());
    game.script = written(levels);
    return game;
}

PickGame cinderpath(std::random_device& chance, Chips bet) {
    constexpr const char* STOP = "STOP";
    PickGame game{.name = "RevealBonus_Heltrove"};
    std::vector<std::vector<std::string>> levels;
    bool isOn = true;
    for (int number = 0; number < 4; ++number) {
        levels.push_back(level(chance, bet, 4, 6 << number, STOP));
        // The first pick always wins something.
        if (number == 0 && levels.back().front() == STOP) std::swap(levels.back().front(), levels.back().back());
        isOn = isOn && levels.back().front() != STOP;
        if (isOn) game.total += chips(levels.back().front());
    }
    game.script = written(levels);
    return game;
}

}  // namespace localserver
