// What GameUtil says to the player, and the names that he types.

#include "core/CommonConst.h"
#include "engine/base/Utf8.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "util/UtilHooks.h"

#include <algorithm>

namespace GameUtil
{

// --- what the player lacks

bool checkEnoughByType(eSpecialItemId currency, int64_t amount)
{
    const bool isSold =
        currency == eSpecialItemId::Coin || currency == eSpecialItemId::Gold || currency == eSpecialItemId::Power;
    const UtilHooks& hooks = UtilHooks::Instance();
    // Only coin, gold and power can be offered, so a shortage of anything else is reported as
    // false and has to be checked elsewhere. Owning exactly the amount is enough: 100 of 100
    // passes without a question.
    if (!isSold || hooks.amountOf(currency) >= amount)
    {
        return false;
    }
    switch (currency)
    {
    case eSpecialItemId::Coin:
        hooks.ask(Text(TextKey::AskToUseGoldHand), hooks.showGoldHand);
        break;
    case eSpecialItemId::Gold:
        hooks.ask(Text(TextKey::AskToCharge), hooks.showVip);
        break;
    // Power is all that can arrive here, since isSold has held back every other currency.
    default:
        hooks.ask(Text(CommonConst::TIPS_POWER_NOT_ENOUGH), hooks.askForPowerOffer);
        break;
    }
    return true;
}

// For currencies other than power and gold nothing is asked, and the text is dropped.
void ShowBuyTipByType(eSpecialItemId currency, const std::string& content)
{
    const UtilHooks& hooks = UtilHooks::Instance();
    if (currency == eSpecialItemId::Power)
    {
        hooks.ask(content, hooks.buyPower);
    }
    else if (currency == eSpecialItemId::Gold)
    {
        hooks.ask(content, hooks.showVip);
    }
}

void showPrivilegeTipByType(Privilege privilege)
{
    const UtilHooks& hooks = UtilHooks::Instance();
    // There is no default: a number outside these three brings up no question.
    switch (privilege)
    {
    case Privilege::PEAK_SPORT_RESET_CD_OPEN:
        hooks.ask(Text(TextKey::PeakArenaResetNeedsVip), hooks.showVip);
        break;
    case Privilege::ARENA_RESET_CD_OPEN:
        hooks.ask(Text(TextKey::ArenaResetNeedsVip), hooks.showVip);
        break;
    case Privilege::ARENA_RESET_TIMES_OPEN:
        hooks.ask(hooks.chineseText("ARENA_BATTLETIMES_RESET"), hooks.showVip);
        break;
    }
}

void FunctionNotOpen()
{
    const UtilHooks& hooks = UtilHooks::Instance();
    hooks.showTip(hooks.chineseText("FUNCTION_NOT_OPEN"));
}

// --- typed text

static bool IsChinese(char32_t character)
{
    // The range holds the common ideographs alone. A full-width stop, U+3002, lies outside it, so
    // it counts 1 in GetLength and can't be typed into a name.
    return character >= 0x4E00 && character <= 0x9FA5;
}

static bool MayStandInName(char32_t character)
{
    const auto isIn = [character](char32_t first, char32_t last) { return character >= first && character <= last; };
    return IsChinese(character) || isIn('A', 'Z') || isIn('a', 'z') || isIn('0', '9');
}

int32_t GetLength(std::string_view text)
{
    int32_t length = 0;
    // Next moves the index past the whole character that it decodes, which is why the loop has no
    // step of its own. Two letters and two Chinese characters give 1 + 1 + 2 + 2 = 6.
    for (size_t index = 0; index < text.size();)
    {
        length += IsChinese(engine::Utf8::Next(text, index)) ? 2 : 1;
    }
    return length;
}

bool AddChar(std::string_view text, char32_t character, int32_t longest)
{
    // The width is taken with the new character included. At width 11 of 12 a letter still fits, a
    // Chinese character doesn't.
    return MayStandInName(character) && GetLength(text) + (IsChinese(character) ? 2 : 1) <= longest;
}

bool AddCharSingleChinese(std::string_view text, char32_t character, int32_t longest)
{
    // Less than, not equal: the count is of the text before the new character, so a text of 6 with
    // a limit of 6 takes no more.
    return MayStandInName(character) && StringUtils::CharacterCount(text) < longest;
}

bool isNumberic(std::string_view text)
{
    return TryParseInt(text).has_value();
}

} // namespace GameUtil
