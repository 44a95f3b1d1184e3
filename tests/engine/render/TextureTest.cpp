/*
 * Checks that a PNG loads when whole and is refused when cut short or when a chunk claims more
 * bytes than the file has.
 */
#include "engine/render/Texture.h"

#include "engine/render/Canvas.h"
#include "support/EngineTest.h"

#include <SDL.h>

using namespace engine;

TEST_F(EngineTest, ADamagedPictureIsRefused)
{
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> pixels(
        SDL_CreateRGBSurfaceWithFormat(0, 3, 2, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    ASSERT_TRUE(Canvas::SavePng(*pixels, folder.Path() / "picture.png"));
    // The 8-byte signature and the 25-byte IHDR chunk end here.
    constexpr size_t HeaderEnd = 33;
    // 4 bytes of length, 4 of type, 8 of data and 4 of checksum, the last being the literal's
    // terminator.
    const std::string comment("\0\0\0\x08tEXtby\0hand?crc", 20);
    const std::string whole = folder.Read("picture.png").insert(HeaderEnd, comment);

    const Ref<Texture> texture = Texture::FromImage(whole, "picture");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->Width(), 3);
    for (const size_t size : {0, 4, 40, 50, 60, 80})
    {
        EXPECT_FALSE(Texture::FromImage(whole.substr(0, size), "picture")) << "cut off after " << size;
    }
    std::string longComment = whole;
    // The big-endian length becomes 0x7f000008.
    longComment[HeaderEnd] = '\x7f';
    EXPECT_FALSE(Texture::FromImage(longComment, "picture")) << "ends far behind the file";
}
