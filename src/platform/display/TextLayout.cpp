#include "platform/display/TextLayout.h"

#include <charconv>

namespace platform {

namespace {

constexpr std::pair<std::string_view, char> ENTITIES[] = {
    {"&amp;", '&'}, {"&lt;", '<'}, {"&gt;", '>'}, {"&quot;", '"'}, {"&apos;", '\''}};

std::optional<Color> colorIn(std::string_view tag) {
    const size_t hash = tag.find('#');
    if (hash == std::string_view::npos) return std::nullopt;
    Color color = 0;
    const char* digits = tag.data() + hash + 1;
    const auto read = std::from_chars(digits, tag.data() + tag.size(), color, 16);
    return read.ptr - digits == 6 ? std::optional(color) : std::nullopt;
}

/// Styles as the tags open and close them.
class Markup {
public:
    std::vector<TextRun> read(std::string_view text) {
        while (!text.empty()) {
            if (text.front() == '<' && takeTag(text)) continue;
            if (text.front() == '&' && takeEntity(text)) continue;
            letters += text.front();
            text.remove_prefix(1);
        }
        endRun();
        return std::move(runs);
    }

private:
    bool takeTag(std::string_view& text) {
        const size_t end = text.find('>');
        if (end == std::string_view::npos) return false;
        const std::string_view tag = text.substr(1, end - 1);
        if (!apply(tag)) return false;
        text.remove_prefix(end + 1);
        return true;
    }

    bool apply(std::string_view tag) {
        if (tag == "br" || tag == "br/" || tag == "br /") {
            letters += '\n';
            return true;
        }
        if (tag == "b" || tag == "/b") {
            endRun();
            bold += tag == "b" ? 1 : -1;
        } else if (tag == "u" || tag == "/u") {
            endRun();
            underlined += tag == "u" ? 1 : -1;
        } else if (tag == "/font") {
            endRun();
            if (!colors.empty()) colors.pop_back();
        } else if (tag.starts_with("font ")) {
            endRun();
            colors.push_back(colorIn(tag));
        } else {
            return false;
        }
        return true;
    }

    bool takeEntity(std::string_view& text) {
        for (const auto& [name, letter] : ENTITIES) {
            if (!text.starts_with(name)) continue;
            letters += letter;
            text.remove_prefix(name.size());
            return true;
        }
        return false;
    }

    void endRun() {
        if (letters.empty()) return;
        runs.push_back(
            {std::exchange(letters, {}), colors.empty() ? std::nullopt : colors.back(), bold > 0, underlined > 0});
    }

    std::vector<TextRun> runs;
    std::string letters;
    std::vector<std::optional<Color>> colors;
    int bold = 0, underlined = 0;
};

/// Puts words on lines.
class Breaker {
public:
    Breaker(const Font& font, double size, std::optional<double> limit) : font(font), size(size), limit(limit) {}

    std::vector<TextLine> breakUp(const std::vector<TextRun>& runs) {
        for (const TextRun& run : runs) {
            std::string_view rest = run.text;
            while (!rest.empty()) takeWord(run, rest);
        }
        endLine();
        return std::move(lines);
    }

private:
    double widthOf(std::string_view text, bool bold) const { return font.width(text, size, bold); }

    /// A word is what stands before the next blank, with the blanks after it.
    void takeWord(const TextRun& style, std::string_view& rest) {
        if (rest.front() == '\n' || rest.front() == '\r') {
            rest.remove_prefix(rest.starts_with("\r\n") ? 2 : 1);
            endLine();
            return;
        }
        const size_t letters = std::min(rest.find_first_of(" \r\n"), rest.size());
        const size_t end = std::min(rest.find_first_not_of(' ', letters), rest.size());
        const std::string_view word = rest.substr(0, letters), withBlanks = rest.substr(0, end);

        if (limit && line.width + widthOf(word, style.isBold) > *limit) {
            if (line.width > 0) {
                endLine();
                return;
            }
            breakWord(style, rest);
            return;
        }
        append(style, withBlanks);
        rest.remove_prefix(end);
    }

    void breakWord(const TextRun& style, std::string_view& rest) {
        std::string_view after = rest;
        size_t fitting = 0;
        while (!after.empty()) {
            takeLetter(after);
            const size_t length = rest.size() - after.size();
            if (fitting > 0 && widthOf(rest.substr(0, length), style.isBold) > *limit) break;
            fitting = length;
            if (rest[length - 1] == ' ') break;
        }
        append(style, rest.substr(0, fitting));
        rest.remove_prefix(fitting);
    }

    void append(const TextRun& style, std::string_view text) {
        const bool continues = !line.runs.empty() && line.runs.back().color == style.color &&
                               line.runs.back().isBold == style.isBold &&
                               line.runs.back().isUnderlined == style.isUnderlined;
        if (!continues) {
            line.runs.push_back(style);
            line.runs.back().text.clear();
            line.runs.back().x = line.width;
        }
        TextRun& run = line.runs.back();
        run.text += text;
        run.width = widthOf(run.text, run.isBold);
        line.width = run.x + run.width;
    }

    void endLine() {
        // Blanks at the end of a line would push centred text aside.
        if (!line.runs.empty() && limit) {
            TextRun& last = line.runs.back();
            last.text.erase(last.text.find_last_not_of(' ') + 1);
            last.width = widthOf(last.text, last.isBold);
            line.width = last.x + last.width;
        }
        lines.push_back(std::exchange(line, {}));
    }

    const Font& font;
    const double size;
    const std::optional<double> limit;
    std::vector<TextLine> lines;
    TextLine line;
};

}  // namespace

std::vector<TextRun> readMarkup(std::string_view text) { return Markup().read(text); }

std::vector<TextLine> breakLines(const std::vector<TextRun>& runs, const Font& font, double size,
                                 std::optional<double> width) {
    return Breaker(font, size, width).breakUp(runs);
}

}  // namespace platform
