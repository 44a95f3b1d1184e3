/*
 * Reads reward texts and answers small questions about currencies and item pictures. GetRewardData
 * lets GetDegreeFirstPrizeItems split the text at ',' and '~' and then sorts the pairs of numbers
 * into currencies and items. LoadItemPic takes its path from PictureOf in the same way.
 */
#include "items/ItemUtils.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

std::vector<std::vector<std::string>> ItemUtils::GetDegreeFirstPrizeItems(std::string_view rewards)
{
    std::vector<std::vector<std::string>> pieces;
    for (const std::string_view piece : SplitCell(rewards, ','))
    {
        const std::vector<std::string_view> parts = SplitCell(piece, '~');
        // The parts are copied into strings, so the result stays valid when the text behind
        // `rewards` is gone.
        pieces.emplace_back(parts.begin(), parts.end());
    }
    return pieces;
}

RewardData ItemUtils::GetRewardData(std::string_view rewards)
{
    constexpr int32_t FirstItem = 20; // smaller ids are currencies
    RewardData data;
    for (const std::vector<std::string>& parts : GetDegreeFirstPrizeItems(rewards))
    {
        // A piece with fewer than two parts, or with a part that is no number, leaves one of these
        // empty and is skipped. Parts after the second are ignored.
        const auto id = parts.size() < 2 ? std::nullopt : TryParseInt(parts[0]);
        const auto count = parts.size() < 2 ? std::nullopt : TryParseInt(parts[1]);
        if (!id || !count)
        {
            continue;
        }
        // In "1~500,801001~2" the 1 is below 20, so 500 goes to the resources, while 801001 goes
        // to the items with a count of 2.
        if (*id < FirstItem)
        {
            data.resourceList.push_back({static_cast<eSpecialItemId>(*id), *count});
        }
        else
        {
            data.itemList.push_back({*id, *count});
        }
    }
    return data;
}

std::string ItemUtils::GetSpecialByDes(eSpecialItemId currency)
{
    switch (currency)
    {
    case eSpecialItemId::Coin:
        return Text(TextKey::Coins);
    case eSpecialItemId::Gold:
        return Text(TextKey::Gold);
    case eSpecialItemId::Power:
        return Text(TextKey::Power);
    default:
        return {};
    }
}

bool ItemUtils::IsEnoughMoney(eSpecialItemId currency, int64_t amount)
{
    const bool isMoney =
        currency == eSpecialItemId::Coin || currency == eSpecialItemId::Gold || currency == eSpecialItemId::Power;
    // The kind is tested first, so the role is asked only about these three.
    return isMoney && GameData::MainRole()->AmountOf(currency) >= amount;
}

std::string ItemUtilExt::PictureOf(int32_t itemId)
{
    const auto fashion = ItemCfgHelper::getFashionCfg(itemId);
    // A fashion row without a picture for women falls through to the item's ordinary icon.
    if (fashion && !fashion->femaleIcon.empty() && GameData::MainRole()->Sex() == eSex::women)
    {
        return fashion->femaleIcon;
    }
    const auto row = ItemCfgHelper::GetConfig(itemId);
    return row ? row->icon : std::string();
}

bool ItemUtilExt::LoadItemPic(engine::SceneObject* object, int32_t itemId)
{
    const std::string picture = PictureOf(itemId);
    return !picture.empty() && GameUtil::LoadPic(object, picture);
}
