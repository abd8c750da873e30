/*
 * Builds plain coloured shapes as artwork for the widgets, in clips whose parts have names by
 * which they can be looked up. Constructing a Drawings object registers the fonts and the
 * factories for chat, send button, scroll bar and check box, and destroying it purges the asset
 * manager, so it has to live for as long as widgets are being built. The gift shop, slot and goods
 * clips are not registered here; callers pass those static functions on themselves.
 */
#include "tests/pokerclassic/Drawings.h"

#include "platform/controls/TextInput.h"
#include "platform/display/Font.h"
#include "platform/display/RoundedRectangle.h"
#include "poker/PokerFonts.h"
#include "pokerclassic/PokerAssetManager.h"

namespace pokerclassic {

namespace {

constexpr Color PLUM = 0x4A2545, TEAL = 0x2B6F77, BRASS = 0xC9973F, PARCHMENT = 0xF3E3C3, GREY = 0x8A8A8A;

void paint(Sprite& on, const Rectangle& area, Color color) {
    on.add<RoundedRectangle>(area.width, area.height, 4, color)->moveTo(area.x, area.y);
}

// Gives a rectangle centred on the origin: about(20, 74) starts at -10, -37. Clips painted with it
// are placed by their centre.
Rectangle about(double width, double height) { return {-width / 2, -height / 2, width, height}; }

std::shared_ptr<AssetClip> chat() {
    const auto clip = make<AssetClip>();
    paint(*clip, {0, 0, 360, 100}, PLUM);
    paint(*clip, {2, 2, 290, 18}, WHITE);
    paint(*clip, {2, 22, 330, 74}, WHITE);
    const auto input = clip->addPart<controls::TextInput>("input_txt");
    input->addStyleName("blank-input");
    input->setSize(288, 18);
    input->moveTo(4, 2);
    clip->addPart<TextField>("chat_txt", 300, 14, "", "Arial", 12);
    return clip;
}

std::shared_ptr<AssetClip> scrollBar() {
    const auto clip = make<AssetClip>();
    paint(*clip, about(20, 74), 0x6B4566);
    clip->addPart<Quad>("track_mc", 20, 30, GREY);
    const auto handle = clip->addPart<Sprite>("slider_mc");
    paint(*handle, about(20, 10), BRASS);
    // The first element is spelled out as a tuple because the braces after it take their type from
    // it. The arrows are 14 high, so a centre at -29 covers -36 to -22, just inside the bar's top
    // edge at -37.
    for (const auto& [name, y, text] : {std::tuple{"up_mc", -29.0, "+"}, {"down_mc", 29.0, "-"}}) {
        const auto arrow = clip->addPart<AssetClip>(name);
        arrow->setY(y);
        arrow->addFrame("normal")->add<RoundedRectangle>(16, 14, 4, BRASS)->moveTo(-8, -7);
        arrow->add<TextField>(16, 14, text, "Arial", 12)->moveTo(-8, -7);
    }
    return clip;
}

std::shared_ptr<AssetClip> checkBox() {
    const auto clip = make<AssetClip>();
    // A Quad starts at its top left corner, so it is moved by half its size to lie centred like
    // the painted shapes.
    clip->addPart<Quad>("hitzone_mc", 150, 30, PLUM)->moveTo(-75, -15);
    const auto ground = clip->addPart<AssetClip>("main_bg_btn");
    // These frames have no labels and can be told apart by their order alone. The u suffix is
    // needed because the elements of the braced list must all have the type of Color.
    for (const Color color : {GREY, PLUM, BRASS, TEAL, 0x5E3A58u}) paint(*ground->addFrame(), about(150, 30), color);
    paint(*clip->addPart<Sprite>("emptycheck_mc"), about(18, 18), PARCHMENT);
    paint(*clip->addPart<Sprite>("check_mc"), about(10, 10), TEAL);
    return clip;
}

}  // namespace

Drawings::Drawings() {
    // Both faces are drawn with Arial, so text looks the same whichever of them a widget asks for.
    for (const char* face : {PokerFonts::ARIAL_POKER, PokerFonts::HELVETICA_POKER})
        registerFont(face, findFont("Arial"));
    auto& drawings = PokerAssetManager::instance();
    // The entries are functions rather than finished clips, so each call builds a new clip. The
    // send button needs a lambda to supply its size and text.
    drawings[PokerAssetManager::PokerChat] = chat;
    drawings[PokerAssetManager::PokerChatButton] = [] { return button(56, 18, "SEND"); };
    drawings[PokerAssetManager::PokerScrollBar] = scrollBar;
    drawings[PokerAssetManager::PokerOneLineCheckButton] = checkBox;
}

Drawings::~Drawings() { PokerAssetManager::purge(); }

std::shared_ptr<AssetClip> Drawings::button(double width, double height, const std::string& text) {
    const auto clip = make<AssetClip>();
    // The order matters as well as the labels: ClassicKit checks frames by number, from 1 for
    // normal to 5 for disabled. The third frame has no label and is the one shown some time after
    // the pointer has moved over the button.
    for (const auto& [label, color] :
         {std::pair{"normal", TEAL}, {"over", 0x3C8F99u}, {"", 0x4FB0BBu}, {"hit", BRASS}, {"disabled", GREY}})
        paint(*clip->addFrame(label), about(width, height), color);
    clip->addPart<TextField>("label_txt", width, height, text, "Arial", 12, WHITE)->moveTo(-width / 2, -height / 2);
    clip->addPart<Quad>("hitzone_mc", width, height)->moveTo(-width / 2, -height / 2);
    return clip;
}

std::shared_ptr<AssetClip> Drawings::giftShop() {
    const auto clip = make<AssetClip>();
    paint(*clip, {0, 0, 680, 420}, PLUM);
    paint(*clip, {12, 96, 656, 170}, PARCHMENT);
    clip->add<TextField>(400, 40, "GIFT SHOP", "Arial", 24, WHITE)->moveTo(140, 20);
    clip->addPart<TextField>("selectedName_txt", 400, 30, "", "Arial", 18, WHITE)->moveTo(140, 280);
    // Unlike button(), this draws from the top left corner, so the x and y of a place are the
    // corner of the button within the dialog.
    const auto addButton = [&](const char* name, const Rectangle& place, const char* text) {
        const auto drawn = clip->addPart<AssetClip>(name);
        drawn->addFrame("normal")->add<RoundedRectangle>(place.width, place.height, 6, TEAL);
        drawn->addFrame("disabled")->add<RoundedRectangle>(place.width, place.height, 6, GREY);
        drawn->addPart<TextField>("label_txt", place.width, place.height, text, "Arial", 14, WHITE);
        drawn->moveTo(place.x, place.y);
    };
    addButton("btnClose", {640, 10, 30, 30}, "X");
    addButton("btnArrowLeft", {14, 150, 26, 50}, "<");
    addButton("btnArrowRight", {640, 150, 26, 50}, ">");
    addButton("btnBuyGift", {500, 340, 150, 50}, "BUY GIFT");
    return clip;
}

std::shared_ptr<AssetClip> Drawings::slot() {
    const auto clip = make<AssetClip>();
    paint(*clip->addFrame("out"), {0, 0, 140, 140}, WHITE);
    paint(*clip->addFrame("over"), {0, 0, 140, 140}, 0xFFF7D8);
    const auto pictures = clip->addPart<AssetClip>("imageHolder");
    // Centres the 50 wide pictures in the 140 wide slot: 45 + 50 + 45.
    pictures->moveTo(45, 45);
    // Each step shifts the colour so that the gifts can be told apart: frame 1 is 0x648955. From
    // frame 5 on the sum can exceed 24 bits, 0x10CF629 there, and the mask cuts it to 0x0CF629.
    for (int frame = 0; frame < 60; ++frame)
        paint(*pictures->addFrame(), {0, 0, 50, 50}, Color(0x3A6E20 + frame * 0x2A1B35) & 0xFFFFFF);
    clip->addPart<TextField>("itemName", 136, 20, "", "Arial", 13)->moveTo(2, 6);
    clip->addPart<TextField>("itemPrice", 136, 20, "", "Arial", 13)->moveTo(2, 114);
    const auto mark = clip->addPart<Sprite>("selected");
    paint(*mark, {0, 134, 140, 6}, BRASS);
    return clip;
}

// Builds a whole slot and keeps just its pictures, so the frames match those shown in the slots.
std::shared_ptr<AssetClip> Drawings::goods() { return slot()->part<AssetClip>("imageHolder"); }

}  // namespace pokerclassic
