#include <cstdlib>
#include <exception>
#include <iostream>

#include "content/kit/Album.h"

/// The entry point of all drawing programs. Arguments: FOLDER LIST SCALE. Draws into the folder and writes the names of
/// the created files into the list.
int main(int count, char** words) try {
    if (count != 4) throw std::invalid_argument("FOLDER LIST SCALE, please.");
    content::Album album(words[1], words[2], std::atof(words[3]));
    draw(album);
    album.finish();
} catch (const std::exception& error) {
    std::cerr << words[0] << ": " << error.what() << '\n';
    return EXIT_FAILURE;
}
