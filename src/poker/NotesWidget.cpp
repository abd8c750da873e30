/*
 * Lets the player write a text and pick a colour for each opponent, and keeps the notes in a map
 * by player name. A click on a list row or a call of showPlayerNotes() leads to choose(), which
 * loads the note into the text field and the selected row. save() reads both back, stores the note
 * and sends it up as events. The list and the palette are popups that share one state, which only
 * toggle() changes. build() must have run before the other methods touch the views.
 */
#include "poker/NotesWidget.h"

#include "poker/PokerFontManagerGpu.h"
#include "widgets/VEXOTextTextEditor.h"

namespace poker {

namespace {

/// In the order of the swatches' pictures.
constexpr int COLOURS[] = {0xFFFFFF, 0xFF0000, 0x0000FF, 0x00FF00};

// Indexes count from 0 and pictures from 1, so index 2 gives a name that ends in 0003.
std::string swatchPicture(size_t colour) { return "Poker_PlayerNote_ColorPicker_000" + std::to_string(colour + 1); }

}  // namespace

// ---------------------------------------------------------------- row

NotesListItem::NotesListItem(const PokerConfig& config) : selectedColor_mc(make<TextureButton>(swatchPicture(0))) {
    const double width = config.layout->widgets.width - config.layout->widgetsTabsWidth;
    add<Quad>(width, WIDGET_LINE_HEIGHT, BLACK);
    // Smaller by 2 and moved by 1, so one unit of the black quad remains as a border on each side.
    add<Quad>(width - 2, WIDGET_LINE_HEIGHT - 2)->moveTo(1, 1);
    const auto area = add<QuadButton>(width, WIDGET_LINE_HEIGHT, 0xCCCCCC);
    area->setScale(1);
    area->button->setAlpha(0.3);
    area->on(BaseAsset::CLICKED, this, [this] { dispatch(CLICKED); });
    name_txt = add<TextField>(width - 36, WIDGET_LINE_HEIGHT, "", config.fontsGpu->fontWidget);
    name_txt->setAlign(HorizontalAlign::LEFT);
    name_txt->setAutoScale(true);
    name_txt->setX(30);
    name_txt->setTouchable(false);
    addChild(selectedColor_mc);
    selectedColor_mc->moveTo(15, 11);
    selectedColor_mc->on(BaseAsset::CLICKED, this, [this] { dispatch(SWATCH_CLICKED); });
}

// The value is stored even if no swatch matches, so colour() can return a colour that the picture
// doesn't show. For 0x0000FF the search stops at index 2, which selects the picture ending in
// 0003.
void NotesListItem::setColour(int colour) {
    value = colour;
    const auto* const known = std::ranges::find(COLOURS, colour);
    if (known != std::end(COLOURS)) selectedColor_mc->setTexture(swatchPicture(size_t(known - COLOURS)));
}

// ---------------------------------------------------------------- note

void NotesWidget::build() {
    const Rectangle& area = config.layout->widgets;
    addWidgetBackground(*this, config);
    addText();
    // Covers the whole stage while a popup is open, so that a click beside the popup closes it. It
    // is added after the text and before the list, the selected row and the palette, which must
    // stay above it to receive clicks.
    blockerBtn = add<QuadButton>(config.stageWidth, config.stageHeight);
    blockerBtn->setScale(1);
    blockerBtn->button->setAlpha(0);
    blockerBtn->on(BaseAsset::CLICKED, this, [this] { toggle(Popup::NONE); });
    addPlayerList();
    noteSelectedPlayer = add<NotesListItem>(config);
    noteSelectedPlayer->moveTo(area.x, area.y);
    noteSelectedPlayer->on(NotesListItem::CLICKED, this, [this] { toggle(Popup::PLAYERS); });
    noteSelectedPlayer->on(NotesListItem::SWATCH_CLICKED, this, [this] {
        if (!selectedPlayerName.empty()) toggle(Popup::COLOURS);
    });
    addPalette();
    addWidgetButton(*this, config, "SAVE", {this, &NotesWidget::save});
    // No popup is open yet, so this only hides the list, the palette and the blocker. All three
    // must exist by now.
    toggle(Popup::NONE);
}

void NotesWidget::addText() {
    constexpr double DEFAULT_TEXT_Y = 23;
    const Rectangle& area = config.layout->widgets;
    txtInput = add<controls::TextInput>();
    txtInput->addStyleName("blank-input");
    txtInput->setEditorFactory([] {
        const auto editor = make<VEXOTextTextEditor>();
        editor->change([](auto& settings) {
            settings.fontFamily = "Arial";
            settings.fontSize = 14;
            settings.color = BLACK;
            settings.multiline = true;
        });
        return editor;
    });
    txtInput->setMaxChars(size_t(config.notesMaxChars));
    txtInput->setSize(area.width, area.height - 25);
    txtInput->moveTo(area.x, area.y + DEFAULT_TEXT_Y);
    // Nothing can be typed until choose() has selected a player, because save() needs a name.
    txtInput->setTouchable(false);
}

/// The list opens upwards.
void NotesWidget::addPlayerList() {
    notePlayerList = add<Sprite>();
    notePlayerList->moveTo(config.layout->widgets.x, config.layout->widgets.y);
    for (size_t i = 0; i < ROWS; ++i) {
        const auto row = rows[i] = notePlayerList->add<NotesListItem>(config);
        // The step is one unit less than the height, so the borders of neighbouring rows overlap
        // instead of doubling.
        row->setY(-(WIDGET_LINE_HEIGHT - 1) * double(i + 1));
        row->selectedColor_mc->setTouchable(false);
        row->setVisible(false);
        // The listener holds a plain pointer. A shared one would make the row own itself and never
        // be freed.
        row->on(NotesListItem::CLICKED, this, [this, row = row.get()] {
            choose(row->name());
            // A row can only be clicked while the list is open, so this closes it.
            toggle(Popup::PLAYERS);
        });
    }
}

void NotesWidget::addPalette() {
    constexpr double WIDTH = 32, HEIGHT = 124, SPACING = 30;
    noteColorPicker = add<Sprite>();
    noteColorPicker->moveTo(config.layout->widgets.x + 15, config.layout->widgets.y - HEIGHT / 2);
    noteColorPicker->add<Quad>(WIDTH, HEIGHT, 0xCCCCCC)->moveTo(-WIDTH / 2, -HEIGHT / 2);
    noteColorPicker->add<Quad>(WIDTH - 4, HEIGHT - 4)->moveTo(2 - WIDTH / 2, 2 - HEIGHT / 2);
    for (size_t i = 0; i < std::size(COLOURS); ++i) {
        const auto option = noteColorPicker->add<TextureButton>(swatchPicture(i));
        option->setScale(1.2, 1.1);
        // Gives 45, 15, -15 and -45, which is symmetric about the palette's origin in its middle.
        option->setY(45 - SPACING * double(i));
        option->on(BaseAsset::CLICKED, this, [this, colour = COLOURS[i]] { chooseColour(colour); });
    }
}

/// Opens a popup, or closes it if it is open. At most one is open.
void NotesWidget::toggle(Popup popup) {
    open = popup == open ? Popup::NONE : popup;
    notePlayerList->setVisible(open == Popup::PLAYERS);
    noteColorPicker->setVisible(open == Popup::COLOURS);
    blockerBtn->setVisible(open != Popup::NONE);
}

// ---------------------------------------------------------------- players with notes

std::optional<PlayerNote> NotesWidget::getPlayerNote(const std::string& name) const {
    const auto note = notesByPlayerName.find(name);
    return note == notesByPlayerName.end() ? std::nullopt : std::optional(note->second);
}

void NotesWidget::setPlayerNames(const std::vector<std::string>& names) {
    for (size_t i = 0; i < ROWS; ++i) {
        rows[i]->setVisible(i < names.size());
        if (i < names.size()) rows[i]->setName(names[i]);
    }
    showColours();
    // Runs over all names, including those beyond the last row, so their seats are marked too.
    for (const std::string& name : names)
        if (const auto note = getPlayerNote(name)) dispatchBubbling(PokerEvent::CHANGE_PLAYER_NOTE, *note);
}

void NotesWidget::showColours() {
    for (const auto& row : rows) {
        const auto note = getPlayerNote(row->name());
        // A stored colour of 0 means that none is set, and is shown like a missing note.
        row->setColour(note && note->colorValue ? note->colorValue : COLOURS[0]);
    }
}

void NotesWidget::updatePlayerNotes(const std::vector<PlayerNote>& notes) {
    for (const PlayerNote& note : notes) notesByPlayerName[note.targetPlayerName] = note;
    showColours();
}

void NotesWidget::removeOldNotes(const std::set<std::string>& present) {
    std::erase_if(notesByPlayerName, [&](const auto& note) { return !present.contains(note.first); });
}

// ---------------------------------------------------------------- selected player

void NotesWidget::showPlayerNotes(const std::string& name) {
    if (std::ranges::any_of(rows, [&](const auto& row) { return row->name() == name; })) choose(name);
}

void NotesWidget::choose(const std::string& name) {
    selectedPlayerName = name;
    // Without a stored note, a blank one with the last palette colour is shown. It enters the map
    // only when save() runs.
    const PlayerNote note = getPlayerNote(name).value_or(PlayerNote{name, lastColour});
    txtInput->setText(note.textValue);
    txtInput->setTouchable(!name.empty());
    noteSelectedPlayer->setName(name);
    noteSelectedPlayer->setColour(note.colorValue);
    // 0 has no swatch, so setColour() would leave the previous player's picture in place.
    if (!note.colorValue) noteSelectedPlayer->selectedColor_mc->setTexture(swatchPicture(0));
}

void NotesWidget::chooseColour(int colour) {
    toggle(Popup::NONE);
    lastColour = colour;
    // Must come before save(), which reads the colour from this row. The text typed so far is
    // saved with it.
    noteSelectedPlayer->setColour(colour);
    save();
}

void NotesWidget::save() {
    if (selectedPlayerName.empty()) return;
    PlayerNote note{selectedPlayerName, noteSelectedPlayer->colour(), txtInput->text()};
    // White without a text counts as no note colour: an empty text with 0xFFFFFF is stored as 0,
    // while the same colour with a text stays 0xFFFFFF.
    if (note.textValue.empty() && note.colorValue == COLOURS[0]) note.colorValue = 0;
    // The server may not send the note back.
    notesByPlayerName[selectedPlayerName] = note;
    showColours();
    dispatchBubbling(PokerEvent::SEND_UPDATE_PLAYER_NOTE, note);
    // The first event becomes a request to the server, the second updates the seats.
    dispatchBubbling(PokerEvent::CHANGE_PLAYER_NOTE, note);
}

}  // namespace poker
