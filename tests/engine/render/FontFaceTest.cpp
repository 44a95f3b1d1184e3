#include "engine/render/FontFace.h"

#include "support/LogLines.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace engine;

TEST(FontFace, MeasuresAndPrintsLatinAndChinese)
{
    const FontFace& face = FontFace::Get("", 20);
    EXPECT_EQ(&face, &FontFace::Get("", 20));
    EXPECT_GE(face.LineHeight(), 20);
    EXPECT_LT(face.Advance(U'i'), face.Advance(U'W'));
    EXPECT_NEAR(face.Advance(U'国'), 20, 2);
    for (const char32_t letter : {U'g', U'国'})
    {
        const FontFace::Picture picture = face.Render(letter);
        EXPECT_EQ(picture.height, face.LineHeight());
        EXPECT_EQ(picture.rgba.size(), static_cast<size_t>(picture.width * picture.height * 4));
        const auto isInk = [](uint8_t part) { return part != 0 && part != 255; };
        EXPECT_TRUE(std::any_of(picture.rgba.begin(), picture.rgba.end(), isInk));
    }
}

TEST(FontFace, MissingFileGivesTheEnginesFont)
{
    LogLines log;
    EXPECT_EQ(FontFace::Get("fonts/none.ttf", 20).Advance(U'国'), FontFace::Get("", 20).Advance(U'国'));
    FontFace::Get("fonts/none.ttf", 21);
    EXPECT_EQ(log.Count("fonts/none.ttf"), 1) << log.All();
}
