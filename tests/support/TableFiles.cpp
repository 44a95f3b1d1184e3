#include "support/TableFiles.h"

#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/SynCfg/SynCfg.pb.h"
#include "tables/NetMsg_Config.h"
#include "tables/TableText.h"

void PushTable(const std::string& fileName, const std::string& text)
{
    SynCfg::SynCfgResponse message;
    SynCfg::cfgInfo& file = *message.add_cfg();
    file.set_cfgname(fileName);
    file.set_cfgcontent(text);
    NetMsg_Config::OnConfigData(MsgDef::MSG_SynCfg, ProtobufHelper::Serialize(message));
}

TableFiles::TableFiles(std::initializer_list<std::pair<const std::string, std::string>> files) : m_files(files)
{
    TableText::SetSource(
        [this](const std::string& path) -> std::optional<std::string>
        {
            ++m_reads;
            const auto found = m_files.find(path);
            return found != m_files.end() ? std::optional(found->second) : std::nullopt;
        });
}

TableFiles::~TableFiles()
{
    TableText::SetSource({});
}
