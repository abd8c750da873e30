#pragma once

#include "content/kit/Album.h"

namespace content {

/// A page that tells how a game, "craps", is played and what it pays. The body is HTML: headings, paragraphs, lists,
/// and tables whose last column holds the pays.
void addRules(Album& album, const std::string& game, const std::string& title, const std::string& body);

}  // namespace content
