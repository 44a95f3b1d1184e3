#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>
#include <memory>

struct WorldMapCfg;

/// What a star box of a chapter holds. The first box is 1.
class MapGiftLogic : public PSingleton<MapGiftLogic>
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    static void ShowView(const Chapter& chapter, int32_t box);
    static void CloseView();

    void InitView(const Chapter& chapter, int32_t box);
    /// Takes it.
    void GetGiftCallback();
    void Close();

    /// Asks the server for what is in a box and shows it; then the action runs.
    static void RequestGift(const Chapter& chapter, int32_t box, std::function<void()> onClosed = {});

private:
    Chapter m_WorldMapCfg;
    int32_t m_Index = 0;
};
