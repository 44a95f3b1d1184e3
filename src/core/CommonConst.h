/*
 * Holds compile-time constants, so using them needs no set-up and has no order of initialization.
 * Texts come in two forms: most are a TextKey around a number, to be looked up elsewhere, while
 * one is written out in full. The image names are bare, without folder or extension, whereas the
 * paths in the second namespace start at the project's "Assets/" root.
 */
#pragma once

#include "util/TextKey.h"

#include <cstdint>
#include <string_view>

/// Numbers, image names and texts that the campaign and the lineup screens share.
namespace CommonConst
{

inline constexpr int32_t STAR_COUNT = 3; // of a campaign level
inline constexpr int32_t ITEM_SWEEP_TICKET = 806001;
// As the largest int32_t it is fit for comparing only: adding even 1 to it would overflow.
inline constexpr int32_t COPY_HERO_OPEN_LEVEL = INT32_MAX; // never reached
inline constexpr int32_t EMBATTLE_HERO_MOVE_OFFSET = 2;
inline constexpr int32_t EMBATTLE_HERO_ONE_LINE_MAX = 6;

// These are views of string literals, which last as long as the process, so they can be kept
// without a copy.
inline constexpr std::string_view COPY_STAGE_DOWN_NOPASS_IMAGE = "btn_DiTu01_n";
inline constexpr std::string_view COPY_STAGE_DOWN_BIGBOSS_IMAGE = "btn_DiTu01_h";
inline constexpr std::string_view COPY_STAGE_DOWN_PASS_IMAGE = "btn_DiTu01_d";
inline constexpr std::string_view COPY_STAGE_UP_BIGBOSS_IMAGE = "bg_FuBen_Boss";
inline constexpr std::string_view COPY_STAGE_UP_SMALLBOSS_IMAGE = "bg_FuBen_Elite";
inline constexpr std::string_view COPY_BOX_IMAGE_NAME_PREFIX = "ect_BaoXiang_0";

// This one is shown as it stands, without a lookup by key.
inline constexpr std::string_view TIPS_NET_REQUEST_ERROR = "请求数据错误!";

inline constexpr TextKey RECEIVE_SUCCEED{82};
inline constexpr TextKey TIPS_PROMPT{115};
inline constexpr TextKey TIPS_XX_LEVEL_OPEN{142};
inline constexpr TextKey TIPS_CANCEL{143};
inline constexpr TextKey TIPS_CHECK_PRIVILEGE{144};
inline constexpr TextKey TIPS_POWER_NOT_ENOUGH{145};
inline constexpr TextKey TIPS_COUNT_NOT_ENOUGH{146};
inline constexpr TextKey COPY_CHAPTER_MAP_NO_OPEN{147};
// The keys are not an unbroken row: 149 is followed by 151. Take each by its name and don't count
// on from a neighbour.
inline constexpr TextKey COPY_STAGE_NO_OPEN{148};
inline constexpr TextKey COPY_STAGE_NO_OPEN2{149};
inline constexpr TextKey COPY_TIPS_ELITE_NO_OPEN{151};
inline constexpr TextKey COPY_LABEL_XX_LEVEL_OPEN_BOX{152};
inline constexpr TextKey COPY_TIPS_RESET_STAGE_COUNT{153};
inline constexpr TextKey COPY_TIPS_RESET_NOT_ENOUGH{154};
inline constexpr TextKey COPY_TIPS_VIP_XX_OPEN_SWEEP{155};
inline constexpr TextKey COPY_TIPS_VIP_XX_OPEN_GOLD_SWEEP{156};
inline constexpr TextKey COPY_TIPS_SWEEP_TICKET_NOT_ENOUGH{157};
inline constexpr TextKey COPY_TIPS_SWEEP_XX_COUNT{158};
inline constexpr TextKey COPY_TIPS_NOT_SWEEP{159};
inline constexpr TextKey COPY_TIPS_STAR_NO_ENOUGH{160};
inline constexpr TextKey EMBATTLE_TIPS_PLAYER_MUST_BATTLE{161};
inline constexpr TextKey EMBATTLE_TIPS_ROLE_NUM_MORE_THAN_MAX{162};
inline constexpr TextKey EMBATTLE_TIPS_XX_HERO_NOT_GO_TO_BATTLE{163};
inline constexpr TextKey EMBATTLE_TIPS_HERO_COUNT_BATTLE{164};
inline constexpr TextKey EMBATTLE_TIPS_NOT_ENOUGH_5_HERO{165};
inline constexpr TextKey EMBATTLE_TIPS_DEAD_HERO{166};
inline constexpr TextKey EMBATTLE_TIPS_DEFEND_HERO{167};

} // namespace CommonConst

namespace GlobalDefine::GlobalMarcos
{
// The slash at the end belongs to the value, so a relative name is appended directly:
// "Assets/Textures/" and "Common/Common.png" give the UICommonPath below.
inline constexpr std::string_view IconAssetsPath = "Assets/Textures/";
inline constexpr std::string_view UIAtlasPath = "Assets/Textures/";
inline constexpr std::string_view UICommonPath = "Assets/Textures/Common/Common.png";
inline constexpr TextKey NetErrorTip{80};
} // namespace GlobalDefine::GlobalMarcos
