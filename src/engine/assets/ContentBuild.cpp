/*
 * Turns a folder of content files into a shipped catalogue and a remote one with its files.
 * ContentBuilder gives each listed file an address and kind by the first rule that matches, adds
 * further addresses for files that stand in for others, and then searches the JSON files for
 * addresses they mention. BuildContent splits the result, copies remote files to the server folder
 * under their hashes, and writes the catalogues last, so that an error in the content leaves them
 * as they were.
 */
#include "engine/assets/ContentBuild.h"

#include "engine/Cryptography.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/OrderedMap.h"
#include "engine/assets/AssetKind.h"
#include "engine/assets/Catalogue.h"
#include "engine/assets/ContentUpdate.h"
#include "engine/formats/Json.h"

#include <algorithm>
#include <set>
#include <unordered_set>

namespace engine {

namespace {

struct ContentRule
{
    std::string files; // below the content folder, with one "*"
    std::string kind;  // empty: the files are no assets
    // May hold "{path}" for all that the star matched and "{name}" for its part after the last
    // slash.
    std::string address;
    std::vector<std::string> labels;
    // True sends the file to the server folder and lists it in the remote catalogue instead of the
    // shipped one.
    bool download = false;
};
ENGINE_RECORD(ContentRule);

struct ContentRules
{
    std::vector<ContentRule> rules;
};
ENGINE_RECORD(ContentRules);

ENGINE_DESCRIBE(ContentRule, "ContentRule")
{
    ENGINE_MEMBERS(files, kind, address, labels, download);
}

ENGINE_DESCRIBE(ContentRules, "ContentRules")
{
    ENGINE_MEMBERS(rules);
}

// What the star of a pattern stands for in the name.
std::optional<std::string_view> Match(std::string_view pattern, std::string_view name)
{
    // Only the first star is a wildcard; a second one would have to occur in the name as it is.
    const std::size_t star = pattern.find('*');
    // An empty match is still a match, which is why the result is optional: nullopt alone means
    // that the rule does not apply.
    if (star == std::string_view::npos)
        return pattern == name ? std::optional(std::string_view()) : std::nullopt;
    const std::string_view begin = pattern.substr(0, star);
    const std::string_view end = pattern.substr(star + 1);
    // The length is checked because beginning and end might overlap: "aba" starts with "ab" and
    // ends with "ba" but does not match "ab*ba", and the subtraction below would wrap around.
    if (name.size() < begin.size() + end.size() || !name.starts_with(begin) || !name.ends_with(end))
        return std::nullopt;
    return name.substr(begin.size(), name.size() - begin.size() - end.size());
}

void Replace(std::string& text, std::string_view placeholder, std::string_view value)
{
    if (const std::size_t found = text.find(placeholder); found != std::string::npos)
        text.replace(found, placeholder.size(), value);
}

std::string AddressFor(const ContentRule& rule, std::string_view starred)
{
    std::string address = rule.address;
    Replace(address, "{path}", starred);
    // Without a slash rfind returns npos, and npos + 1 is 0, so the whole text is the name.
    Replace(address, "{name}", starred.substr(starred.rfind('/') + 1));
    return address;
}

// Relative to the content folder, sorted, without the built-in store and what this tool reads and writes itself.
std::vector<std::string> ListFiles(const std::filesystem::path& contentFolder)
{
    std::vector<std::string> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(contentFolder)) {
        std::string file = entry.path().lexically_relative(contentFolder).generic_string();
        const bool isOwn = file == ContentRulesFile || file == StandInsFile || file == ShippedCatalogueFile ||
                           file.starts_with(std::string(BuiltInFolder) + "/") ||
                           entry.path().filename().native().starts_with('.');
        if (entry.is_regular_file() && !isOwn)
            files.push_back(std::move(file));
    }
    // Directory iteration has no fixed order. Sorting gives the same catalogue for the same
    // content, so WriteIfChanged can leave it alone.
    std::ranges::sort(files);
    return files;
}

std::string Unquoted(JsonValue value)
{
    return ReadJson<std::string>(value.Text());
}

// Every text within the value that is some asset's address, or names a piece of one: "Imp:Head".
void FindAddresses(JsonValue value, const std::unordered_set<std::string_view>& addresses, std::set<std::string>& found)
{
    // Member names are passed over; only values can refer to an asset.
    value.ForEachMember([&](std::string_view, JsonValue member) { FindAddresses(member, addresses, found); });
    value.ForEachElement([&](JsonValue element) { FindAddresses(element, addresses, found); });
    if (value.Text().starts_with('"')) {
        const std::string text = Unquoted(value);
        // "Imp:Head" is tried whole and as "Imp". Without a colon rfind gives npos and both tries
        // are the same text, which the set takes once.
        for (const std::string& address : {text, text.substr(0, text.rfind(':'))}) {
            if (addresses.contains(address))
                found.insert(address);
        }
    }
}

// Collects all assets in its constructor and is only read afterwards. The entries of m_assets and
// m_isRemote belong together by index, so both must grow together.
class ContentBuilder
{
public:
    explicit ContentBuilder(const std::filesystem::path& folder) : m_folder(folder)
    {
        const std::vector<ContentRule> rules = ReadJson<ContentRules>(ReadTextFile(folder / ContentRulesFile)).rules;
        for (const std::string& file : ListFiles(folder))
            Add(file, rules);
        if (std::filesystem::exists(folder / StandInsFile))
            AddStandIns();
        for (const CatalogueAsset& asset : m_assets)
            m_addresses.insert(asset.address);
        for (CatalogueAsset& asset : m_assets)
            Inspect(asset);
    }

