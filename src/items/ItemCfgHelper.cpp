#include "items/ItemCfgHelper.h"

#include "protocol/ItemBag/ItemBag.pb.h"

#include <algorithm>

ItemBag::EItemTypeDef ItemCfgHelper::GetItemTypeById(int32_t id)
{
    static constexpr struct
    {
        int32_t first;
        int32_t last;
        ItemBag::EItemTypeDef kind;
    } ranges[] = {
        {1, 19, ItemBag::SpecialItem},
        {200'002, 399'999, ItemBag::HeroItem},
        {600'001, 601'999, ItemBag::RoleEquip},
        {602'001, 605'999, ItemBag::Magic},
        {700'001, 701'999, ItemBag::HeroEquip},
        {703'001, 703'199, ItemBag::Magic_Piece},
        {702'001, 703'999, ItemBag::Piece},
        {704'001, 705'999, ItemBag::SoulStone},
        {707'001, 707'999, ItemBag::Piece},
        {708'001, 708'999, ItemBag::SoulStone},
        {800'001, 800'999, ItemBag::Gem},
        {801'001, 806'999, ItemBag::Consume},
        {900'000, INT32_MAX, ItemBag::RoleEquip},
    };
    const auto range = std::ranges::find_if(ranges, [id](const auto& candidate)
                                            { return candidate.first <= id && id <= candidate.last; });
    return range == std::end(ranges) ? ItemBag::None : range->kind;
}

bool ItemCfgHelper::isFashionSpecialItem(int32_t id)
{
    return id >= 90'000'000 && id <= 99'999'999;
}
