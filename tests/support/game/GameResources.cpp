#include "support/game/GameResources.h"

#include "gamedesign/manager/GDDMLoadInfoRegister.h"
#include "gamedesign/manager/GameDesignDataManager.h"
#include "resources/ITextHandler.h"
#include "resources/ResourceHandler.h"

namespace {

using PhraseMap = std::map<std::string, std::string, std::less<>>;

class TestTexts final : public Tarnwick::ITextHandler
{
public:
    explicit TestTexts(std::shared_ptr<const PhraseMap> phrases) : m_phrases(std::move(phrases)) {}

    void Init(Tarnwick::AppMode) override {}
    std::string GetText(std::string_view key) override
    {
        const auto phrase = m_phrases->find(key);
        return phrase != m_phrases->end() ? phrase->second : std::string(key);
    }
    void SetLocale(Tarnwick::ELaunguageType language) override { m_language = language; }
    Tarnwick::ELaunguageType GetLocale() override { return m_language; }

private:
    std::shared_ptr<const PhraseMap> m_phrases;
    Tarnwick::ELaunguageType m_language = Tarnwick::ELaunguageType::EN;
};

}

void GameResources::WriteTable(std::string_view name, std::string_view csv)
{
    m_content.WriteTable(name, csv);
    const std::size_t folderEnd = name.find('/') + 1;
    m_tableList.append(name.substr(0, folderEnd)).append(",").append(name.substr(folderEnd)).append(".csv\n");
}

const Tarnwick::IUtilFunction& GameResources::Assemble()
{
    m_content.Write("builtin/CSV/CsvList.txt", m_tableList);
    m_content.Publish();
    auto tables = std::make_shared<CorvexSDK::GameDesignDataManager>();
    CorvexSDK::GDDMLoadInfoRegister tableRegister;
    tables->Init(tableRegister);

    Tarnwick::ResourceHandlerSource source;
    source.gameDesign = std::move(tables);
    source.text = std::make_shared<TestTexts>(m_phrases);
    return Tarnwick::ResourceHandler::Assembly(std::move(source))->UtilFunction();
}
