/*
 * Provides an item icon that is fetched, reset and then filled. GetItemIcon goes through Take to
 * Reset, which hides the optional parts, drops the handlers and binds the touches, so that nothing
 * of an earlier use remains. The fill methods all end in ShowItem, which sets picture, quality,
 * name and count. The name stays hidden after a reset, as ShowItem only writes its text. Touches
 * on the icon flip the selection mark first and then call the owner's handler, if there is one.
 */
#include "items/widgets/PartItemIcon.h"

#include "core/Pools.h"
#include "engine/base/Log.h"
#include "engine/scene/Collider.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "items/ItemUtils.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/CommonTipsLogic.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

using engine::EventListener;
using engine::SceneObject;
using UIUtility::Find;

COMPONENT_TYPE(PartItemIcon) {}

namespace
{

constexpr const char* Template = "Assets/Prefab/UI/MainCity/Common/Part_GoodsItem.prefab";
constexpr float EffectSeconds = 1;
constexpr engine::Vec3 CellSize{104, 124, 0}; // with the name

// Parts that an icon from the pool may still show.
constexpr const char* Extras[] = {"Name",
                                  "Reduce",
                                  "Hot",
                                  "Select1",
                                  "Select2",
                                  "SuiPian",
                                  "HunYu",
                                  "Fx_effect1",
                                  "fx_ui_saoguang",
                                  "Soul_effect_zuo",
                                  "Soul_effect_you",
                                  "Default",
                                  "Count",
                                  "first_drop_bg"};

} // namespace

// --- from the pool and back

PartItemIcon* PartItemIcon::GetItemIcon(SceneObject* parent, bool active, bool recycle)
{
    // The recycle flag only decides where the object comes from. Take treats both alike and gives
    // null if the object can't be added to the parent.
    PartItemIcon* icon =
        Take(parent, recycle ? Pools::CreateFromCommonPool(Template, parent)
                             : UIPoolManager::Instance().GetUITemplate(Template, ViewID::UI_MainViewNew));
    if (icon)
    {
        icon->Owner()->SetActive(active);
    }
    return icon;
}

PartItemIcon* PartItemIcon::GetEmptyItem(SceneObject* parent)
{
    PartItemIcon* icon = GetItemIcon(parent);
    if (icon)
    {
        // Filling such an icon later doesn't remove the placeholder, because ShowItem leaves
        // Default, Quality and Icon as they are. SetDefault(false) has to be called for that.
        icon->SetDefault(true);
    }
    return icon;
}

PartItemIcon* PartItemIcon::Take(SceneObject* parent, SceneObject* object)
{
    if (!UIUtility::AddChildToTarget(parent, object))
    {
        return nullptr;
    }
    // An object from the pool may still have the component of its former use, so one is added only
    // if it is missing.
    auto* const icon = object->GetOrAdd<PartItemIcon>();
    icon->Reset(); // at once: below a hidden object it wakes up long after it was filled
    return icon;
}

void PartItemIcon::Reset()
{
    m_id = m_count = 0;
    m_stack.clear();
    m_selectMark = {};
    bPressShowTip = false;
    ItemOnClick = CutOnClick = nullptr;
    ItemOnPress = CutOnPress = nullptr;
    // Has to come before the loop: it turns Name and Count on, and the loop hides them again,
    // which leaves Quality and Icon visible.
    SetDefault(false);
    for (const char* part : Extras)
    {
        Show(part, false);
    }
    // Undoes EnlargeDragRec, which an earlier user may have called.
    Find<engine::Widget>(*Owner(), "")->SetColliderSize(engine::ColliderSize::Always);
    if (auto* const growth = Owner()->Get<engine::TweenScale>())
    {
        growth->SetEnabled(false); // of a window that has closed meanwhile
    }
    BindEvent();
}

void PartItemIcon::BindEvent()
{
    // The callbacks read the handler members at the time of the touch, so an owner can set or
    // change his handlers later without binding again.
    EventListener& touches = EventListener::Get(*Owner());
    touches.onClick = [this](SceneObject&)
    {
        ToggleSelected();
        if (ItemOnClick)
        {
            ItemOnClick();
        }
    };
    touches.onPress = [this](SceneObject&, bool isPressed)
    {
        // The mark flips whether isPressed is true or false, so a press and its release cancel
        // out. The click after them makes the change that lasts.
        ToggleSelected();
        if (ItemOnPress)
        {
            ItemOnPress(isPressed);
        }
    };
    // Touches here go to the cut handlers alone and leave the selection mark as it is. The
    // template has to contain this part.
    EventListener& minus = EventListener::Get(*Find(*Owner(), "Reduce"));
    minus.onClick = [this](SceneObject&)
    {
        if (CutOnClick)
        {
            CutOnClick();
        }
    };
    minus.onPress = [this](SceneObject&, bool isPressed)
    {
        if (CutOnPress)
        {
            CutOnPress(isPressed);
        }
    };
}

// --- what it shows

bool PartItemIcon::IsShowDebris(int32_t id)
{
    const auto weapon = ItemCfgHelper::getMagicCfg(id);
    // A weapon row decides alone: magicType 1 makes it a piece, any other value doesn't, and the
    // item type is then not asked.
    return weapon ? weapon->magicType == 1 : ItemCfgHelper::GetItemTypeById(id) == ItemBag::Piece;
}

