/*
 * Draws one triangle with a level lower edge into a small picture and checks the lowest row of
 * pixels that it touches.
 */
#include "engine/render/DepthPicture.h"

#include <gtest/gtest.h>

using engine::DepthPicture;

TEST(DepthPicture, ATriangleMayEndLevelOnTheMiddleOfARow)
{
    constexpr int32_t Size = 8;
    constexpr size_t LastRow = 3;
    const std::vector<uint32_t> white(size_t{2} * DepthPicture::Levels, 0xffffffff);
    const DepthPicture::Corner top{.position = {8, 2}};
    const DepthPicture::Corner right{.position = {12, 6.5f}};
    const DepthPicture::Corner left{.position = {4, 6.5f}};
    // The same triangle in the same sense of rotation, begun at another corner.
    for (const auto& [a, b, c] : {std::tuple(top, right, left), {left, top, right}})
    {
        DepthPicture picture;
        picture.Begin(Size, Size, {0, Size});
        picture.Triangle(a, b, c, 0);
        std::vector<uint32_t> pixels(size_t{Size} * Size);
        picture.Resolve(white, pixels.data());
        std::string row;
        for (size_t x = 0; x < Size; ++x)
        {
            row += pixels[LastRow * Size + x] != 0 ? '#' : '.';
        }
        // Corners count two units a pixel: x from 4 to 12 fills pixels 2 to 5, and y = 6.5 lies in
        // row 6 / 2 = 3.
        EXPECT_EQ(row, "..####..");
    }
}
