#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

struct WorldMapCfg;

/// What a star box of a chapter holds. The first box is 1.
class MapGiftLogic : public PSingleton<MapGiftLogic>
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    static void ShowView(const Chapter& chapter, int32_t box);
    static void CloseView();

    /// Takes it. The player sees what he has got.
    void GetGiftCallback();
    static void RequestGift(const Chapter& chapter, int32_t box);

    // --- for its view

    const Chapter& GetChapter() const { return m_WorldMapCfg; }
    int32_t Index() const { return m_Index; }

private:
    void InitView(const Chapter& chapter, int32_t box);
    void Close();

    Chapter m_WorldMapCfg;
    int32_t m_Index = 0;
};