void PartItemIcon::SetData(int32_t id, int32_t count, bool isFirstMarkShow)
{
    ShowItem(id, count, false, isFirstMarkShow);
}

void PartItemIcon::SetDataShowZero(int32_t id, int32_t count)
{
    ShowItem(id, count, true, false);
}

void PartItemIcon::SetData(const std::string& stack, int32_t id, int32_t count)
{
    // Only this variant sets the stack. The other fill methods leave it as it was, and Reset
    // clears it.
    m_stack = stack;
    ShowItem(id, count, false, false);
}

void PartItemIcon::SetItemOrHeroId(const std::string& id)
{
    // Keeps the count of the last fill. Text that is no number is logged and changes nothing.
    if (const auto number = TryParseInt(id))
    {
        ShowItem(*number, m_count, false, false);
    }
    else
    {
        engine::Log::Error("Invalid item template id: {}", id);
    }
}

void PartItemIcon::ShowItem(int32_t id, int32_t count, bool showZero, bool isFirstDrop)
{
    // Both are stored even if the tables have no row for the ID; the parts on display then stay as
    // they were.
    m_id = id;
    m_count = count;
    const auto row = ItemCfgHelper::GetConfig(id);
    if (!row)
    {
        return;
    }
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "Icon"), ItemUtilExt::PictureOf(id));
    Find<engine::Sprite>(*Owner(), "Quality")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    SetNameTxt(row->name);
    // SetCount also turns the label on, so the Show after it has to come second, or a count of 0
    // would be visible without showZero.
    SetCount(std::to_string(count));
    Show("Count", showZero || count > 0);
    Show("SuiPian", IsShowDebris(id));
    Show("HunYu", ItemCfgHelper::GetItemTypeById(id) == ItemBag::SoulStone);
    Show("first_drop_bg", isFirstDrop);
    // The tip is added only while filling, so bPressShowTip has to be set between fetching the
    // icon, which clears it, and setting its data.
    if (bPressShowTip)
    {
        UIItemTipsMgr::AddItemTip(Owner(), std::to_string(id));
    }
}

void PartItemIcon::SetDefault(bool isEmpty)
{
    // With false, Name and Count are shown even if they had been hidden on purpose, so callers who
    // want them hidden have to do that afterwards.
    for (const char* part : {"Quality", "Icon", "Name", "Count"})
    {
        Show(part, !isEmpty);
    }
    Show("Reduce", false);
    Show("Default", isEmpty);
}

void PartItemIcon::SetCount(const std::string& text)
{
    Find<engine::Label>(*Owner(), "Count")->SetText(text);
    // Shows the label too, so that a text of the caller's own, such as 3/10, appears even after a
    // fill with a count of 0 has hidden it.
    Show("Count", true);
}

std::string PartItemIcon::NameTxt() const
{
    return Find<engine::Label>(*Owner(), "Name")->Text();
}

void PartItemIcon::SetNameTxt(const std::string& text)
{
    Find<engine::Label>(*Owner(), "Name")->SetText(text);
}

void PartItemIcon::SetScale(float scale)
{
    Owner()->SetLocalScale(engine::Vec3(scale));
}

void PartItemIcon::EnlargeDragRec()
{
    // Automatic sizing has to be off, or the widget could replace the size set in the next step
    // with its own.
    Find<engine::Widget>(*Owner(), "")->SetColliderSize(engine::ColliderSize::Never);
    Find<engine::BoxCollider>(*Owner(), "")->size = CellSize;
}

void PartItemIcon::Show(std::string_view part, bool isShown) const
{
    SceneObjectExtension::FastVisible(Owner()->FindChild(part), isShown);
}

// --- choosing

void PartItemIcon::SetSelectedState(GoodSelectState state)
{
    Show("Select1", state == GoodSelectState::Green_TickOff);
    Show("Select2", state == GoodSelectState::Yellow_Frame);
    // Remembers which of the two marks ToggleSelected has to flip. For None the name is empty, and
    // touches then change no mark.
    m_selectMark = state == GoodSelectState::None           ? std::string_view()
                   : state == GoodSelectState::Yellow_Frame ? "Select2"
                                                            : "Select1";
}

void PartItemIcon::ToggleSelected() const
{
    const SceneObject* mark = m_selectMark.empty() ? nullptr : Owner()->FindChild(m_selectMark);
    if (mark)
    {
        // Goes by what is visible now, so it flips the state that SetSelectedState or the last
        // touch has left.
        Show(m_selectMark, !mark->IsActive());
    }
}

// --- effects

void PartItemIcon::PlayEffect(const std::string& effect)
{
    Show(effect, false); // begins anew
    Show(effect, true);
    // Drops the pending end of the same effect. Started at 0 and again at 0.6 seconds, it would
    // otherwise vanish at 1 second instead of 1.6. The effect's name is the key of the call, so
    // other effects keep their own time.
    CancelCalls(effect);
    // The lambda holds a copy of the name, because the caller's string may be gone when the second
    // is over.
    CallLater(
        EffectSeconds, [this, effect] { Show(effect, false); }, effect);
}
