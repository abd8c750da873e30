#include <cstdlib>
#include <exception>
#include <iostream>

#include "content/kit/Album.h"

/// The entry point of all drawing programs. Arguments: FOLDER LIST SCALE. Draws into the folder and writes the names of
/// the created files into the list.
int main(int count, char** arguments) try {
    if (count != 4) throw std::invalid_argument("Expected arguments: FOLDER LIST SCALE");
    content::Album album(arguments[1], arguments[2], std::atof(arguments[3]));
    draw(album);
    album.finish();
} catch (const std::exception& error) {
    std::cerr << arguments[0] << ": " << error.what() << '\n';
    return EXIT_FAILURE;
}
