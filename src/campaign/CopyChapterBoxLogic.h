#pragma once

#include "core/PSingleton.h"
#include "ui/ViewDataMonitor.h"

#include <cstdint>
#include <memory>

struct WorldMapCfg;

/// The star boxes of a chapter.
class CopyChapterBoxLogic : public PSingleton<CopyChapterBoxLogic>
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    static void Show(const Chapter& chapter);

    /// None before the first one was shown.
    const Chapter& CurMap() const { return curMap; }
    void OnClickBtnFirst();
    void OnClickBtnSecond();
    void OnClickBtnThird();

private:
    /// Takes what is in a box that the player has earned; of others he sees what they hold.
    void CheckAndGetReward(int32_t box);
    void RequestGift(int32_t box);

    Chapter curMap;
};
