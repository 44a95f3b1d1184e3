/*
 * Edits a list of steps through a single form. Selecting a number in the popup list first offers
 * to save what was typed for the step that leaves, then fills the form from the new one. m_kind is
 * the kind in the form, which decides the visible lines and the saved fields. Typing is noticed by
 * comparing the form's written text with m_untouched, taken when the step was shown or saved.
 * Adding, inserting and removing change m_steps first, then renumber it and rebuild the popup, and
 * select a step last.
 */
#include "editors/plot/UIPlotEditData.h"

#include "core/AssetManager.h"
#include "editors/plot/DynamicTextView.h"
#include "engine/ui/Layout.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "story/PlotEventContainer.h"
#include "ui/UICustomPopupList.h"
#include "ui/UIMsgBox.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>

using engine::SceneObject;
using engine::TextInput;
using engine::Toggle;

COMPONENT_TYPE(UIPlotEditData) {}

/// The editor of such texts goes on filling its own one.
static std::shared_ptr<DynamicTextCfg> CopyOf(const std::shared_ptr<DynamicTextCfg>& text)
{
    return text ? std::make_shared<DynamicTextCfg>(*text) : nullptr;
}

void UIPlotEditData::OnWake()
{
    UIPlotEditBase::OnWake();
    SceneObject& root = *Owner();
    m_orderList = UIUtility::Find<UICustomPopupList>(root, "Content/Steps/orderList");
    m_orderList->onChanged.Set([this] { OnOrderListChange(); });
    UIUtility::SetClick(root, "Content/Steps/AddButton", [this] { OnAddOrderButton(); });
    UIUtility::SetClick(root, "Content/Steps/SaveStepButton", [this] { SaveOrderData(); });
    UIUtility::SetClick(root, "Content/Change/InsertButton", [this] { OnInsertOrderButton(); });
    UIUtility::SetClick(root, "Content/Change/RemoveButton", [this] { OnRemoveOrderButton(); });
    UIUtility::SetClick(root, "Content/List/Table/ModelId/CreateModelButton", [this] { OnCreateModelButton(); });
    UIUtility::SetClick(root, "Content/Stage/DeleteModelButton", [this] { OnDeleteModelButton(); });

    // Fills the form before there is a plot. m_shown stays null, so SaveOrderData has no step to
    // write to yet.
    PlotCfg first;
    first.actionType = m_kind;
    first.leftModelType = first.rightModelType = ePlayerType::HIRE;
    m_form.Show(&first);
    UpdateView();
    m_form.Control<UICustomPopupList>("actionType")
        .SetItemCellClickAction([this](int32_t kind) { ItemCellClickHandler(kind); });
    m_form.Control<UICustomPopupList>("battleOrder").onChanged.Set([this] { UpdateView(); });
}

// --- the form

eBattleOrder UIPlotEditData::Order() const
{
    // A scratch step receives this one field from the controls, so the shown step is not touched.
    PlotCfg step;
    m_form.Save(&step, {"battleOrder"});
    return step.battleOrder;
}

void UIPlotEditData::UpdateView()
{
    // A copy, because the lines of the battle order are appended to it below.
    PlotItems::Items items = PlotItems::Of(m_kind);
    if (m_kind == eActionType::BattleOrder)
    {
        const PlotItems::Items& ofOrder = PlotItems::Of(Order());
        items.insert(items.end(), ofOrder.begin(), ofOrder.end());
        // This overwrites the result in the form, so a step's own result has to be filled in after
        // this call.
        m_form.Control<UICustomPopupList>("result").SetValue("胜利");
    }
    ShowItems(items);
    ShowDynamicText(m_kind == eActionType::DynamicText);
}

void UIPlotEditData::ShowDynamicText(bool isShown)
{
    if (isShown && !m_dynamicText)
    {
        SceneObject* const object =
            AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/PlotEditor/UI_DynamicTextEditor.prefab");
        UIUtility::AddChildToTarget(m_table->Owner(), object);
        object->SetName("DynamicText");
        m_dynamicText = UIUtility::Find<DynamicTextView>(*object, "");
    }
    if (m_dynamicText)
    {
        m_dynamicText->Owner()->SetActive(isShown);
    }
}

