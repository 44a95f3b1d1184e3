#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

struct WorldMapCfg;

/// The star boxes of a chapter.
class CopyChapterBoxLogic : public PSingleton<CopyChapterBoxLogic>
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    static void Show(const Chapter& chapter);

    // --- for its view

    const Chapter& CurMap() const { return curMap; }
    void OnClickBtnFirst();
    void OnClickBtnSecond();
    void OnClickBtnThird();

private:
    /// Takes what is in a box that the player has earned. Of one that is closed to him he sees what it holds.
    void CheckAndGetReward(int32_t box) const;

    Chapter curMap;
};
