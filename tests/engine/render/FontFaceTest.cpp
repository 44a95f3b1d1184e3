/*
 * Checks measures and pictures of letters from the engine's font, which an empty path selects.
 * Faces are fetched by path and size and then asked for single letters. One helper finds the box
 * of visible pixels relative to the pen and the top of the line, so that pictures with and without
 * an outline can be compared although they differ in size.
 */
#include "engine/render/FontFace.h"

#include "support/LogLines.h"

#include <algorithm>
#include <array>
#include <gtest/gtest.h>

using namespace engine;

TEST(FontFace, MeasuresAndPrintsLatinAndChinese)
{
    const FontFace& face = FontFace::Get("", 20);
    // The same path and size give the very same object, so references to a face can be kept.
    EXPECT_EQ(&face, &FontFace::Get("", 20));
    EXPECT_GE(face.LineHeight(), 20);
    EXPECT_LT(face.Advance(U'i'), face.Advance(U'W'));
    EXPECT_NEAR(face.Advance(U'国'), 20, 2);
    for (const char32_t letter : {U'g', U'国'})
    {
        const FontFace::Picture picture = face.Render(letter);
        EXPECT_EQ(picture.height, face.LineHeight());
        EXPECT_EQ(picture.rgba.size(), static_cast<size_t>(picture.width * picture.height * 4));
        // Values strictly between 0 and 255 occur at smoothed edges; an empty or a solid picture
        // has none.
        const auto isInk = [](uint8_t part) { return part != 0 && part != 255; };
        EXPECT_TRUE(std::any_of(picture.rgba.begin(), picture.rgba.end(), isInk));
    }
}

TEST(FontFace, AnOutlineGoesAsFarBeyondItsLetterOnEachSide)
{
    const FontFace& face = FontFace::Get("", 20);
    /// From the pen and the top of the line.
    const auto inkOf = [&face](char32_t letter, int32_t outline)
    {
        const FontFace::Picture picture = face.Render(letter, outline);
        // Starts inside out, with the least at 100 and the greatest at -100, so the first visible
        // pixel replaces all four.
        std::array ink{100, 100, -100, -100};
        for (int32_t i = 0; i < picture.width * picture.height; ++i)
        {
            if (picture.rgba[static_cast<size_t>(i) * 4 + 3] > 50)
            {
                const int32_t x = picture.x + i % picture.width;
                // The picture of an outlined letter begins that many rows above the line, which is
                // taken off again here; across, picture.x already tells the shift.
                const int32_t y = i / picture.width - outline;
                ink = {std::min(ink[0], x), std::min(ink[1], y), std::max(ink[2], x), std::max(ink[3], y)};
            }
        }
        return ink;
    };
    for (const char32_t letter : {U'j', U'H', U'国'})
    {
        const auto [left, top, right, bottom] = inkOf(letter, 0);
        EXPECT_EQ(inkOf(letter, 2), (std::array{left - 2, top - 2, right + 2, bottom + 2}))
            << static_cast<uint32_t>(letter);
    }
    EXPECT_EQ(face.Render(U'H').height, face.LineHeight()) << "the next letter has none by itself";
}

TEST(FontFace, MissingFileGivesTheEnginesFont)
{
    LogLines log;
    EXPECT_EQ(FontFace::Get("fonts/none.ttf", 20).Advance(U'国'), FontFace::Get("", 20).Advance(U'国'));
    FontFace::Get("fonts/none.ttf", 21);
    // Two sizes were asked for, yet the missing file is reported once.
    EXPECT_EQ(log.Count("fonts/none.ttf"), 1) << log.All();
}
