/*
 * Reads the view table into rows keyed by number and cuts a view's row down to what loading needs.
 */
#include "ui/TemplateMap.h"

#include "tables/CfgCsvHelper.h"
#include "tables/TableText.h"

TemplateMapHelper& TemplateMapHelper::Instance()
{
    return TableText::Made<TemplateMapHelper>();
}

void TemplateMapHelper::ReLoad()
{
    m_rows = CfgCsvHelper::loadIntKeyCsv<TemplateMap>(Path);
}

ViewDeployData TemplateMapHelper::GetPathByViewID(ViewID view) const
{
    const std::shared_ptr<const TemplateMap> row = GetCfg(view);
    // The flag turns round here: 0 in the table gives isEnable true, 1 gives false. Without a row
    // it stays true.
    return row ? ViewDeployData{row->path, row->luaPath, row->isEnable == 0} : ViewDeployData();
}
