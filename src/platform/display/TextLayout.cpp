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
            for (std::string_view rest = run.text; !rest.empty();) {
                const size_t letters = std::min(rest.find_first_of(" \n"), rest.size());
                if (letters == 0) {
                    takeGap(run, rest.front());
                    rest.remove_prefix(1);
                    continue;
                }
                word.push_back(copyOf(run, rest.substr(0, letters)));
                rest.remove_prefix(letters);
            }
        }
        endWord();
        endLine();
        return std::move(lines);
    }

private:
    static TextRun copyOf(const TextRun& style, std::string_view text) {
        return {std::string(text), style.color, style.isBold, style.isUnderlined};
    }

    void takeGap(const TextRun& style, char gap) {
        endWord();
        if (gap == '\n')
            endLine();
        else
            append(copyOf(style, " "));
    }

    /// A word may be made of several runs, and stays together.
    void endWord() {
        const std::vector<TextRun> runs = std::exchange(word, {});
        if (runs.empty() || appendIfFits(runs)) return;
        wrap();
        if (!appendIfFits(runs)) spell(runs);
    }

    void spell(const std::vector<TextRun>& runs) {
        for (const TextRun& run : runs) {
            for (std::string_view rest = run.text; !rest.empty();) {
                const std::string_view before = rest;
                takeLetter(rest);
                const TextRun letter = copyOf(run, before.substr(0, before.size() - rest.size()));
                if (appendIfFits({letter})) continue;
                line.breaksWord = true;
                wrap();
                append(letter);
            }
        }
    }

    bool appendIfFits(const std::vector<TextRun>& runs) {
        // What was measured to fit exactly must still do so.
        constexpr double TOLERANCE = 0.01;
        const TextLine before = limit ? line : TextLine();
        for (const TextRun& run : runs) append(run);
        if (!limit || line.width <= *limit + TOLERANCE) return true;
        line = before;
        return false;
    }

    void append(const TextRun& run) {
        const auto looksLike = [&](const TextRun& last) {
            return last.color == run.color && last.isBold == run.isBold && last.isUnderlined == run.isUnderlined;
        };
        if (!line.runs.empty() && looksLike(line.runs.back()))
            line.runs.back().text += run.text;
        else
            line.runs.push_back(run);
        if (limit) measureLast();
    }

    void measureLast() {
        TextRun& last = line.runs.back();
        last.place.x = line.runs.size() > 1 ? (&last)[-1].place.x + (&last)[-1].width : 0;
        last.width = font.width(last.text, size, last.isBold);
        line.width = last.place.x + last.width;
    }

    /// Goes on below. Blanks at the end of the line would push centred text aside.
    void wrap() {
        while (!line.runs.empty()) {
            std::string& last = line.runs.back().text;
            last.erase(last.find_last_not_of(' ') + 1);
            if (!last.empty()) break;
            line.runs.pop_back();
        }
        if (!line.runs.empty()) endLine();
        line = {};
    }

    void endLine() {
        line.width = 0;
        for (TextRun& run : line.runs) {
            run.place.x = line.width;
            run.width = font.width(run.text, size, run.isBold);
            line.width += run.width;
        }
        lines.push_back(std::exchange(line, {}));
    }

    const Font& font;
    const double size;
    const std::optional<double> limit;
    std::vector<TextLine> lines;
    TextLine line;
    std::vector<TextRun> word;
};

}  // namespace

std::vector<TextRun> readMarkup(std::string_view text) { return Markup().read(text); }

std::vector<TextLine> breakLines(const std::vector<TextRun>& runs, const Font& font, double size,
                                 std::optional<double> width) {
    return Breaker(font, size, width).breakUp(runs);
}

}  // namespace platform
