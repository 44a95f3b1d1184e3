#include "support/Folders.h"

std::string InSource(const std::string& path)
{
    return SOURCE_FOLDER "/" + path;
}

std::string PackagedContent()
{
    return PACKAGED_CONTENT;
}
