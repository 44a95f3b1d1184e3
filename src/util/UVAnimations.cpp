/*
 * Animates meshes by changing the scale and offset of a material's texture. One component runs as
 * a routine on the shared material, so whatever else uses that material changes with it. The other
 * works frame by frame on its renderer's own material, and either steps through cells or slides
 * the texture. Its OnWake must find the renderer before OnEnabled resets the state and OnFrame
 * advances it.
 */
#include "util/UVAnimations.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "util/Numbers.h"

#include <algorithm>

using engine::Vec2;

/// Size of a cell, as a share of the sheet.
static Vec2 CellSize(int32_t columns, int32_t rows)
{
    // The lower bound of 1 prevents a division by zero when a count was left at 0.
    return 1.0f / Vec2(std::max(columns, 1), std::max(rows, 1));
}

/// Its lower left corner.
static Vec2 CellOffset(int32_t cell, int32_t columns, int32_t rows)
{
    columns = std::max(columns, 1);
    // Cells count from the top while offsets count from the bottom, so the row is flipped. On a
    // sheet of 4 columns and 2 rows, cell 0 lies at (0, 0.5) and cell 5 at (0.25, 0).
    return CellSize(columns, rows) * Vec2(cell % columns, std::max(rows, 1) - 1 - cell / columns);
}

// --- on the shared material

COMPONENT_TYPE(TextureUVAnimation)
{
    type.Field("mTex", &TextureUVAnimation::mTex)
        .Field("mTilingsX", &TextureUVAnimation::mTilingsX)
        .Field("mTilingsY", &TextureUVAnimation::mTilingsY)
        .Field("changeInterval", &TextureUVAnimation::changeInterval)
        .Field("mStartTime", &TextureUVAnimation::mStartTime)
        .Field("LoopTimes", &TextureUVAnimation::LoopTimes)
        .Field("isDestroyMyself", &TextureUVAnimation::isDestroyMyself);
}

void TextureUVAnimation::SetTilingTex(int32_t cell)
{
    if (m_material)
    {
        m_material->SetTextureScale("_MainTex", CellSize(mTilingsX, mTilingsY));
        m_material->SetTextureOffset("_MainTex", CellOffset(cell, mTilingsX, mTilingsY));
    }
}

void TextureUVAnimation::OnWake()
{
    auto* renderer = Owner()->Get<engine::MeshRenderer>();
    m_material = renderer ? renderer->SharedMaterial() : nullptr;
    if (!m_material)
    {
        engine::Log::Error("mMat == null  fatal error !!!");
        SetEnabled(false);
        return;
    }
    // The first cell is set before the renderer is hidden, so the whole sheet isn't seen when Play
    // shows it again.
    SetTilingTex(0);
    renderer->SetEnabled(false);
}

void TextureUVAnimation::OnFirstFrame()
{
    StartRoutine(Play());
}

engine::Routine TextureUVAnimation::Play()
{
    if (mStartTime > 0)
    {
        co_await engine::Seconds(mStartTime);
    }
    if (auto* renderer = Owner()->Get<engine::MeshRenderer>())
    {
        renderer->SetEnabled(true);
    }
    if (m_material) // it may have gone with its object, and scripts can enable this without one
    {
        m_material->SetMainTexture(mTex.Get());
    }
    // Zero loops leave the texture standing on its present cell, and the object stays even if
    // isDestroyMyself is set.
    if (LoopTimes == 0)
    {
        co_return;
    }
    // At least one cell means each loop waits at least once. With none, an endless animation would
    // spin here without ever giving control back.
    const int32_t cells = std::max(mTilingsX * mTilingsY, 1);
    for (int32_t loops = 0; LoopTimes < 0 || loops < LoopTimes; ++loops)
    {
        for (int32_t cell = 0; cell < cells; ++cell)
        {
            SetTilingTex(cell);
            co_await engine::Seconds(changeInterval);
        }
    }
    if (isDestroyMyself)
    {
        Owner()->Destroy();
    }
}

