#pragma once

#include "engine/scene/Component.h"

#include <string>

/// Reads one record of a table by its place, which an index tells: "key,first byte,length|...". Ten seconds after the
/// start, so that it can be watched.
class TestScene : public engine::Component
{
    COMPONENT(TestScene, engine::Component)

public:
    std::string index; // the files' paths
    std::string table;

    void OnFrame() override;

private:
    /// None where the files don't say.
    std::optional<std::string> Read(const std::string& key) const;

    float delta = 0;
    bool haveRead = false;
};
