/*
 * Holds an on/off value, shows it through the mark and keeps toggles of one group and view from
 * staying on together. A click or SetValue passes the validator, then Change switches off the
 * group's other one, stores the value and lets Tell run the change list. Toggles find each other
 * through g_grouped. Until OnFirstFrame a change is stored and shown, but nobody is told.
 */
#include "engine/ui/Toggle.h"

#include "engine/scene/World.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"

#include <algorithm>

namespace engine
{

namespace
{

Ref<Toggle> g_currentToggle;
std::vector<Ref<Toggle>> g_grouped; // those that are on and in a group

/// Toggles below the same one can be of one group.
const SceneObject* ViewOf(const Toggle& toggle)
{
    // Each panel on the way up replaces the last, so the outermost below the root remains. Without
    // one it is null, and such toggles share a view.
    const SceneObject* view = nullptr;
    for (const SceneObject* object = toggle.Owner(); object && !object->Get<UIRoot>(); object = object->Parent())
    {
        view = object->Get<Panel>() ? object : view;
    }
    return view;
}

} // namespace

COMPONENT_TYPE(Toggle)
{
    type.Field("value", &Toggle::m_value)
        .Field("group", &Toggle::group)
        .Field("canBeNone", &Toggle::canBeNone)
        .Field("mark", &Toggle::mark);
}

Toggle* Toggle::Current()
{
    return g_currentToggle.Get();
}

Toggle* Toggle::ActiveOfGroup() const
{
    const auto found = std::find_if(g_grouped.begin(), g_grouped.end(),
                                    [this](const auto& toggle)
                                    { return toggle && toggle->group == group && ViewOf(*toggle) == ViewOf(*this); });
    return found == g_grouped.end() ? nullptr : found->Get();
}

void Toggle::SetValue(bool value)
{
    if (value == m_value)
    {
        return;
    }
    bool allowed = true;
    if (validator)
    {
        World::Guard(*this, "validator", [&] { allowed = std::function(validator)(value); });
    }
    if (allowed)
    {
        Change(value);
    }
}

void Toggle::Change(bool value)
{
    // Out of the list first, or ActiveOfGroup could find this toggle itself.
    std::erase_if(g_grouped, [this](const auto& toggle) { return !toggle || toggle == this; });
    if (value && group != 0)
    {
        if (Toggle* other = ActiveOfGroup())
        {
            // Not by SetValue, so the other one's validator has no say.
            other->Change(false);
        }
        g_grouped.push_back(this);
    }
    m_value = value;
    ShowMark();
    if (m_alive)
    {
        Tell();
    }
}

void Toggle::Tell()
{
    // A handler may switch another toggle, so the outer one is put back afterwards.
    const Ref<Toggle> outer = std::exchange(g_currentToggle, Ref<Toggle>(this));
    onChanged.Run(this, "change list");
    g_currentToggle = outer;
}

void Toggle::ShowMark()
{
    // Deactivating its own object would take the toggle along, so there only the widget is
    // disabled.
    if (mark && mark->Owner() != Owner())
    {
        mark->Owner()->SetActive(m_value);
    }
    else if (mark)
    {
        mark->SetEnabled(m_value);
    }
}

void Toggle::OnWake()
{
    if (!mark)
    {
        mark = Owner()->Get<Widget>("Mark");
    }
    ShowMark();
    if (m_value && group != 0)
    {
        g_grouped.push_back(this); // another one may be switched on before the first frame
    }
}

void Toggle::OnFirstFrame()
{
    m_alive = true;
    if (m_value)
    {
        Change(true); // in case another one of the group is on
        return;
    }
    Tell();
}

void Toggle::OnClick()
{
    if (!m_value || group == 0 || canBeNone)
    {
        SetValue(!m_value);
    }
}

} // namespace engine
