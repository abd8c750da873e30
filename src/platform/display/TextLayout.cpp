/*
 * Splits a text into lines by measuring the growing line with the font. The text is consumed from
 * the front as words, spaces and line breaks. A word goes on the current line if it fits, else on
 * a new one, and is spelled letter by letter if even an empty line is too narrow.
 */
#include "platform/display/TextLayout.h"

namespace platform {

namespace {

/// Distributes words to lines.
class Breaker {
public:
    Breaker(const TextLook& look, std::optional<double> limit) : look(look), limit(limit) {}

    std::vector<TextLine> breakUp(std::string_view text) {
        while (!text.empty()) {
            const size_t letters = std::min(text.find_first_of(" \n"), text.size());
            if (letters > 0)
                appendWord(text.substr(0, letters));
            else if (text.front() == '\n')
                endLine();
            else
                line.text += ' ';
            // A space or line break has zero letters before it but must still be consumed, or the
            // loop would not end.
            text.remove_prefix(std::max<size_t>(letters, 1));
        }
        // Even an empty text yields one line, and a final line break yields an empty last line.
        endLine();
        return std::move(lines);
    }

private:
    void appendWord(std::string_view word) {
        if (appendIfFits(word)) return;
        wrap();
        if (!appendIfFits(word)) spell(word);
    }

    void spell(std::string_view word) {
        while (!word.empty()) {
            const std::string_view before = word;
            takeLetter(word);
            // What takeLetter removed from the front is the letter, which may have several bytes.
            const std::string_view letter = before.substr(0, before.size() - word.size());
            if (appendIfFits(letter)) continue;
            line.breaksWord = true;
            wrap();
            // Added without a check: a letter wider than the limit gets its own line, so the loop
            // advances.
            line.text += letter;
        }
    }

    bool appendIfFits(std::string_view piece) {
        // Text that was measured to fit exactly must still fit.
        constexpr double TOLERANCE = 0.01;
        const size_t before = line.text.size();
        line.text += piece;
        if (!limit || width() <= *limit + TOLERANCE) return true;
        line.text.resize(before);
        return false;
    }

    /// Starts a new line. Removes spaces at the end, which would shift centred text.
    void wrap() {
        // If there are only spaces, npos + 1 is 0 and everything is erased. No line is then added.
        line.text.erase(line.text.find_last_not_of(' ') + 1);
        if (!line.text.empty()) endLine();
        // Also clears breaksWord if no line was added.
        line = {};
    }

    void endLine() {
        line.width = width();
        lines.push_back(std::exchange(line, {}));
    }

    double width() const { return look.font->width(line.text, look.size, look.isBold); }

    const TextLook& look;
    const std::optional<double> limit;
    std::vector<TextLine> lines;
    TextLine line;
};

}  // namespace

std::vector<TextLine> breakLines(std::string_view text, const TextLook& look, std::optional<double> width) {
    return Breaker(look, width).breakUp(text);
}

}  // namespace platform
