#pragma once

#include <string>

#include "content/kit/Album.h"

namespace content {

/// Voices of the speech synthesiser.
enum class Speaker { MAN, WOMAN };

/// Adds a spoken text. Unusual words must be written phonetically: "yo leevan". The file has a lower sample rate than
/// music.
void addSpeech(Album& album, const std::string& path, Speaker speaker, const std::string& words, double peak = 0.7);

}  // namespace content
