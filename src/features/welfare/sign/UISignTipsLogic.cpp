/*
 * Chooses between the rules of the sign-in and the tips for a day, and keeps the kind and the day
 * that UISignTips reads when it is shown. An empty day opens the rules; a day with a reward goes
 * to the common tips and leaves the stored values alone.
 */
#include "welfare/sign/UISignTipsLogic.h"

#include "core/ScriptOverride.h"
#include "tables/sign/SignTables.h"
#include "ui/CommonTipsLogic.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"
#include "util/Numbers.h"
#include "welfare/sign/UISignTips.h"

UISignTips* UISignTipsLogic::ShowView(const std::string& day)
{
    SCRIPT_OVERRIDE_RESULT("UISignTips", "ShowView", day);
    if (day.empty())
    {
        // Both values must be in place before Show, because UISignTips::OnShowView reads them.
        Instance().signId = day;
        Instance().signTipsType = TYPE_INSTRUCTION;
        return UISignTips::Show(ViewID::UISignTips_Instruction);
    }
    if (const auto reward = CONFIG_sign::sign::GetByKey(day))
    {
        // A hero is known by his model, without the stars.
        const std::string model = reward->itemID.substr(0, reward->itemID.find('_'));
        // An itemID without "_" arrives here whole, since substr then runs to the end.
        CommonTipsLogic::ShowCommonTipsView(nullptr, model, false, DayLabel(day));
    }
    else
    {
        UIMsgBox::Show("签到配置出错，出错ID为：" + day + ", 请确认出错位置");
    }
    return nullptr;
}

int32_t UISignTipsLogic::GetSignTipsType()
{
    SCRIPT_OVERRIDE_RESULT("UISignTips", "GetSignTipsType");
    return Instance().signTipsType;
}

std::string UISignTipsLogic::GetSignId()
{
    SCRIPT_OVERRIDE_RESULT("UISignTips", "GetSignId");
    return Instance().signId;
}

std::string UISignTipsLogic::DayLabel(const std::string& day)
{
    // "2028_2_4" gives "4". Without a "_", npos + 1 wraps to 0 and the whole text is parsed.
    const int32_t dayOfMonth = ParseInt(std::string_view(day).substr(day.rfind('_') + 1));
    return Text(TextKey::ThisMonthOnDay) + std::to_string(dayOfMonth) + Text(TextKey::SignForReward);
}
