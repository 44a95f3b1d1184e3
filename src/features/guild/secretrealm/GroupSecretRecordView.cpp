/*
 * Draws the log of attacks as a scrolling list, and the popup that tells what was earned. The log
 * view is itself the list's source: Refresh makes the list ask it for the number of rows, their
 * height and their cells. It copies no records but reads them from GroupSecretViewDataMgr each
 * time, so the list must be refreshed whenever they change. The reward buttons only send requests;
 * the popup is opened from the reply.
 */
#include "guild/secretrealm/GroupSecretRecordView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "guild/secretrealm/GroupSecretRecordLogic.h"
#include "guild/secretrealm/GroupSecretRecords.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

using UIUtility::SetText;

COMPONENT_TYPE(GroupSecretRecordView) {}
COMPONENT_TYPE(GroupSecretRecordItem) {}
COMPONENT_TYPE(UIGroupSecretDefendRewardView) {}

namespace
{

constexpr const char* Row = "Assets/Prefab/UI/MainCity/GroupSecret/Part_GroupSecretDefenseRecord.prefab";
// Must agree with the height of the row's prefab, or rows would overlap or leave gaps.
constexpr float RowHeight = 116;

} // namespace

// --- the log

void GroupSecretRecordView::OnBindViewElements()
{
    // Connects the list to its source, which has to happen before UpdateView first refreshes it.
    Find<ListView>("offset/Scroll View")->Init(*this);
    OnClick("offset/btn_close", [this] { Close(); });
    OnClick("offset/btn_yijianlingqu", [] { GroupSecretRecordLogic::GetReward(GroupSecretRecordLogic::All); });
}

void GroupSecretRecordView::OnShowView()
{
    // The event keeps an open log up to date. The call after it is still needed, as records may
    // have changed while the log was hidden.
    untilHidden += UIEventMgr::Register(DefendRecordEvent::REOCRD_UPDATE, [this] { UpdateView(); });
    UpdateView();
}

void GroupSecretRecordView::UpdateView() const
{
    const auto& attacks = GroupSecretViewDataMgr::GetRecordDatas();
    Find("offset/Empty")->SetActive(attacks.empty());
    Find<ListView>("offset/Scroll View")->Refresh();
}

uint32_t GroupSecretRecordView::CountOfRows(ListView&)
{
    // Has to count the same list that CellForRow indexes, since a row number is used there without
    // a range check.
    return static_cast<uint32_t>(GroupSecretViewDataMgr::GetRecordDatas().size());
}

float GroupSecretRecordView::SpacingForRow(ListView&, int32_t)
{
    return RowHeight;
}

std::shared_ptr<Cell> GroupSecretRecordView::CellForRow(ListView& list, int32_t row)
{
    // Cells are reused under the name "attack", and the lambda supplies a template when a new one
    // is needed. Without a cell, null is handed on to the list.
    auto cell = list.GetCell("attack", [] { return UIPoolManager::Instance().GetUITemplate(Row, Id); });
    if (cell)
    {
        cell->Content()->GetOrAdd<GroupSecretRecordItem>()->UpdateData(*GroupSecretViewDataMgr::GetRecordDatas()[row]);
    }
    return cell;
}

// Sets every text, picture and button anew, because the row may have shown another attack before
// and would otherwise keep parts of it.
void GroupSecretRecordItem::UpdateData(const DefendRecord& attack) const
{
    engine::SceneObject& row = *Owner();
    const auto realm = GroupSecretResourceCfgHelper::Instance().GetCfgCatchException(attack.secretId);
    // The span is in milliseconds and the description takes seconds: 7,200,000 becomes 7200.
    const std::string time =
        TimeUtil::GetTimeDesc(TimeUtil::getTimeSpanToNow(attack.robTime) / TimeUtil::ONE_SECOND_MILLIS);
    // Names are free text, so they are escaped to keep the label from reading them as markup.
    SetText(row, "PlayerName", engine::Label::Escape(attack.name));
    // When the realm's table row is missing, the land's name stays empty and the icon below is
    // asked for item 0; the rest of the row is filled as usual.
    SetText(row, "time", FormatText(Text(TextKey::RealmPlunderedAgo), time, realm ? realm->name : ""));
    SetText(row, "TheServer", attack.ServerInfoAndGroupName());
    GameUtil::LoadItemIcon(UIUtility::Find<engine::Picture>(row, "res"), std::to_string(realm ? realm->reward : 0));
    SetText(row, "res/Sprite/Label", std::to_string(attack.robRes));
    SetText(row, "gold/Sprite/Label", std::to_string(attack.dropDiamond));
    SetText(row, "groupSupply/Sprite/Label", std::to_string(attack.robGS));
    SetText(row, "groupExp/Sprite/Label", std::to_string(attack.robGE));
    UIUtility::Find(row, "btn_jiangli")->SetActive(attack.hasKey);
    // The id is copied, since the click comes long after the reference to the record may have
    // become invalid.
    UIUtility::SetClick(row, "btn_jiangli", [id = attack.id] { GroupSecretRecordLogic::GetReward(id); });
    UIUtility::SetClick(row, "btn_dian", GameUtil::FunctionNotOpen);
}

// --- the reward

void UIGroupSecretDefendRewardView::OnBindViewElements()
{
    OnClick("offset/Bg/Bg/btn_queren", [this] { Close(); });
}

void UIGroupSecretDefendRewardView::InitData(const ViewData& data)
{
    // Takes the pair in the order in which GroupSecretDefendRewardLogic::ShowView packs it: {3, 2}
    // gives 3 in the upper text and "X 2" for the keys.
    const auto [defences, keys] = Read<Data>(data);
    SetText(*Owner(), "offset/Label", FormatText(Text(TextKey::PlunderedTimes), defences));
    SetText(*Owner(), "offset/Bg/Sprite/Sprite/Sprite/Label", FormatText("X {0}", keys));
}
