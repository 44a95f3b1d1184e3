#pragma once

#include "engine/base/Log.h"

#include <algorithm>
#include <mutex>
#include <string>
#include <vector>

/// What is logged while it lives, by kind.
class LogLines
{
public:
    LogLines()
    {
        engine::Log::SetReceiver(
            [this](const std::string& text, const std::string&, engine::LogKind kind)
            {
                const std::lock_guard lock(m_mutex);
                m_lines.emplace_back(kind, text);
            });
    }
    ~LogLines() { engine::Log::SetReceiver({}); }

    /// The texts of one kind so far; the next call gives only newer ones.
    std::vector<std::string> Take(engine::LogKind kind)
    {
        const std::lock_guard lock(m_mutex);
        std::vector<std::string> texts;
        std::erase_if(m_lines,
                      [&](auto& line)
                      {
                          const bool wanted = line.first == kind;
                          if (wanted)
                          {
                              texts.push_back(std::move(line.second));
                          }
                          return wanted;
                      });
        return texts;
    }

    /// How many lines hold this text.
    int Count(const std::string& text) const
    {
        const std::lock_guard lock(m_mutex);
        return static_cast<int>(std::count_if(m_lines.begin(), m_lines.end(),
                                              [&](const auto& line)
                                              { return line.second.find(text) != std::string::npos; }));
    }
    /// Every line, to be shown when a test fails.
    std::string All() const
    {
        const std::lock_guard lock(m_mutex);
        std::string all;
        for (const auto& [kind, text] : m_lines)
        {
            all += text + "\n";
        }
        return all;
    }
    void Clear()
    {
        const std::lock_guard lock(m_mutex);
        m_lines.clear();
    }

private:
    mutable std::mutex m_mutex;
    std::vector<std::pair<engine::LogKind, std::string>> m_lines;
};
