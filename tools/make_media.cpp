// Makes the pictures and sounds of a content folder from their sources; see docs/pictures.md and docs/sounds.md.

#include "media/Pictures.h"
#include "media/Sounds.h"

#include <cstdio>
#include <exception>

int main(int count, char** arguments)
{
    if (count != 2) {
        std::fputs("make_media CONTENT_FOLDER\n", stderr);
        return 2;
    }
    try {
        const int pictures = media::DrawPictures(arguments[1]);
        std::printf("Files made anew: %d of pictures, %d of sounds\n", pictures, media::MakeSounds(arguments[1]));
        return 0;
    } catch (const std::exception& exception) {
        std::fprintf(stderr, "%s\n", exception.what());
        return 1;
    }
}
