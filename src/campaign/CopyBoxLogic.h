#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

class CopyBoxView;
struct CopyCfg;

/// What the chest of a level holds; the player takes it once the level is won.
class CopyBoxLogic : public PSingleton<CopyBoxLogic>
{
public:
    static void ShowCopyBoxView(const std::shared_ptr<const CopyCfg>& level);

    /// "2-3" for level 100203.
    static std::string GetCopyMark(int32_t levelId);

private:
    void InitViewFunc(CopyBoxView& view);
    void GetCopyBoxRewardCallBack() const;

    std::shared_ptr<const CopyCfg> copy;
};
