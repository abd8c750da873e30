#pragma once

#include "platform/controls/TextInput.h"
#include "poker/PokerEvent.h"
#include "poker/WidgetParts.h"
#include "widgets/QuadButton.h"
#include "widgets/TextureButton.h"

namespace poker {

/// A row with a player's name and the colour of the note.
class NotesListItem : public Sprite {
public:
    static constexpr EventType<> CLICKED{"CLICKED"};
    static constexpr EventType<> SWATCH_CLICKED{"SWATCH_CLICKED"};

    explicit NotesListItem(const PokerConfig& config);

    const std::string& name() const { return name_txt->text(); }
    void setName(const std::string& name) { name_txt->setText(name); }
    int colour() const { return value; }
    /// If no swatch has this colour, the picture stays unchanged.
    void setColour(int colour);

    const std::shared_ptr<TextureButton> selectedColor_mc;

private:
    int value = 0;
    std::shared_ptr<TextField> name_txt;
};

/// The player's private notes about other players. Each has a text and a colour.
class NotesWidget : public Sprite {
public:
    explicit NotesWidget(PokerConfig& config) : config(config) {}

    /// Sets the players at the table, and marks the seats of those with a note.
    void setPlayerNames(const std::vector<std::string>& names);
    void updatePlayerNotes(const std::vector<PlayerNote>& notes);
    void deletePlayerNotes(const std::string& name) { notesByPlayerName.erase(name); }
    std::optional<PlayerNote> getPlayerNote(const std::string& name) const;
    void showPlayerNotes(const std::string& name);
    void removeOldNotes(const std::set<std::string>& present);

protected:
    void build() override;

private:
    /// The popup that is open over the note.
    enum class Popup { NONE, PLAYERS, COLOURS };

    void addText();
    void addPlayerList();
    void addPalette();
    /// Shows the colour of each player's note in the list, or white without a note.
    void showColours();
    void toggle(Popup popup);
    void choose(const std::string& name);
    void chooseColour(int colour);
    void save();

    static constexpr size_t ROWS = 9;

    PokerConfig& config;
    std::map<std::string, PlayerNote> notesByPlayerName;
    std::string selectedPlayerName;
    /// The last colour that was selected in the palette. New notes start with it.
    int lastColour = 0;
    Popup open = Popup::NONE;

    std::shared_ptr<controls::TextInput> txtInput;
    std::shared_ptr<QuadButton> blockerBtn;
    std::shared_ptr<Sprite> notePlayerList, noteColorPicker;
    std::array<std::shared_ptr<NotesListItem>, ROWS> rows;
    std::shared_ptr<NotesListItem> noteSelectedPlayer;
};

}  // namespace poker
