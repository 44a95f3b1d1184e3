/*
 * Offers donations of one or ten and passes the clicks to GroupCopyDonateViewLogic. Costs and
 * gains come from the table and are written once, when the elements are bound. The total bonus
 * changes with donations, so UpdateView rereads it on activation and after a reply.
 */
#include "guild/dungeon/GroupCopyDonateView.h"

#include "engine/ui/Label.h"
#include "guild/dungeon/GroupCopyDonateViewLogic.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "util/CodeText.h"
#include "util/Format.h"

COMPONENT_TYPE(GroupCopyDonateView) {}

void GroupCopyDonateView::OnBindViewElements()
{
    OnClick("offset/Exit", [this] { Close(); });
    for (const auto& [button, count] : {std::pair("offset/Button", 1), std::pair("offset/Button1", 10)})
    {
        OnClick(button, [count = count] { GroupCopyDonateViewLogic::Instance().DonateAction(count); });
    }

    // The keys are the donation counts as text, the same ones that DonateAction looks up. Without
    // a row the labels keep what they had.
    const auto show = [this](const char* key, const std::string& page, const std::string& price)
    {
        if (const auto row = GroupCopyDonateCfgHelper::Instance().GetCfg(key))
        {
            Find<Label>(page + "/Shuxing")->SetText(std::to_string(row->contribution));
            Find<Label>(page + "/Gongji")->SetText(FormatText(Text(TextKey::DonationBonus), row->increValue));
            Find<Label>(price + "/Label")->SetText(std::to_string(row->gold));
        }
    };
    show("1", "offset/Page1", "offset/Zuan1");
    show("10", "offset/Page2", "offset/Zuan2");
}

void GroupCopyDonateView::UpdateView()
{
    Find<Label>("offset/Shuxing")
        ->SetText(Text(TextKey::TeamBonus) + std::to_string(GroupCopyDonateViewLogic::Instance().CurDonateValue()) +
                  "%");
}
