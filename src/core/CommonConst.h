#pragma once

#include <cstdint>
#include <string_view>

/// Numbers and image names that the campaign and the lineup screens share.
namespace CommonConst
{

inline constexpr int32_t STAR_COUNT = 3; // of a campaign level
inline constexpr int32_t ITEM_SWEEP_TICKET = 806001;
inline constexpr int32_t COPY_HERO_OPEN_LEVEL = INT32_MAX; // never reached
inline constexpr int32_t EMBATTLE_HERO_MOVE_OFFSET = 2;
inline constexpr int32_t EMBATTLE_HERO_ONE_LINE_MAX = 6;

inline constexpr std::string_view COPY_STAGE_DOWN_NOPASS_IMAGE = "btn_DiTu01_n";
inline constexpr std::string_view COPY_STAGE_DOWN_BIGBOSS_IMAGE = "btn_DiTu01_h";
inline constexpr std::string_view COPY_STAGE_DOWN_PASS_IMAGE = "btn_DiTu01_d";
inline constexpr std::string_view COPY_STAGE_UP_BIGBOSS_IMAGE = "bg_FuBen_Boss";
inline constexpr std::string_view COPY_STAGE_UP_SMALLBOSS_IMAGE = "bg_FuBen_Elite";
inline constexpr std::string_view COPY_BOX_IMAGE_NAME_PREFIX = "ect_BaoXiang_0";

inline constexpr std::string_view TIPS_NET_REQUEST_ERROR = "请求数据错误!";

} // namespace CommonConst

namespace GlobalDefine::GlobalMarcos
{
inline constexpr std::string_view IconAssetsPath = "Assets/Textures/";
inline constexpr std::string_view UIAtlasPath = "Assets/Textures/";
inline constexpr std::string_view UICommonPath = "Assets/Textures/Common/Common.png";
} // namespace GlobalDefine::GlobalMarcos