void TextureUVAnimation::OnDestroyed()
{
    // Only a material whose name marks it as an instance is destroyed, since a shared one may
    // still be in use by other renderers.
    const bool isOwnCopy = m_material && m_material->Name().find("(Instance)") != std::string::npos;
    if (isOwnCopy)
    {
        m_material->DestroyAtOnce();
    }
}

// --- on a material of its own

COMPONENT_TYPE(IzUVAnimation)
{
    type.Field("_PlayMode", &IzUVAnimation::_PlayMode)
        .Field("_XUnitNum", &IzUVAnimation::_XUnitNum)
        .Field("_YUnitNum", &IzUVAnimation::_YUnitNum)
        .Field("_Delay", &IzUVAnimation::_Delay)
        .Field("_FramePerSecond", &IzUVAnimation::_FramePerSecond)
        .Field("_OffsetPerSecond", &IzUVAnimation::_OffsetPerSecond)
        .Field("_TexturePropertyName", &IzUVAnimation::_TexturePropertyName);
}

void IzUVAnimation::OnWake()
{
    m_renderer = Owner()->Get<engine::MeshRenderer>();
    // Sliding uses neither the frame rate nor the cell size, so the rest is only for sheets.
    if (!HasCells())
    {
        return;
    }
    if (_FramePerSecond <= 0)
    {
        engine::Log::Error("Invalid _FramePerSecond, use default 10");
        _FramePerSecond = 10;
    }
    if (engine::Material* material = m_renderer ? m_renderer->OwnMaterial() : nullptr)
    {
        material->SetTextureScale(_TexturePropertyName, CellSize(_XUnitNum, _YUnitNum));
    }
}

void IzUVAnimation::OnEnabled()
{
    m_waited = 0;
    m_time = 0;
    // Sliding starts at -1 and, when played once, ends at 1. At an _OffsetPerSecond of 1 that
    // takes two seconds.
    m_moved = -1;
    m_isFinished = false;
    SetOffset({-1, 0});
    if (m_renderer)
    {
        m_renderer->SetEnabled(_Delay <= 0);
    }
}

void IzUVAnimation::OnFrame()
{
    if (m_isFinished || !m_renderer)
    {
        return;
    }
    // The frame in which the delay runs out goes on to draw at once, so the renderer never appears
    // without its offset being updated.
    if (m_waited < _Delay)
    {
        m_waited += engine::Clock::FrameTime();
        if (m_waited < _Delay)
        {
            return;
        }
        m_renderer->SetEnabled(true);
    }
    HasCells() ? ShowCell() : MoveOn();
    // Time is added after drawing, so the first visible frame shows cell 0.
    m_time += engine::Clock::FrameTime();
}

void IzUVAnimation::ShowCell()
{
    const int32_t count = _XUnitNum * _YUnitNum;
    constexpr float Tolerance = 1e-3f; // frame times add up to a hair less than they should
    const int32_t cell = ToInt(m_time * _FramePerSecond + Tolerance);
    // With 4 cells, reaching cell 4 ends a single play and holds cell 3, while a loop wraps to 4 %
    // 4 = 0.
    m_isFinished = cell >= count && _PlayMode == PLAY_MODE::ONCE;
    SetOffset(CellOffset(m_isFinished ? count - 1 : cell % count, _XUnitNum, _YUnitNum));
}

void IzUVAnimation::MoveOn()
{
    m_moved += _OffsetPerSecond * engine::Clock::FrameTime();
    m_isFinished = m_moved >= 1 && _PlayMode == PLAY_MODE::ONCE;
    // The last step may overshoot, so a single play is set to exactly 1.
    SetOffset({m_isFinished ? 1 : m_moved, 0});
}

void IzUVAnimation::SetOffset(Vec2 offset)
{
    if (engine::Material* material = m_renderer ? m_renderer->OwnMaterial() : nullptr)
    {
        material->SetTextureOffset(_TexturePropertyName, offset);
    }
}
