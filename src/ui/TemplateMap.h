#pragma once

#include "tables/TableRows.h"
#include "util/RecordFields.h"
#include "util/ViewID.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A view's line in the view table.
struct TemplateMap
{
    int32_t viewID = 0;
    std::string viewName;
    std::string path; // of its template
    // What the fixed layer over the screens shows above this one: 0 leaves it as it is.
    int32_t isShowTopBar = 0;
    int32_t isShowSliderMenu = 0;
    int32_t isShowChatView = 0;
    int32_t levelPriority = 0;
    std::string luaPath;  // of the script that drives it; empty for most
    int32_t isEnable = 0; // anything else than 0 closes the view to the player
};
RECORD_FIELDS(TemplateMap, viewID, viewName, path, isShowTopBar, isShowSliderMenu, isShowChatView, levelPriority,
              luaPath, isEnable)

/// What loading a view needs of it.
struct ViewDeployData
{
    std::string templatePath;
    std::string luaPath;
    bool isEnable = true;
};

/// The view table, loaded at its first use.
class TemplateMapHelper
{
public:
    static constexpr const char* Path = "Assets/Config/UIResource/PrefabMap.csv";

    static TemplateMapHelper& Instance();
    TemplateMapHelper() { ReLoad(); }
    void ReLoad();
    /// None for a view without a line.
    std::shared_ptr<const TemplateMap> GetCfg(ViewID view) const { return m_rows.Find(view); }
    /// Empty paths for a view without a line.
    ViewDeployData GetPathByViewID(ViewID view) const;
    std::vector<std::shared_ptr<const TemplateMap>> GetAllCfg() const { return m_rows.ToList(); }

private:
    TableRows<TemplateMap> m_rows;
};
