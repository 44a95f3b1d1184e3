/*
 * Shows one dungeon level before its fight: texts, fights left, drops, bosses and donors. Clicks
 * go to the GroupCopyDetailsLogic singleton, which also supplies the level and its record.
 * OnShowView closes the view when no level is chosen, otherwise it subscribes to changes; OnActive
 * puts away the other fighter's panel and then fills everything through UpdateView. ShowFightsLeft
 * also runs on its own when the player's chapter records are synced. The record may be missing,
 * which leaves the bosses and donors empty.
 */
#include "guild/dungeon/GroupCopyDetailsView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/MonsterHeadPart.h"
#include "campaign/MonsterTipsLogic.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "guild/dungeon/GroupCopyDetailsLogic.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "items/widgets/PartItemIcon.h"
#include "net/DataSynHelper.h"
#include "protocol/GroupCopyBattle/GroupCopyBattle.pb.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/ColorUtils.h"
#include "util/Format.h"

COMPONENT_TYPE(GroupCopyDetailsView) {}

void GroupCopyDetailsView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().isDisposable = true;
}

void GroupCopyDetailsView::OnBindViewElements()
{
    OnClick("Intro_BackBt", [this] { Close(); });
    OnClick("bangpaifuben/paihang", [] { GroupCopyDetailsLogic::Instance().ShowServerDamageRank(); });
    OnClick("bangpaifuben/zhanzhu/zhanzhu", [] { GroupCopyDetailsLogic::Instance().ConfirmAddBuff(); });
    SetEnterEmbattleDelegate([] { GroupCopyDetailsLogic::Instance().EnterEmbattle(); });
}

void GroupCopyDetailsView::SetEnterEmbattleDelegate(std::function<void()> onClick)
{
    OnClick("EnterMercConfig", std::move(onClick));
}

void GroupCopyDetailsView::OnShowView()
{
    const auto& level = GroupCopyDetailsLogic::Instance().CurrentLevel();
    if (!level)
    {
        return Close();
    }
    untilHidden += GroupCopyMainLogic::LeaveWithoutGuild();
    // The chapter is copied into the callback, so a later sync recounts the chapter that was shown
    // at opening. Just the count is redrawn, not the whole view.
    untilHidden += DataSynHelper::WhenSynced<UserGroupCopyMapRecordHolder>([this, chapter = level->mapID]
                                                                           { ShowFightsLeft(chapter); });
}

void GroupCopyDetailsView::OnActive()
{
    const GroupCopyDetailsLogic& logic = GroupCopyDetailsLogic::Instance();
    // Comes first so that the begin button starts out usable. ShowBattleBtnGrayAndTips has to be
    // called after this, or its panel would be hidden again.
    HideOtherFighter();
    // The temporary shared_ptr lives until the call returns, so UpdateView may use the raw pointer
    // but must not keep it.
    UpdateView(*logic.CurrentLevel(), logic.Record().get());
}

void GroupCopyDetailsView::OnHideView()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find("CanAchiv/List"));
}

void GroupCopyDetailsView::UpdateView(const CopyCfg& level, const GroupCopyLevelRecord* record)
{
    Find<Label>("LevelNameLabel")->SetText(level.name);
    Find<Label>("LevelIntroLabel")->SetText(level.intro);
    const auto row = GroupCopyLevelCfgHelper::Instance().GetCfg(std::to_string(level.levelID));
    Find<Label>("GroupLabel/GroupExp")->SetText(std::to_string(row ? row->groupExp : 0));
    ShowFightsLeft(level.mapID);
    ShowDrops(level.levelID);
    ShowBosses(record);
    SetBuffRankPanel(record);
}

void GroupCopyDetailsView::ShowFightsLeft(int32_t chapter)
{
    constexpr int32_t Usual = 2;
    const std::string id = std::to_string(chapter);
    const auto own = UserGroupCopyMapRecordHolder::Instance().getRecord(id);
    const auto row = GroupCopyMapCfgHelper::Instance().GetCfg(id);
    // The player's own record wins, then the chapter's enterCount from the table, then 2. With a
    // record of 0 and an enterCount of 3 it shows 0 in red; without the record it shows 3 in
    // white.
    const int32_t left = own ? own->leftFightCount : row ? row->enterCount : Usual;
    auto* const label = Find<Label>("SweepNumLabel/SweepNum");
    label->SetText(std::to_string(left));
    label->SetColor(left > 0 ? StandardColor::vWhite : StandardColor::vRed);
}

