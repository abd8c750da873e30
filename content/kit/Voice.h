#pragma once

#include <string>

#include "content/kit/Album.h"

namespace content {

/// A man and a woman who can say anything.
enum class Speaker { MAN, WOMAN };

/// Words as somebody says them across a table. They are written as they sound: "yo leevan". Speech needs fewer samples
/// than music, and gets a file of its own kind.
void addSpeech(Album& album, const std::string& path, Speaker speaker, const std::string& words, double peak = 0.7);

}  // namespace content
