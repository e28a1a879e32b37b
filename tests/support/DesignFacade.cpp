/*
 * Turns CSV texts written by a test into the real look-ups. Write stores the tables and lists
 * those that lie in folders, and Open loads them through a manager that it hands to the resource
 * handler. Faults logged on the way are kept until TakeFaults empties them.
 */
#include "support/DesignFacade.h"

#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "resources/ResourceHandler.h"

#include <utility>

DesignFacade::DesignFacade()
    : m_listening(engine::Log::Written().Subscribe([this](const engine::LogLine& line) {
          if (line.level != engine::ELogLevel::Information)
              m_faults.emplace_back(line.text);
      }))
{
}

void DesignFacade::Write(std::string_view name, std::string_view csv)
{
    m_tables.Write(name, csv);
    // Just tables in folders are listed: "ItemTable/ItemMatTable" adds the line
    // "ItemTable/,ItemMatTable.csv", and "CoreTable" adds none.
    if (const std::size_t folderEnd = name.find('/'); folderEnd != std::string_view::npos) {
        m_fileList.append(name.substr(0, folderEnd + 1))
            .append(",")
            .append(name.substr(folderEnd + 1))
            .append(".csv\n");
        // Written whole after each addition, so the list is complete whenever Open is called.
        m_tables.Device().WriteContent("builtin/CSV/CsvList.txt", m_fileList);
    }
}

const Tarnwick::IUtilFunction& DesignFacade::Open()
{
    auto manager = std::make_shared<CorvexSDK::GameDesignDataManager>();
    CorvexSDK::GDDMLoadInfoRegister tables;
    manager->Init(tables);
    return Tarnwick::ResourceHandler::Assembly({.gameDesign = std::move(manager)})->UtilFunction();
}

std::vector<std::string> DesignFacade::TakeFaults()
{
    return std::exchange(m_faults, {});
}
