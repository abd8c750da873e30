/*
 * Wraps the rules of a game in a complete HTML page and adds it to the album as a file. The head
 * with its styles is the same for each game, while the title and body vary.
 */
#include "content/kit/Rules.h"

namespace content {
namespace {

/// The page has the colours of the app. It uses installed fonts only, because it has to be readable immediately.
constexpr const char* PAGE_HEAD = R"(<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
body { margin: 0; padding: 4vmin; background: #230a26 radial-gradient(at top, #4a1440, #230a26) fixed;
       font: 17px/1.5 "Open Sans", "Segoe UI", Roboto, sans-serif; color: #6d422d; }
main { max-width: 40em; margin: auto; padding: 1em 1.4em 1.6em; background: linear-gradient(#fff9ea, #fbebc8);
       border: 5px solid #d9a441; border-radius: 18px; box-shadow: 0 0 0 3px #3e2208, 0 8px 30px #0009; }
h1 { margin: .2em 0 .6em; text-align: center; font-size: 1.9em; line-height: 1.2; color: #4a1440; }
h2 { margin: 1.4em 0 .3em; font-size: 1.2em; color: #0f6b6e; }
table { width: 100%; border-collapse: collapse; }
th, td { padding: .35em .5em; text-align: left; border-bottom: 1px solid #e9c88f; }
th:last-child, td:last-child { text-align: right; white-space: nowrap; font-weight: bold; }
</style>
)";

}  // namespace

// The game "craps" gets the file "rules/craps/craps_rules.html". `title` and `body` are inserted
// without escaping, so special characters in them must already be written as HTML. The title also
// becomes the main heading, so headings in `body` should start one level lower.
void addRules(Album& album, const std::string& game, const std::string& title, const std::string& body) {
    album.file("network/assets/downloadable/rules/" + game + "/" + game + "_rules.html",
               PAGE_HEAD + ("<title>" + title + "</title>\n</head>\n<body>\n<main>\n<h1>" + title + "</h1>\n" + body +
                            "</main>\n</body>\n</html>\n"));
}

}  // namespace content
