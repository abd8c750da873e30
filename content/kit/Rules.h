#pragma once

#include "content/kit/Album.h"

namespace content {

/// Adds the rules page of a game, such as "craps". The body is HTML with headings, paragraphs, lists and tables. The
/// last column of a table contains the payouts.
void addRules(Album& album, const std::string& game, const std::string& title, const std::string& body);

}  // namespace content
