/*
 * Stretches a small picture from the corner of a large sheet over much of the screen in software
 * and counts the colours that come out. The sheet is red except for the green picture, so a red
 * pixel on the screen was fetched from beyond the picture's edge. The number of green ones must
 * match the area of the square, as far as the screen shows it.
 */
#include "engine/render/Canvas.h"

#include <SDL.h>
#include <cmath>
#include <glm/trigonometric.hpp>
#include <gtest/gtest.h>

using namespace engine;

namespace
{

constexpr int32_t SheetSide = 2048;
constexpr int32_t PictureSide = 64; // in the sheet's far corner
constexpr uint32_t Green = 0xff00ff00;
constexpr uint32_t Red = 0xff0000ff;

/// A square from there, turned about the middle of a screen of 1920 x 1080.
std::array<Vertex, 4> Turned(float side, float degrees, uint8_t lowerEdge)
{
    // One pixel inside the picture on either side: from 1985 / 2048 to 2047 / 2048, while the
    // green begins at 1984.
    constexpr float From = (SheetSide - PictureSide + 1.0f) / SheetSide;
    constexpr float To = (SheetSide - 1.0f) / SheetSide;
    const float angle = glm::radians(degrees);
    const Vec2 right = Vec2(std::cos(angle), std::sin(angle)) * side * 0.5f;
    // A quarter turn from right, with y growing downwards. For side 1000 and 0 degrees, right is
    // (500, 0) and down is (0, 500), so the square goes from (460, 40) to (1460, 1040).
    const Vec2 down(-right.y, right.x);
    const Vec2 middle(960, 540);
    const std::array<uint8_t, 4> low{255, 255, 255, lowerEdge};
    return {Vertex{middle - right - down, {255, 255, 255, 255}, {From, From}},
            Vertex{middle + right - down, {255, 255, 255, 255}, {To, From}},
            Vertex{middle + right + down, low, {To, To}}, Vertex{middle - right + down, low, {From, To}}};
}

} // namespace

TEST(Canvas, LargePicturesShowTheirOwnPixelsInSoftware)
{
    // The hints count while the canvas is being made, so they are set before it and reset right
    // after, which leaves later canvases their usual renderer.
    SDL_SetHintWithPriority(SDL_HINT_RENDER_DRIVER, "software", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"); // else OpenGL shows what the software has drawn
    Canvas canvas(1920, 1080, false, "");
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    SDL_ResetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION);
    ASSERT_EQ(canvas.RendererName(), "software");
    SDL_Texture* const sheet = canvas.MakeTexture(SheetSide, SheetSide);
    canvas.UpdateTexture(*sheet, 0, 0, SheetSide, SheetSide, std::vector(SheetSide * SheetSide, Red).data());
    constexpr int32_t Corner = SheetSide - PictureSide;
    canvas.UpdateTexture(*sheet, Corner, Corner, PictureSide, PictureSide,
                         std::vector(PictureSide * PictureSide, Green).data());
    const struct
    {
        float side;
        float degrees;
        uint8_t lowerEdge; // its alpha
    } cases[] = {{750, 30, 255}, {1000, 0, 254}, {1000, 0, 255}, {5000, 45, 255}};
    for (const auto& each : cases)
    {
        SCOPED_TRACE(testing::Message() << each.side << " pixels, " << each.degrees << " degrees");
        canvas.Clear(Color::Black());
        canvas.AddQuad(sheet, Turned(each.side, each.degrees, each.lowerEdge), Blend::Replace);
        const std::shared_ptr<SDL_Surface> shown = canvas.Read();
        int32_t green = 0;
        int32_t red = 0;
        for (int32_t i = 0; i < 1920 * 1080; ++i)
        {
            const uint32_t pixel = static_cast<const uint32_t*>(shown->pixels)[i];
            green += (pixel & 0xff00) != 0;
            red += (pixel & 0xff) != 0;
        }
        EXPECT_EQ(red, 0);
        // Side 750 gives 562,500 pixels; side 5000 covers the whole screen even when turned, so
        // its area is capped at 2,073,600. The tolerance is 1% of the screen, 20,736 pixels.
        EXPECT_NEAR(green, std::min(each.side * each.side, 1920.0f * 1080.0f), 0.01 * 1920 * 1080);
    }
}
