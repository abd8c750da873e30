/*
 * Builds typical screens on one shared display and times their frames. A benchmark gets an empty
 * sprite from openStage, fills it, and gives compare a function that is called before each pass of
 * the Loop. compare times that function together with the pass, then records the scene's triangles
 * in a DrawList outside the timed spans, and times how long SDL takes to draw them. The screens
 * that need real pictures load them with loadPictures, which runs the Loop until they are there.
 */
#include <benchmark/benchmark.h>

#include "bench/ThreadTime.h"
#include "platform/controls/ScrollContainer.h"
#include "platform/device/Application.h"
#include "platform/display/Display.h"
#include "platform/display/Font.h"
#include "platform/display/Image.h"
#include "platform/display/Painter.h"
#include "platform/display/TextField.h"
#include "poker/PokerController.h"
#include "poker/PokerMessageHandlerJSON.h"
#include "progress/DailyWheelSegment.h"
#include "widgets/GlobalAssets.h"

// Measures the rendering of the screens that players see most, and compares it with the time that SDL alone needs to
// draw the same triangles in the same batches.

namespace platform {

namespace {

constexpr double WIDTH = 1136, HEIGHT = 640;

// Setting the highest bit keeps every byte between 128 and 255, so no pixel is fully transparent,
// whichever byte holds the alpha. Byte 3 becomes 21 | 128 = 149.
TexturePtr picture(int width, int height) {
    Picture picture{width, height, std::vector<uint8_t>(size_t(width * height) * 4)};
    for (size_t i = 0; i < picture.pixels.size(); ++i) picture.pixels[i] = uint8_t(i * 7 | 128);
    return Texture::fromPicture(std::move(picture));
}

std::shared_ptr<Sprite> openStage() {
    // The initializer runs once per process, so the display is opened by the first benchmark and
    // reused by the later ones.
    static const bool isOpen = [] {
        Display::instance().open<Sprite>(WIDTH, HEIGHT, {0, 0, WIDTH, HEIGHT});
        Loop::instance().pass();
        return true;
    }();
    (void)isOpen;
    // The previous benchmark's scene is removed, or it would be drawn and measured too. The new
    // sprite also starts without the position that an earlier benchmark gave to its own.
    Display::instance().root()->removeChildren(true);
    return Display::instance().root()->add<Sprite>();
}

std::shared_ptr<TextField> addText(Sprite& to, double x, double y, const std::string& text) {
    const auto field = to.add<TextField>(120, 24, text, "", 16, WHITE);
    field->moveTo(x, y);
    return field;
}

/// Measures a frame in which `change` modifies the scene, and then the drawing of its triangles with SDL alone.
void compare(benchmark::State& state, const std::function<void(int frame)>& change) {
    // The renderer belongs to the first window, so openStage must have run before.
    SDL_Renderer* renderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
    Display& display = Display::instance();
    double ours = 0, sdl = 0;
    int frame = 0;
    for (auto _ : state) {
        const double start = seconds();
        // Frames count from 1 in each call of compare, so `change` never gets 0.
        change(++frame);
        Loop::instance().pass();
        ours += seconds() - start;

        // The scene is rendered a second time, into a list instead of the screen. This happens
        // after `ours` is added up and before `drawn` is read, so it counts for neither side.
        DrawList triangles;
        Painter painter(triangles, {});
        display.root()->render(painter);
        const double drawn = seconds();
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        triangles.submitTo(renderer);
        SDL_RenderPresent(renderer);
        sdl += seconds() - drawn;
        // Overwritten in each iteration, so the report shows the batches of the last frame.
        state.counters["batches"] = double(triangles.batchCount());
    }
    // The sums are in seconds: 0.6 over 200 iterations gives 3 ms. The ratio below needs no
    // division by the iterations, because both sums cover the same frames.
    state.counters["ours_ms"] = ours / double(state.iterations()) * 1e3;
    state.counters["sdl_ms"] = sdl / double(state.iterations()) * 1e3;
    state.counters["ours/sdl"] = ours / sdl;
}

/// The poker table, with the message handler through which the benchmark controls it.
struct PokerRoom : poker::TovraVozudi_Poker_Client {
    PokerRoom() {
        gameDescriptor.game_width = 1024;
        gameDescriptor.game_height = 600;
        gameDescriptor.numSeats = 9;
        gameDescriptor.gameTypeID = poker::PokerConstants::GAME_HOLDEM;
        gameDescriptor.chipType = "PLAY";
        loadSkin();
        startGame();
        poker->initMessageHandler(*handler);
    }
    // Although declared below the constructor, the handler is created before the constructor's
    // body runs, so it exists when it is passed to initMessageHandler.
    const std::shared_ptr<poker::PokerMessageHandlerJSON> handler = make<poker::PokerMessageHandlerJSON>(config);
};

/// Loads pictures and fonts to the place where widgets look for them.
AssetManager& loadPictures(const char* folder) {
    const auto packaged = Application::instance().packagedFolder();
    registerOutlineFonts(packaged / "fonts");
    widgets::GlobalAssets::setAssets(make<AssetManager>());
    AssetManager& assets = *widgets::GlobalAssets::assets();
    assets.enqueue(packaged / folder);
    static Owner loader;
    bool isLoaded = false;
    // The callback refers to a local variable, so the function must not return before loading has
    // ended. The passes below let the loading go on, and the wait ends when a share of exactly 1
    // is reported.
    assets.loadQueue(&loader, [&](double share) { isLoaded = share == 1; });
    while (!isLoaded) Loop::instance().pass();
    return assets;
}

/// Nine players with cards and bets. The time of a turn runs out, and amounts change.
void pokerTable(benchmark::State& state) {
    using poker::PokerEvent;
    const auto stage = openStage();
    loadPictures("games/poker/textures");
    const auto room = stage->add<PokerRoom>();
    poker::PokerMessageHandlerJSON& handler = *room->handler;
    // The amount is passed on as a hundred times the units: chips(5'000) holds 500000. The
    // currency is the same as the chipType of the room.
    const auto chips = [](double units) { return core::ChipType(units * 100, "PLAY"); };
    for (int seat = 0; seat < 9; ++seat) {
        handler.dispatch(PokerEvent::SET_PLAYER_STATUS, {.seat = seat,
                                                         .name = "Player " + std::to_string(seat),
                                                         .seatBalance = chips(5'000),
                                                         .lastAmount = chips(1'275 + seat),
                                                         .avatarID = seat * 9});
        handler.dispatch(PokerEvent::UPDATE_PLAYER_CARDS, {seat, {-1, -1}});
    }
    handler.dispatch(PokerEvent::SHOW_COMMUNITY_CARDS, {3, 17, 30, 44, 51});
    handler.dispatch(PokerEvent::HIGHLIGHT_CURRENT_PLAYER, 4);
    // Even if this were counted in milliseconds, a million would last over 16 minutes, so the
    // countdown outlasts the measurement. The seat is the one highlighted above.
    handler.dispatch(PokerEvent::SET_PLAYER_ACTION_TIMEOUT, {4, 1e6});
    compare(state, [&](int frame) {
        // The balances change seat by seat: frame 10 gives seat 1 a balance of 10 units. The pot
        // gets a new amount in every frame, so its text can't stay the same.
        handler.dispatch(PokerEvent::UPDATE_SEAT_BALANCE, {frame % 9, chips(frame)});
        handler.dispatch(PokerEvent::UPDATE_TOTAL_POT, chips(frame));
    });
}
BENCHMARK(pokerTable)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Sixty buttons with a picture and a text in a scrolling lobby.
void scrollingLobby(benchmark::State& state) {
    const auto lobby = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    for (int i = 0; i < 60; ++i) {
        const auto button = lobby->add<Sprite>();
        // Integer division fills columns of three from top to bottom. Button 7 is in column 2 and
        // row 1, at 400, 260.
        button->moveTo(i / 3 * 200, 90 + i % 3 * 170);
        button->add<Image>(Texture::region(atlas, {i % 5 * 180.0, i / 5 % 5 * 180.0, 180, 150}));
        addText(*button, 30, 120, "Game " + std::to_string(i));
    }
    // The lobby moves by 7 units per frame and starts again after 400 frames. The last column
    // begins at 3800, so buttons still fill the stage's width of 1136 at the far end, near 2800.
    compare(state, [&](int frame) { lobby->setX(-(frame * 7 % 2800)); });
}
BENCHMARK(scrollingLobby)->Unit(benchmark::kMillisecond)->MinTime(2);

/// A rotating wheel with its ball, and two chips on each of 161 zones. One chip changes in each frame.
void rouletteTable(benchmark::State& state) {
    const auto game = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    const auto part = [&](double x, double y, double width, double height) {
        return Texture::region(atlas, {x, y, width, height});
    };
    // The background has a texture of its own, while the wheel, the table and the chips are
    // regions of one atlas.
    game->add<Image>(picture(1136, 640));
    std::vector<std::shared_ptr<Image>> turning;
    for (int layer = 0; layer < 4; ++layer) {
        turning.push_back(game->add<Image>(part(0, 0, 410, 410)));
        // With the pivot in the middle, the layers turn around the common point 328, 330 instead
        // of their corners.
        turning.back()->centerPivot();
        turning.back()->moveTo(328, 330);
    }
    const auto table = game->add<Sprite>();
    table->moveTo(575, 160);
    table->add<Image>(part(410, 0, 604, 276));
    std::vector<std::shared_ptr<Image>> chips;
    for (int zone = 0; zone < 161; ++zone) {
        const auto stack = table->add<Sprite>();
        // Thirteen zones form a row. Zone 160 is in column 4 of row 12, at 180, 240.
        stack->moveTo(zone % 13 * 45, zone / 13 * 20);
        for (int chip = 0; chip < 2; ++chip) {
            chips.push_back(stack->add<Image>(part(410, 300 + chip * 60, 62, 60)));
            chips.back()->setY(-6 * chip);
        }
    }
    compare(state, [&](int frame) {
        // Layer 0 stands still, and the others turn at different speeds: layer 3 advances by 0.06
        // radians per frame, three times as much as layer 1.
        for (size_t i = 1; i < turning.size(); ++i) turning[i]->setRotation(frame * 0.02 * double(i));
        chips[size_t(frame) % chips.size()]->setY(-6 * (frame % 2));
    });
}
BENCHMARK(rouletteTable)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Forty rewards in a scrolling list, each with a picture, a name and a price.
void scrollingRewards(benchmark::State& state) {
    const auto strip = openStage()->add<controls::ScrollContainer>(controls::ScrollContainer::Axis::HORIZONTAL);
    strip->setSize(910, 380);
    strip->setCulling(true);
    const TexturePtr card = picture(225, 370), rewards = picture(1480, 276);
    for (int i = 0; i < 40; ++i) {
        const auto reward = strip->page().add<Sprite>();
        // The cards are 225 wide, which leaves a gap of 3. The last one begins at 39 * 228 = 8892
        // and ends at 9117.
        reward->setX(i * 228);
        reward->add<Image>(card);
        reward->add<Image>(Texture::region(rewards, {i % 5 * 296.0, 0, 296, 276}))->setSize(216, 212);
        addText(*reward, 50, 14, "Reward " + std::to_string(i));
        addText(*reward, 50, 320, std::to_string(i * 150));
    }
    strip->validate();
    // The position returns to 0 before it reaches 8000. The view then ends below 8910, which is
    // still within the last card, so the list never shows an empty end. At most five cards are in
    // view at a time.
    compare(state, [&](int frame) { strip->setScrollPosition(frame * 7 % 8000); });
}
BENCHMARK(scrollingRewards)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Forty stacks of chips on the felt, and two moving dice.
void crapsFelt(benchmark::State& state) {
    const auto felt = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    felt->add<Image>(picture(1136, 640));
    felt->add<Image>(picture(1136, 475))->setY(65);
    for (int pile = 0; pile < 40; ++pile) {
        const auto stack = felt->add<Sprite>();
        // Eight piles form a row, so the forty piles fill five rows. Pile 39 is at 720, 440.
        stack->moveTo(300 + pile % 8 * 60, 120 + pile / 8 * 80);
        for (int chip = 0; chip < 6; ++chip)
            stack->add<Image>(Texture::region(atlas, {(pile + chip) % 9 * 44.0, 0, 42, 34}))->setY(-6 * chip);
    }
    std::array<std::shared_ptr<Image>, 2> dice;
    // Added after the felt and the piles, so that the dice are drawn on top of them.
    for (auto& die : dice) die = felt->add<Image>(Texture::region(atlas, {0, 60, 54, 54}));
    compare(state, [&](int frame) {
        for (size_t i = 0; i < dice.size(); ++i) {
            // The dice take another region of the same atlas in each frame and repeat after 14.
            // The last region starts at 13 * 56 = 728 and ends at 782, inside the atlas.
            dice[i]->setTexture(Texture::region(atlas, {frame % 14 * 56.0, 60, 54, 54}));
            // The remainder applies to frame * 9, so the dice move left from 1000 to 109 and jump
            // back after 100 frames.
            dice[i]->moveTo(1000 - frame * 9 % 900, 120 + 50 * double(i));
        }
    });
}
BENCHMARK(crapsFelt)->Unit(benchmark::kMillisecond)->MinTime(2);

/// The rotating daily wheel with its ten values, in front of its background.
void dailyWheel(benchmark::State& state) {
    const auto stage = openStage();
    const AssetManager& assets = loadPictures("lobby/daily");
    const auto add = [&](Sprite& to, const char* picture) {
        const auto image = to.add<Image>(assets.texture(picture));
        image->centerPivot();
        return image;
    };
    // The origin is now the middle of the stage. The pictures have centered pivots and therefore
    // need no positions of their own.
    stage->moveTo(WIDTH / 2, HEIGHT / 2);
    add(*stage, "DailyWheel_Background");
    const auto wheel = stage->add<Sprite>();
    add(*wheel, "DailyWheel_Wheel");
    // The segments are a tenth of a full turn apart, 36 degrees. Field 3 shows 3750 and is turned
    // by -108 degrees.
    for (int field = 0; field < 10; ++field)
        wheel->add<progress::DailyWheelSegment>(std::to_string(field * 1250))->setRotation(-field * M_PI / 5);
    // These belong to the stage and not to the wheel, so they don't rotate, and they are added
    // last to lie above it.
    for (const char* picture : {"DailyWheel_Overlay", "DailyWheel_Pointer", "DailyWheel_ButtonSpin"})
        add(*stage, picture);
    compare(state, [&](int frame) { wheel->setRotation(frame * 0.19); });
}
BENCHMARK(dailyWheel)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Three rings with 72 cells in total. One ring rotates at a time.
void turningWheel(benchmark::State& state) {
    constexpr std::tuple<int, double> RINGS[] = {{36, 173}, {24, 122}, {12, 68}};
    const auto wheel = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    wheel->moveTo(WIDTH / 2, HEIGHT / 2);
    std::vector<std::shared_ptr<Sprite>> rings;
    for (const auto& [cells, radius] : RINGS) {
        rings.push_back(wheel->add<Sprite>());
        for (int cell = 0; cell < cells; ++cell) {
            // The angle starts at the top and grows clockwise. Cell 9 of the 36 has a quarter
            // turn, which places it at 173, 0, to the right of the center.
            const double angle = cell * 2 * M_PI / cells;
            // The radius also serves as the row in the atlas. The rows begin at 68, 122 and 173
            // and are 50 high, so the rings share no part of it.
            const auto image = rings.back()->add<Image>(Texture::region(atlas, {cell % 8 * 50.0, radius, 46, 50}));
            image->centerPivot();
            image->moveTo(radius * std::sin(angle), -radius * std::cos(angle));
            image->setRotation(angle);
        }
    }
    // Integer division gives each ring a hundred frames: frame 250 turns ring 2, and frame 300
    // turns ring 0 again.
    compare(state, [&](int frame) { rings[size_t(frame / 100 % 3)]->setRotation(frame * 0.02); });
}
BENCHMARK(turningWheel)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Fifteen animated symbols.
void winningSymbols(benchmark::State& state) {
    const auto reels = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    Textures looks;
    for (int look = 0; look < 24; ++look)
        looks.push_back(Texture::region(atlas, {look % 7 * 140.0, look / 7 * 120.0, 138, 118}));
    std::vector<std::shared_ptr<Image>> cells;
    for (int cell = 0; cell < 15; ++cell) {
        cells.push_back(reels->add<Image>(looks.front()));
        cells.back()->moveTo(227 + cell % 5 * 142, 138 + cell / 5 * 121);
    }
    compare(state, [&](int frame) {
        // Each cell is one look ahead of the cell before it. With 15 cells and 24 looks, no two
        // cells show the same look in a frame. In frame 20, cell 5 shows look 25 % 24 = 1.
        for (size_t i = 0; i < cells.size(); ++i) cells[i]->setTexture(looks[(size_t(frame) + i) % looks.size()]);
    });
}
BENCHMARK(winningSymbols)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Six hands of cards with their stakes at three seats. All hands but one are dimmed, and a card is moving.
void blackjackTable(benchmark::State& state) {
    const auto game = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    const auto part = [&](double x, double y, double width, double height) {
        return Texture::region(atlas, {x, y, width, height});
    };
    game->add<Image>(picture(1136, 640));
    for (int hand = 0; hand < 6; ++hand) {
        const auto cards = game->add<Sprite>();
        // Two hands share a seat, the second 65 units higher. Hand 5 is at 840, 205.
        cards->moveTo(160 + hand / 2 * 340, 270 - hand % 2 * 65);
        for (int card = 0; card < 5; ++card) {
            const auto picture = cards->add<Image>(part(card * 100, hand * 130, 92, 128));
            picture->moveTo(card * 34, 0);
            picture->setRotation(card * 0.05);
        }
        // The filter is set on the sprite that holds the five cards. The text and the chips are
        // added to the game instead, so they aren't dimmed with them.
        if (hand > 0) cards->setFilter(Filter{.brightness = -0.4});
        addText(*game, cards->x() + 140, cards->y(), std::to_string(hand + 12));
        for (int chip = 0; chip < 25; ++chip)
            game->add<Image>(part(600, chip * 30, 34, 28))->moveTo(cards->x() + hand % 2 * 120, 450 - 5 * chip);
    }
    const auto flying = game->add<Image>(part(0, 0, 92, 128));
    // The card flies from 926, 55 to 454, 291 in 60 frames and then starts again.
    compare(state, [&](int frame) { flying->moveTo(926 - frame % 60 * 8, 55 + frame % 60 * 4); });
}
BENCHMARK(blackjackTable)->Unit(benchmark::kMillisecond)->MinTime(2);

/// Five cards that turn over, below a pay table with eleven rows.
void turningCards(benchmark::State& state) {
    const auto machine = openStage();
    const TexturePtr atlas = picture(1024, 1024);
    machine->add<Image>(picture(1136, 640));
    for (int row = 0; row < 11; ++row)
        for (int column = 0; column < 6; ++column) addText(*machine, 30 + column * 160, 96 + row * 18, "1000");
    std::vector<std::shared_ptr<Image>> cards;
    for (int card = 0; card < 5; ++card) {
        cards.push_back(machine->add<Image>(Texture::region(atlas, {card * 140.0, 0, 130, 182})));
        // The card has to narrow towards its middle, so the pivot is centered before the scaling
        // starts.
        cards.back()->centerPivot();
        cards.back()->moveTo(227 + card * 170, 436);
    }
    compare(state, [&](int frame) {
        // The cosine's absolute value shrinks and widens a card about every 24 frames, and each
        // card is four frames ahead of its left neighbor. The added 0.01 keeps the scale above
        // zero.
        for (size_t i = 0; i < cards.size(); ++i)
            cards[i]->setScaleX(std::abs(std::cos((frame + int(i) * 4) * 0.13)) + 0.01);
    });
}
BENCHMARK(turningCards)->Unit(benchmark::kMillisecond)->MinTime(2);

}  // namespace

}  // namespace platform
