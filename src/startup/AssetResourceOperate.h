#pragma once

#include "core/PSingleton.h"
#include "engine/scene/Routine.h"

#include <optional>
#include <string>
#include <vector>

/// Copies the packaged resources to where downloaded ones go, once for each version of the application: differences
/// need the old file there. Main thread only.
class AssetResourceOperate : public Singleton<AssetResourceOperate>
{
public:
    /// Ends in GameManager::CheckExtractResource. On a new version everything that the old one left goes first.
    void Unzip();

    /// Whether this version of the application has done it already.
    bool CheckVersion() const;
    /// The copies are gone: the next call copies again.
    void ForgetVersion() const;

private:
    struct File
    {
        std::string name;
        int32_t size = 0;
    };
    /// The packaged files, without those that are there already.
    static std::vector<File> FilesToCopy();
    static std::optional<std::string> LoadAssetFile(const std::string& path);
    engine::Routine CopyFiles(std::vector<File> files);
    void SaveVersion() const;
    void CopyFilesFinish();
};
