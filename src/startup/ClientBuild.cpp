/*
 * Reads two texts that come with the build, the version without its outer blanks and the revision
 * as a number, with a fallback for each.
 */
#include "startup/ClientBuild.h"

#include "core/AssetManager.h"
#include "engine/assets/Assets.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

std::string ClientBuild::VersionText()
{
    const auto text = AssetManager::LoadConfig("Assets/Config/ver/bin_ver.json");
    return text ? std::string(StringUtils::Trim(text->Text())) : std::string();
}

int32_t ClientSvnRevNum::GetSVNRevNumFileName()
{
    const auto text = engine::Assets::BuiltInText("SVNREV.txt");
    return text ? ParseInt(text->Text()) : -1;
}