    const std::vector<CatalogueAsset>& Assets() const { return m_assets; }
    bool IsRemote(std::size_t index) const { return m_isRemote[index]; }
    std::size_t StandInCount() const { return m_standInCount; }

private:
    // A reference, so the caller's path has to outlive the builder.
    const std::filesystem::path& m_folder;
    std::vector<CatalogueAsset> m_assets;
    std::vector<bool> m_isRemote;
    // One address may serve several kinds, but only one file for each kind.
    std::set<std::pair<std::string, std::string>> m_known; // address and kind
    std::unordered_set<std::string_view> m_addresses;
    std::size_t m_standInCount = 0;

    void Add(const std::string& file, const std::vector<ContentRule>& rules)
    {
        // The first match decides, so a narrow rule has to stand before a broader one that also
        // matches.
        for (const ContentRule& rule : rules) {
            const std::optional<std::string_view> starred = Match(rule.files, file);
            if (!starred)
                continue;
            // A rule without kind ends the search too, which keeps later rules from making the
            // file an asset.
            if (rule.kind.empty())
                return;
            CatalogueAsset& asset = m_assets.emplace_back();
            asset.address = AddressFor(rule, *starred);
            asset.kind = rule.kind;
            asset.labels = rule.labels;
            asset.file = file;
            m_isRemote.push_back(rule.download);
            if (!m_known.emplace(asset.address, asset.kind).second)
                throw Error(file + ": another file is \"" + asset.address + "\" already");
            return;
        }
        // A file that no rule covers stops the build, so it cannot be left out of the catalogues
        // unnoticed.
        throw Error(file + ": no rule in " + std::string(ContentRulesFile) + " says what it is");
    }

    void AddStandIns()
    {
        using AddressesByFile = OrderedMap<std::string, std::vector<std::string>>;
        try {
            for (const auto& [file, addresses] : ReadJson<AddressesByFile>(ReadTextFile(m_folder / StandInsFile))) {
                const auto plain = std::ranges::find(m_assets, file, &CatalogueAsset::file);
                if (plain == m_assets.end())
                    throw Error(file + " is no asset");
                // An index, because AddStandIn appends to m_assets and may thereby invalidate
                // iterators.
                const auto index = static_cast<std::size_t>(plain - m_assets.begin());
                for (const std::string& address : addresses)
                    AddStandIn(address, index);
            }
        } catch (const Error& error) {
            throw Error(std::string(StandInsFile) + ": " + error.what());
        }
    }

