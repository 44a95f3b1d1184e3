/*
 * Provides the editor for a kind of plot action, and finds the atlas and image of a model's
 * portrait. The factory owns one editor for each kind it knows and hands out plain pointers, so
 * callers must not delete them. For a battle's speech InitView has to come first, as it binds the
 * form that loading and saving go through. The portrait helpers log an error and return an empty
 * string when they find nothing.
 */
#include "editors/plot/PlotEditorFactory.h"

#include "battle/units/MonsterTables.h"
#include "editors/plot/PlotItems.h"
#include "engine/base/Log.h"
#include "hero/RoleCfgHelper.h"
#include "tables/role/RoleCfg.h"

// --- what is said in a battle

void BattleSayPlotEditor::InitView(engine::SceneObject& root)
{
    m_form.Bind(RecordTypeOf<PlotCfg>(), root, PlotItems::OfBattleSay());
    // A new record supplies the usual values, and only for the five fields named here.
    const PlotCfg usual;
    m_form.Show(&usual, {"fontStyle", "fontSize", "fontColor", "showCharCount", "showTime"});
}

void BattleSayPlotEditor::OnDataLoad(const PlotCfg* step)
{
    // Without a step the controls keep what they show, such as the usual values from InitView.
    if (step)
    {
        m_form.Show(step);
    }
}

std::shared_ptr<PlotCfg> BattleSayPlotEditor::OnDataSave() const
{
    // Each save makes a new record, so the step that was loaded stays unchanged. Fields outside
    // the form have their defaults.
    auto step = std::make_shared<PlotCfg>();
    m_form.Save(step.get());
    return step;
}

// --- all of them

PlotEditorFactory::PlotEditorFactory()
{
    m_editors[eActionType::BattleSay] = std::make_unique<BattleSayPlotEditor>();
    m_editors[eActionType::PlaySound] = std::make_unique<PlaySoundEditor>();
}

PlotEditorFactory& PlotEditorFactory::Instance()
{
    static PlotEditorFactory instance;
    return instance;
}

IPlotEditor* PlotEditorFactory::GetPlotEditor(eActionType kind) const
{
    const auto found = m_editors.find(kind);
    // Null for a kind without an editor, so callers have to check.
    return found == m_editors.end() ? nullptr : found->second.get();
}

// --- portraits

std::string PlotEditUtils::GetPlayerTypeByAtlas(ePlayerType type)
{
    switch (type)
    {
    // The main player and all three kinds of monsters share one atlas; only hires have another.
    case ePlayerType::MAINPLAYER:
    case ePlayerType::MONSTER:
    case ePlayerType::MONSTER_TINY_BOSS:
    case ePlayerType::MONSTER_LARGE_BOSS:
        return "Icon";
    case ePlayerType::HIRE:
        return "Lead";
    default:
        engine::Log::Error("获取半身像图集为空，请检查模型类型  {}", EnumName(type));
        return "";
    }
}

std::string PlotEditUtils::GetModelIdByImageId(ePlayerType type, int32_t modelId)
{
    std::string image;
    switch (type)
    {
    case ePlayerType::MAINPLAYER:
        image = RoleCfgHelper::GetByModelId(modelId)->imageId;
        break;
    case ePlayerType::HIRE:
        // The lookup also needs a star; with a fixed 1, the portrait is the same whatever star the
        // hire has reached.
        image = RoleCfgHelper::GetByModelIdAndStar(modelId, 1)->imageId;
        break;
    case ePlayerType::MONSTER:
    case ePlayerType::MONSTER_TINY_BOSS:
    case ePlayerType::MONSTER_LARGE_BOSS:
        // Monsters are looked up by text, so model 1205 becomes "1205". An unknown one leaves the
        // image empty.
        if (const auto monster = MonsterCfgMgr::GetByModelId(std::to_string(modelId)))
        {
            image = monster->imageName;
        }
        break;
    default:
        break;
    }
    // One check covers a type without a case, a monster that wasn't found and a record that names
    // no image.
    if (image.empty())
    {
        engine::Log::Error("获取半身像为空，请检查模型类型  {}  与模型ID  {}", EnumName(type), modelId);
    }
    return image;
}