void UIPlotEditData::ItemCellClickHandler(int32_t kind)
{
    // Only the form changes its kind here; the shown step stays as it is until a save. The flags
    // and sound paths are cleared so that those set for the previous kind do not slip into the new
    // one.
    m_kind = static_cast<eActionType>(kind);
    for (const char* const flag : {"canNotSkip", "noneStopGame", "roleModelIsInBattle"})
    {
        m_form.Control<Toggle>(flag).SetValue(false);
    }
    UIUtility::Find<Toggle>(*m_table->Owner(), "BackgroundSound/isBgSoundToggle")->SetValue(false);
    m_form.Control<TextInput>("soundManPath").SetValue("");
    m_form.Control<TextInput>("soundWomanPath").SetValue("");
    UpdateView();
}

void UIPlotEditData::OnOrderListChange()
{
    // The data is the stepId given in InitOrderPopupList, so number 3 is m_steps[2].
    if (const std::any number = m_orderList->Data(); number.has_value())
    {
        SetOrderData(m_steps.at(static_cast<size_t>(std::any_cast<int32_t>(number)) - 1));
    }
}

void UIPlotEditData::SetOrderData(const std::shared_ptr<PlotCfg>& step)
{
    OfferToSave();
    ShowOrderData(step);
}

void UIPlotEditData::OfferToSave()
{
    // A step that was removed, or whose plot was replaced by LoadPlot, is no longer in the list,
    // and its typed values are dropped without a question.
    if (std::ranges::find(m_steps, m_shown) == m_steps.end() || !IsTyped())
    {
        return;
    }
    // Copied now, because ShowOrderData fills the form with another step right after the question
    // is put. Starting from the step keeps the fields that the form does not save for this kind.
    const auto typed = std::make_shared<PlotCfg>(*m_shown);
    SaveForm(*typed);
    // The answer may come when the editor is gone, hence the checked reference. The shared
    // pointers keep the step and the typed values alive until then.
    UIMsgBox* const box = UIMsgBox::Ask(fmt::format("第 {} 步改过了，要保存吗？", m_shown->stepId),
                                        [self = engine::Ref(this), step = m_shown, typed]
                                        {
                                            if (self)
                                            {
                                                self->TakeOver(step, *typed);
                                            }
                                        });
    if (box)
    {
        box->SetLeftText("不保存");
        box->SetRightText("保存");
    }
}

void UIPlotEditData::TakeOver(const std::shared_ptr<PlotCfg>& step, PlotCfg typed)
{
    // If step 3 was left and another was then inserted at 2, the typed copy still says 3 while the
    // step itself is 4 by now.
    typed.stepId = step->stepId; // there may be others before it by now
    *step = std::move(typed);
    // The writer may be back at this step before he answers, and the form then has to show what
    // was taken over.
    if (m_shown == step)
    {
        ShowOrderData(step);
    }
}

void UIPlotEditData::ShowOrderData(const std::shared_ptr<PlotCfg>& step)
{
    m_shown = step;
    // Has to be set before UpdateView, which picks the lines by it and loads the dynamic text view
    // if needed.
    m_kind = step->actionType;
    UpdateView();
    // The order to the battle comes before its result, which a change of the order resets.
    m_form.Show(step.get());
    if (m_dynamicText)
    {
        // Without the reset the view would go on showing the text of an earlier step.
        step->dynamicTextCfg ? m_dynamicText->InitView(CopyOf(step->dynamicTextCfg)) : m_dynamicText->ResetView();
    }
    // Read back from the controls instead of the step, as a value may come out of them
    // differently, which would look like typing.
    m_untouched = FormText();
}

void UIPlotEditData::SaveOrderData()
{
    if (m_shown)
    {
        SaveForm(*m_shown);
        // The saved state is the new baseline, so IsTyped is false again.
        m_untouched = FormText();
    }
}

