#include "ui/TemplateMap.h"

#include "tables/CfgCsvHelper.h"

TemplateMapHelper& TemplateMapHelper::Instance()
{
    static TemplateMapHelper helper;
    return helper;
}

void TemplateMapHelper::ReLoad()
{
    m_rows = CfgCsvHelper::loadIntKeyCsv<TemplateMap>(Path);
}

ViewDeployData TemplateMapHelper::GetPathByViewID(ViewID view) const
{
    const std::shared_ptr<const TemplateMap> row = GetCfg(view);
    return row ? ViewDeployData{row->path, row->luaPath, row->isEnable == 0} : ViewDeployData();
}
