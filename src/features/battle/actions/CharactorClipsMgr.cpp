#include "battle/actions/CharactorClipsMgr.h"

#include "engine/base/Log.h"
#include "tables/ConfigMgr.h"
#include "util/Json.h"

#include <optional>

namespace
{
/// The file's list of a model; none when it has no such list. A file that can't be read is tried again at the next
/// call.
const Json::Array* FindClips(std::string_view modelId)
{
    static std::optional<Json::Value> s_data;
    if (!s_data)
    {
        s_data = ConfigMgr::LoadConfig(ConfigMgr::Instance().m_charatorClips);
    }
    const Json::Object* models = s_data ? s_data->if_object() : nullptr;
    const Json::Value* clips = models ? models->if_contains(modelId) : nullptr;
    return clips ? clips->if_array() : nullptr;
}
} // namespace

namespace CharactorClipsMgr
{

std::vector<std::string> GetById(const std::string& modelId)
{
    const auto mapped = CharactorClipsCfgHelper::Instance().GetCfg(modelId);
    const std::string& source = mapped ? mapped->orignTemplateWithAnimation : modelId;
    std::vector<std::string> clips;
    if (const Json::Array* list = FindClips(source))
    {
        for (const Json::Value& clip : *list)
        {
            clips.push_back(Json::TextOf(clip).value_or(""));
        }
    }
    else
    {
        engine::Log::Error("CharactorClipsMgr[GetById] not found: targetId={} error:no list of clips", source);
    }
    return clips;
}

} // namespace CharactorClipsMgr