void UIPlotEditData::SaveForm(PlotCfg& step) const
{
    m_form.Save(&step, PlotItems::SavedFor(m_kind));
    if (m_kind == eActionType::DynamicText)
    {
        // Relies on UpdateView having run for this kind, since that is what loads the view.
        step.dynamicTextCfg = CopyOf(m_dynamicText->GetDynamicTextCfg());
    }
}

std::string UIPlotEditData::FormText() const
{
    // Needs a shown step; IsTyped checks for one before it calls this.
    const auto typed = std::make_shared<PlotCfg>(*m_shown);
    SaveForm(*typed);
    // Otherwise a shown step that Renumber moves from 3 to 4 would count as typed in.
    typed->stepId = 0;
    return PlotFile::Write({typed});
}

// --- the steps

void UIPlotEditData::InitOrderPopupList()
{
    m_orderList->Clear();
    for (const std::shared_ptr<PlotCfg>& step : m_steps)
    {
        m_orderList->AddItem(std::to_string(step->stepId), step->stepId);
    }
}

void UIPlotEditData::ShowStep(int32_t number)
{
    // Selects by the label that InitOrderPopupList made from the number. The form is filled by the
    // list's change handler, not here.
    m_orderList->SetValue(std::to_string(number));
}

void UIPlotEditData::Renumber()
{
    for (int32_t i = 0; i < Count(); ++i)
    {
        m_steps[i]->stepId = i + 1;
    }
    InitOrderPopupList();
}

int32_t UIPlotEditData::TypedNumber(const char* path) const
{
    return ParseInt(UIUtility::Find<TextInput>(*Owner(), path)->Value());
}

void UIPlotEditData::NewPlot()
{
    // One blank step instead of none, so that the form has something to show.
    LoadPlot({std::make_shared<PlotCfg>()});
}

void UIPlotEditData::LoadPlot(PlotFile::Steps steps)
{
    // From here on OfferToSave no longer knows the old steps, so whoever wants the typed values
    // kept must save them before calling this.
    m_steps = std::move(steps);
    Renumber();
    ShowStep(Count());
}

void UIPlotEditData::OnAddOrderButton()
{
    m_steps.push_back(std::make_shared<PlotCfg>());
    Renumber();
    ShowStep(Count());
}

void UIPlotEditData::OnInsertOrderButton()
{
    const int32_t number = TypedNumber("Content/Change/insertAt");
    if (number >= 1 && number < Count())
    {
        // With 2 typed and 5 steps, the new one goes to index 1, the old step 2 becomes 3, and
        // there are 6.
        m_steps.insert(m_steps.begin() + number - 1, std::make_shared<PlotCfg>());
        Renumber();
        ShowStep(number);
    }
}

void UIPlotEditData::OnRemoveOrderButton()
{
    const int32_t number = TypedNumber("Content/Change/stepToRemove");
    // Text that is no number gives 0 and ends here, before it could become a position in front of
    // the list.
    if (number < 1 || number > Count())
    {
        return;
    }
    m_steps.erase(m_steps.begin() + number - 1);
    // Removing the last remaining step leaves a blank one, as in NewPlot.
    if (m_steps.empty())
    {
        m_steps.push_back(std::make_shared<PlotCfg>());
    }
    Renumber();
    ShowStep(Count());
}

// --- models on the stage, without a step

void UIPlotEditData::OnCreateModelButton()
{
    // Carries the typed values straight to the stage; the plot's own steps are not changed.
    PlotCfg step;
    m_form.Save(&step, {"posId", "modelId", "playType", "modelMark", "modelDictionary"});
    step.actionType = eActionType::CreateRole;
    PlotEventContainer::Instance().ExecuteCommond(&step);
}

void UIPlotEditData::OnDeleteModelButton()
{
    PlotCfg step;
    step.actionType = eActionType::DeleteRole;
    step.modelId = UIUtility::Find<TextInput>(*Owner(), "Content/Stage/modelToDelete")->Value();
    step.modelMark = UIUtility::Find<TextInput>(*Owner(), "Content/Stage/markToDelete")->Value();
    for (const bool isUnit : {true, false}) // or an actor, whom the other button has made
    {
        step.roleModelIsInBattle = isUnit;
        PlotEventContainer::Instance().ExecuteCommond(&step);
    }
}
