#pragma once

#include "tables/setting/HeadTables.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Records of players name their portrait and its frame by an image id, the column spriteId. What a table lacks gives
// none and a line in the log.

class HeadCfgHelper
{
public:
    using Pointer = CONFIG_setting::headCfg::Pointer;

    static Pointer GetHeadCfg(const std::string& id);
    static Pointer GetHeadCfgByImageId(std::string_view imageId);
    /// The portrait of whoever hasn't chosen one.
    static Pointer GetHeadCfgByCarrer(int32_t career, int32_t sex);
};

class HeadBoxCfgHelper
{
public:
    using Pointer = CONFIG_setting::headBoxCfg::Pointer;

    static Pointer GetHeadBoxCfg(const std::string& id);
    /// An empty id is no fault: not everybody has a frame.
    static Pointer GetHeadBoxByImageId(std::string_view imageId);
    static Pointer GetHeadBoxByImageName(std::string_view spriteName);
    /// The image ids of all frames but these.
    static std::vector<std::string> GetLockHeadBox(const std::vector<std::string>& unlocked);
};
