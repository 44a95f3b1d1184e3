#pragma once

#include "core/ReusableComponent.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace engine
{
class SceneObject;
}

/// An item as nearly every screen shows it: its picture in a frame of its quality, its marks, how many, and its name.
/// Lists to choose from add a mark for what is chosen and a minus button.
class PartItemIcon : public RecycleComponent
{
    COMPONENT(PartItemIcon, RecycleComponent)

public:
    using SceneObject = engine::SceneObject;

    /// One from the common pool, where Recycle sends it back; or one of the object's own. Shows nothing yet.
    static PartItemIcon* GetItemIcon(SceneObject* parent, bool active = true, bool recycle = true);
    /// One that says that nothing is there.
    static PartItemIcon* GetEmptyItem(SceneObject* parent);
    /// Whether an item has the mark of pieces.
    static bool IsShowDebris(int32_t id);

    // --- what it shows

    /// An unknown item changes nothing; a count below 1 isn't shown.
    void SetData(int32_t id, int32_t count, bool isFirstMarkShow = false);
    void SetDataShowZero(int32_t id, int32_t count);
    /// A stack of the bag.
    void SetData(const std::string& stack, int32_t id, int32_t count);
    /// By the id's text; one that is no number gets a line in the log.
    void SetItemOrHeroId(const std::string& id);
    int32_t ModelId() const { return m_id; }
    int32_t Count() const { return m_count; }
    const std::string& SlotId() const { return m_stack; }

    void SetDefault(bool isEmpty);
    /// In place of the number, such as "3/10".
    void SetCount(const std::string& text);
    std::string NameTxt() const;
    void SetNameTxt(const std::string& text);
    // Hidden at first.
    void NameActive(bool isShown) { Show("Name", isShown); }
    void CutActive(bool isShown) { Show("Reduce", isShown); }
    void HotActive(bool isShown) { Show("Hot", isShown); }
    void SetScale(float scale);
    /// The whole cell drags the list that it is in.
    void EnlargeDragRec();

    // --- touches

    enum class GoodSelectState : int32_t
    {
        None,
        Yellow_Frame,
        Green_TickOff,
    };
    /// Shows this mark; from now on each click and press shows or hides it.
    void SetSelectedState(GoodSelectState state);

    /// Before SetData: a press tells about the item, and ItemOnPress is not called.
    bool bPressShowTip = false;
    std::function<void()> ItemOnClick;
    std::function<void(bool isPressed)> ItemOnPress;
    std::function<void()> CutOnClick;
    std::function<void(bool isPressed)> CutOnPress;

    // --- effects of a second, and the two halves of a soul

    void PlayEffect1() { PlayEffect("Fx_effect1"); }
    void ShowLightEffect() { PlayEffect("fx_ui_saoguang"); }
    void PlayEffectZuo() { PlayEffect("Soul_effect_zuo"); }
    void PlayEffectYou() { PlayEffect("Soul_effect_you"); }

    void OnGC() override { Reset(); }

private:
    static PartItemIcon* Take(SceneObject* parent, SceneObject* object);
    void Reset();
    void BindEvent();
    void ShowItem(int32_t id, int32_t count, bool showZero, bool isFirstDrop);
    void Show(std::string_view part, bool isShown) const;
    void ToggleSelected() const;
    void PlayEffect(const std::string& effect);

    int32_t m_id = 0;
    int32_t m_count = 0;
    std::string m_stack;
    std::string_view m_selectMark; // empty when there is nothing to choose
};
