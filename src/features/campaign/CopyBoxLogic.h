#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

class CopyBoxView;
struct CopyCfg;

/// What the chest of a level holds. The player takes it once the level is won.
class CopyBoxLogic : public PSingleton<CopyBoxLogic>
{
public:
    using Level = std::shared_ptr<const CopyCfg>;

    static void ShowCopyBoxView(const Level& level);

    /// "2-3" for the third level of chapter 2.
    static std::string GetCopyMark(int32_t levelId);

private:
    static void InitViewFunc(CopyBoxView& view, const Level& level);
    static void GetCopyBoxRewardCallBack(const Level& level);
};
