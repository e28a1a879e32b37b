/*
 * Prepares a content folder with its build rules, publishes it into a server folder and collects
 * logged warnings and errors for the test.
 */
#include "support/DesignContent.h"

#include "engine/assets/ContentBuild.h"

#include <utility>

DesignContent::DesignContent()
    : m_listening(engine::Log::Written().Subscribe([this](const engine::LogLine& line) {
          if (line.level != engine::ELogLevel::Information)
              m_faults.emplace_back(line.text);
      }))
{
    Write(engine::ContentRulesFile, R"({"rules":[
        {"files":"ScriptableObject/*.json","kind":"tuning",
         "address":"Assets/AddressableResources/ScriptableObject/{path}.asset"},
        {"files":"*.json","kind":"text","address":"Assets/AddressableResources/GameDesign/{path}.json",
         "labels":["GameDesignData"]}
    ]})");
}

void DesignContent::Publish() const
{
    // Builds from the files as they are now, so a later Write needs another Publish to reach the
    // server folder.
    engine::BuildContent(m_device.ContentFolder(), m_device.Folder() / "server");
}

std::vector<std::string> DesignContent::TakeFaults()
{
    return std::exchange(m_faults, {});
}
