/*
 * Offers the arena modes as three slots and leads into the one clicked. A mode's type maps to an
 * unlock gate, and that one mapping decides the look of the slot, the text on a closed one and
 * what a click does, so the three agree. Names and states are set anew each time the window is
 * shown.
 */
#include "arena/UIPVPEntry.h"

#include "arena/ArenaMgr.h"
#include "campaign/CopyCfg.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "maincity/HotPoint.h"
#include "peakarena/PeakArenaLogic.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "tables/AppReview/AppReview.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "tables/pve/CopyInfoCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <optional>

using CONFIG_AppReview::AppReview;

COMPONENT_TYPE(UIPVPEntry) {}

namespace
{

constexpr int32_t Announced = 23; // the mode that nobody can enter yet

struct EntrySlot
{
    const char* path;
    int32_t type;
};
// The order matters: OnShowView pairs slot i with entry i of the PVP entry list, so moving a row
// here changes which name it gets.
constexpr EntrySlot Slots[] = {
    {"Zuo", CopyType::COPY_TYPE_ARENA}, {"ZhongJian", CopyType::COPY_TYPE_PEAK_ARENA}, {"You", Announced}};

// Nothing for a type without a gate, such as Announced; the callers take that as closed.
std::optional<eOpenLevelType> GateOfMode(int32_t type)
{
    switch (type)
    {
    case CopyType::COPY_TYPE_ARENA:
        return eOpenLevelType::ARENA;
    case CopyType::COPY_TYPE_PEAK_ARENA:
        return eOpenLevelType::PEAK_ARENA;
    default:
        return std::nullopt;
    }
}

// Without a gate or a table row there is no level to name, so the general closed text is given.
std::string WhenItOpens(int32_t type)
{
    const auto gate = GateOfMode(type);
    const auto row = gate ? OpenLevelLimitHelper::GetOpenLevelLimitCfg(*gate) : nullptr;
    return row ? FormatText(Text(TextKey::ArenaOpensAtLevel), row->minLevel) : Text(TextKey::ArenaIsClosed);
}

} // namespace

UIPVPEntry* UIPVPEntry::Show()
{
    return UIManager::Instance().ShowView<UIPVPEntry>();
}

bool UIPVPEntry::IsCopyOpen(int32_t type)
{
    const auto gate = GateOfMode(type);
    return gate && OpenLevelLimitHelper::CheckOpenIsTips(*gate, false);
}

void UIPVPEntry::SelectItems(int32_t type)
{
    const auto gate = GateOfMode(type);
    if (!gate)
    {
        return GameUtil::FunctionNotOpen();
    }
    if (OpenLevelLimitHelper::CheckOpenIsTips(*gate, true))
    {
        // Only two types have a gate, so whatever isn't the arena is the peak arena here; a third
        // gated type would need its own branch.
        type == CopyType::COPY_TYPE_ARENA ? ArenaMgr::Instance().EnterArenaMainView()
                                          : PeakArenaLogic::ShowPeakArenaView();
    }
}

void UIPVPEntry::OnBindViewElements()
{
    OnClick("FanHui", [this] { Close(); });
    for (const EntrySlot& slot : Slots)
    {
        OnClick(slot.path, [type = slot.type] { SelectItems(type); });
    }
    HotPoint::Follow(RedPointType::PVP_ENTRY_WINDOW_ARENA, Find("Zuo"));
    HotPoint::Follow(RedPointType::HOME_WINDOW_PEAK_ARENA, Find("ZhongJian"));
}

void UIPVPEntry::OnShowView()
{
    const auto entries = CopyInfoCfgHelper::Instance().GetPVPCopyEntryList();
    for (size_t i = 0; i < std::size(Slots); ++i)
    {
        // A list shorter than the slots gives null, which leaves the name blank instead of reading
        // past the end.
        UpdateBtnState(Slots[i].path, i < entries.size() ? entries[i] : nullptr, Slots[i].type);
    }
    Find("You")->SetActive(AppReview::GetOpenStateByType(AppReview::funType::OPEN_CDKEY));
}

void UIPVPEntry::UpdateBtnState(const char* slot, const std::shared_ptr<const CONFIG_pve::copyEntry>& entry,
                                int32_t type)
{
    SceneObject& object = *Find(slot);
    const bool isOpen = IsCopyOpen(type);
    UIUtility::Find<Label>(object, "Label2")->SetText(entry ? entry->name : "");
    UIUtility::Find(object, "Label1")->SetActive(!isOpen);
    UIUtility::Find<Label>(object, "Label1")->SetText(isOpen ? "" : WhenItOpens(type));
    GameUtil::GrayTexture(UIUtility::Find<Picture>(object, "BgTexture"), !isOpen);
}