void GroupCopyDetailsView::ShowDrops(int32_t level)
{
    constexpr float Size = 0.8f;
    auto* const grid = Find<Grid>("CanAchiv/List");
    // UpdateView can run again on an open view. The old icons leave the grid first, or the drops
    // would be listed twice.
    GameUtil::DeleteAllChildrenToCommonPool(grid->Owner());
    for (const ItemVo& drop : CopyCfgHelper::Instance().GetCopyItemVo(level))
    {
        PartItemIcon* const icon = PartItemIcon::GetItemIcon(grid->Owner());
        icon->bPressShowTip = true;
        icon->SetData(drop.itemInfo.itemID, drop.itemInfo.itemNum, false);
        icon->Owner()->SetLocalScale({Size, Size, 1});
    }
    grid->LayOutNow();
}

void GroupCopyDetailsView::ShowBosses(const GroupCopyLevelRecord* record)
{
    auto* const list = Find<Table>("Enemy/List");
    GameUtil::DeleteAllChild(list->Owner());
    // A record can exist without boss data, so both are checked. The list has been emptied by now
    // and stays empty on the early return.
    const auto* const bosses = record ? record->MDatas() : nullptr;
    if (!bosses)
    {
        const auto& level = GroupCopyDetailsLogic::Instance().CurrentLevel();
        engine::Log::Info("显示帮派副本详情页，发现怪物数据为空，关卡id:{}", level ? level->levelID : 0);
        return;
    }
    for (const GroupCopyMonsterSynStruct& boss : *bosses)
    {
        const auto monster = MonsterCfgMgr::GetById(boss.id);
        if (!monster)
        {
            break;
        }
        MonsterHeadPart head;
        head.Init(*list->Owner());
        head.UpdateData({monster, true});
        // Life is passed as a share: 250 of 1000 gives 0.25. A totalHP of 0 gives 0 instead of a
        // division by zero.
        head.SetCurrentHP(boss.totalHP > 0 ? static_cast<float>(boss.curHP) / static_cast<float>(boss.totalHP) : 0);
        MonsterTipsLogic::AddTipsListener(head.Object(), boss.id, true);
    }
    list->MarkForLayout();
}

void GroupCopyDetailsView::SetBuffRankPanel(const GroupCopyLevelRecord* record)
{
    // Stands in for a missing record or map, so the container is still updated, with no donors.
    static const tsl::ordered_map<std::string, int32_t> nobody;
    const auto& donors = record && record->BuffMap() ? *record->BuffMap() : nobody;
    UITableExtension::UpdateContainer<engine::Widget>(
        Find<Grid>("bangpaifuben/zhanzhu/Scroll View/Grid"), donors,
        UIPoolManager::Instance().GetUITemplate(
            "Assets/Prefab/UI/MainCity/GuildDungeon/Part_GroupCopyBattleView.prefab", Id),
        [](const auto& donor, engine::Widget& row)
        {
            UIUtility::SetText(*row.Owner(), "Name", engine::Label::Escape(donor.first));
            UIUtility::SetText(*row.Owner(), "Value", std::to_string(donor.second));
        },
        true);
    // Donors can be non-empty only if there is a record, which makes this dereference valid. The
    // value is in percent and P multiplies by 100, so 25 is passed on as 0.25.
    const double total = donors.empty() ? 0 : record->GetBuffValue();
    Find<Label>("bangpaifuben/zhanzhu/Label")->SetText(Text(TextKey::TeamBonus) + FormatText("{0:P}", total / 100));
}

void GroupCopyDetailsView::ShowBattleBtnGrayAndTips(const GroupCopyBattle::CopyBattleRoleStruct& fighter)
{
    GameUtil::GrayBtn(Find<Button>("EnterMercConfig"), true);
    Find("BG/offset")->SetActive(true);
    Find<Label>("BG/offset/Ready")->SetText(engine::Label::Escape(fighter.state()));
    // Players choose their names, so they are escaped to keep brackets in them from being read as
    // label markup.
    Find<Label>("BG/offset/Name")->SetText(engine::Label::Escape(fighter.rolename()));
    Find<Picture>("BG/offset/Head/Icon")->SetMainTexture(SpriteUtil::GetHeadImageTexture(fighter.roleicon()));
}

void GroupCopyDetailsView::HideOtherFighter()
{
    GameUtil::GrayBtn(Find<Button>("EnterMercConfig"), false);
    Find("BG/offset")->SetActive(false);
}