    // Without the plain asset's labels, or it would be found twice by them.
    void AddStandIn(const std::string& address, std::size_t plainIndex)
    {
        CatalogueAsset asset{.address = address, .kind = m_assets[plainIndex].kind, .file = m_assets[plainIndex].file};
        if (address.empty())
            throw Error("an address is empty");
        if (!m_known.emplace(asset.address, asset.kind).second)
            throw Error("\"" + address + "\" has a file or a stand-in already");
        m_assets.push_back(std::move(asset));
        // Both entries name the same file, so they have to go into the same catalogue.
        m_isRemote.push_back(IsRemote(plainIndex));
        ++m_standInCount;
    }

    // What only the file itself tells.
    void Inspect(CatalogueAsset& asset) const
    {
        if (!asset.file.ends_with(".json"))
            return;
        try {
            const std::string text = ReadTextFile(m_folder / asset.file);
            const JsonValue content(text);
            if (asset.kind == TuningKindName) {
                content.ForEachMember([&](std::string_view name, JsonValue value) {
                    if (name == "__type__")
                        asset.record = Unquoted(value);
                });
            }
            std::set<std::string> needs;
            FindAddresses(content, m_addresses, needs);
            // An asset that mentions its own address does not need itself.
            needs.erase(asset.address);
            // The set hands over the addresses sorted and without duplicates, which keeps the
            // written catalogue stable.
            asset.needs.assign(needs.begin(), needs.end());
        } catch (const Error& error) {
            throw Error(asset.file + ": " + error.what());
        }
    }
};

void WriteIfChanged(const std::filesystem::path& file, std::string_view text)
{
    if (!std::filesystem::exists(file) || ReadTextFile(file) != text)
        ReplaceFile(file, text);
}

}

ContentSummary BuildContent(const std::filesystem::path& contentFolder, const std::filesystem::path& serverFolder)
{
    // Rules, addresses and JSON contents are all checked here, before the first file is written.
    const ContentBuilder builder(contentFolder);
    ContentSummary summary;
    Catalogue shipped;
    Catalogue remote;
    for (std::size_t index = 0; index < builder.Assets().size(); ++index) {
        CatalogueAsset asset = builder.Assets()[index];
        if (!builder.IsRemote(index)) {
            shipped.assets.push_back(std::move(asset));
            continue;
        }
        const std::vector<std::uint8_t> content = ReadFile(contentFolder / asset.file);
        asset.sha256 = Sha256Text(content);
        asset.size = static_cast<std::int64_t>(content.size());
        // The hash as name: files that clients with the previous catalogue still want stay as they are.
        asset.file = asset.sha256;
        if (!std::filesystem::exists(serverFolder / asset.file))
            ReplaceFile(serverFolder / asset.file, content);
        summary.remoteSize += asset.size;
        remote.assets.push_back(std::move(asset));
    }
    summary.shippedAssets = shipped.assets.size();
    summary.standIns = builder.StandInCount();
    summary.remoteAssets = remote.assets.size();

    const std::string text = WriteJson(remote);
    // Taken from the very text that is written below. A client compares the hash with what it
    // receives, so the file must not be formatted differently afterwards.
    const std::string hash = Sha256Text(text);
    const CatalogueOffer offer{std::string(ContentUpdate::MainCatalogueId), hash + ".json", hash};
    // The offers come after the catalogue they name, and that after its files, so that a client
    // never follows an offer to something not yet written.
    WriteIfChanged(serverFolder / offer.file, text);
    WriteIfChanged(serverFolder / CatalogueOffersFile, WriteJson(CatalogueOffers{{offer}}));
    WriteIfChanged(contentFolder / ShippedCatalogueFile, WriteJson(shipped));
    return summary;
}

}
