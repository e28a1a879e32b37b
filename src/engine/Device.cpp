/*
 * Keeps one shared state: facts about the machine, the device's ID and the latest requests. Facts
 * and ID are worked out at first use and then kept; the ID lies in the data folder that the facts
 * name, so SetFacts must come before the first call of Id to decide where it is sought. Setters
 * store their value and then raise an event, whose listeners can read the new state through
 * Requests.
 */
#include "engine/Device.h"

#include "engine/Cryptography.h"
#include "engine/Error.h"
#include "engine/Files.h"
#include "engine/Global.h"
#include "engine/Log.h"
#include "engine/Programs.h"

#include <pwd.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <fstream>
#include <optional>
#include <utility>

namespace engine {

namespace {

constexpr std::size_t IdSize = 16; // bytes

struct DeviceState
{
    std::optional<DeviceFacts> facts;
    std::string id;
    DeviceRequests requests;
    Event<EDeviceRequest> requested;
};

Global<DeviceState> device;

std::string Environment(const char* name)
{
    const char* value = std::getenv(name);
    return value != nullptr ? value : "";
}

std::string FirstLine(const char* path)
{
    std::ifstream file(path);
    std::string line;
    std::getline(file, line);
    return line;
}

utsname SystemName()
{
    utsname name{};
    ::uname(&name);
    return name;
}

std::string ReadModel()
{
    const std::string product = FirstLine("/sys/devices/virtual/dmi/id/product_name");
    // Without a product name the processor architecture is used, such as x86_64.
    return product.empty() ? SystemName().machine : product;
}

std::string ReadSystemText()
{
    static constexpr std::string_view key = "PRETTY_NAME=";
    std::string distribution;
    std::ifstream file("/etc/os-release");
    for (std::string line; std::getline(file, line);) {
        // PRETTY_NAME="Some Linux 1" on kernel Linux 6.1 ends as Some Linux 1 (Linux 6.1); without
        // the entry the kernel stands alone.
        if (line.starts_with(key))
            distribution = line.substr(key.size());
    }
    std::erase(distribution, '"');
    const utsname name = SystemName();
    const std::string kernel = std::string(name.sysname) + " " + name.release;
    return distribution.empty() ? kernel : distribution + " (" + kernel + ")";
}

// From "ko_KR.UTF-8" to "ko-KR"; empty for the plain C locale.
std::string ReadCultureName()
{
    std::string locale;
    // The first variable that is not empty wins, in the order in which the C library ranks them
    // for messages.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (locale.empty())
            locale = Environment(name);
    }
    // Cuts off encoding and modifier, so C.UTF-8 also counts as the plain locale and de_DE@euro
    // becomes de-DE.
    locale = locale.substr(0, locale.find_first_of(".@"));
    if (locale == "C" || locale == "POSIX")
        return {};
    std::ranges::replace(locale, '_', '-');
    return locale;
}

std::filesystem::path HomeFolder()
{
    // A relative path would depend on the working directory, so it is passed over for the user
    // database and then /tmp.
    if (const std::string home = Environment("HOME"); home.starts_with('/'))
        return home;
    const passwd* user = ::getpwuid(::getuid());
    return user != nullptr ? user->pw_dir : "/tmp";
}

std::filesystem::path DataHome()
{
    const std::string folder = Environment("XDG_DATA_HOME");
    return folder.starts_with('/') ? std::filesystem::path(folder) : HomeFolder() / ".local/share";
}

std::string ReadId(const std::filesystem::path& file)
{
    std::string id = ReadTextFile(file);
    if (id.ends_with('\n'))
        id.pop_back();
    if (id.size() != 2 * IdSize || id.find_first_not_of("0123456789abcdefABCDEF") != std::string::npos)
        throw Error("it is not 32 hexadecimal digits");
    using std::filesystem::perms;
    // With an error code, permissions does not throw: a well-formed ID stays in use even where the
    // mode of its file cannot be changed.
    std::error_code failure;
    std::filesystem::permissions(file, perms::group_all | perms::others_all, std::filesystem::perm_options::remove,
                                 failure);
    return id;
}

// Whoever knows the ID can sign in as the player of this device.
std::string ReadOrMakeId()
{
    const std::filesystem::path file = Device::Facts().dataFolder / "device-id";
    try {
        if (FileExists(file))
            return ReadId(file);
    } catch (const Error& error) {
        // The file is moved away rather than overwritten, and control goes on to make a new ID.
        Log::Error("The device ID " + file.string() + " cannot be read and is now " + SetFileAside(file).string() +
                   ": " + error.what());
    }
    std::string id = RandomHexadecimal(IdSize);
    try {
        // When storing fails, the new ID is still returned, and Device::Id keeps it in memory.
        ReplaceFile(file, id, EFileReader::Owner);
    } catch (const Error& error) {
        Log::Exception("The device ID holds for this run only", error);
    }
    return id;
}

// Blanks and control characters would end the address or break the mail program's reading of it.
std::string EscapeBlanks(std::string_view address)
{
    std::string escaped;
    for (const char character : address) {
        // Where char is signed, bytes from 0x80 up are negative and would pass for control
        // characters below; unsigned, the bytes of UTF-8 letters stay as they are. A space becomes
        // %20.
        const auto byte = static_cast<std::uint8_t>(character);
        if (byte <= ' ' || byte == 0x7f)
            escaped += '%' + ToHexadecimal({&byte, 1});
        else
            escaped += character;
    }
    return escaped;
}

// Stores first and raises second, so a listener already sees the new value. T is deduced from the
// member and from the value, so both must have the very same type: a string_view has to be made a
// string by the caller.
template <class T>
void Request(EDeviceRequest request, T DeviceRequests::* member, T value)
{
    device->requests.*member = std::move(value);
    device->requested.Raise(request);
}

}

ESystemLanguage SystemLanguageOf(std::string_view cultureName)
{
    static constexpr std::pair<std::string_view, ESystemLanguage> languages[] = {
        {"ar", ESystemLanguage::Arabic},     {"de", ESystemLanguage::German},     {"es", ESystemLanguage::Spanish},
        {"fr", ESystemLanguage::French},     {"hi", ESystemLanguage::Hindi},      {"id", ESystemLanguage::Indonesian},
        {"it", ESystemLanguage::Italian},    {"ja", ESystemLanguage::Japanese},   {"ko", ESystemLanguage::Korean},
        {"pt", ESystemLanguage::Portuguese}, {"ru", ESystemLanguage::Russian},    {"th", ESystemLanguage::Thai},
        {"tr", ESystemLanguage::Turkish},    {"vi", ESystemLanguage::Vietnamese},
    };
    const std::string_view language = cultureName.substr(0, cultureName.find('-'));
    // Chinese is told apart by script or region: zh-TW is traditional, zh-SG simplified, and plain
    // zh stays undecided.
    if (language == "zh") {
        const auto has = [&](std::string_view part) { return cultureName.find(part) != std::string_view::npos; };
        if (has("Hant") || has("TW") || has("HK") || has("MO"))
            return ESystemLanguage::ChineseTraditional;
        return has("Hans") || has("CN") || has("SG") ? ESystemLanguage::ChineseSimplified : ESystemLanguage::Chinese;
    }
    const auto* found = std::ranges::find(languages, language, &std::pair<std::string_view, ESystemLanguage>::first);
    // Other also covers an empty name and languages outside the table, such as en.
    return found != std::end(languages) ? found->second : ESystemLanguage::Other;
}

DeviceFacts DeviceFacts::Read(std::string packageName, std::string applicationVersion)
{
    DeviceFacts facts;
    facts.model = ReadModel();
    facts.systemText = ReadSystemText();
    facts.cultureName = ReadCultureName();
    facts.systemLanguage = SystemLanguageOf(facts.cultureName);
    // Must come before packageName is moved from, or the folder could lose its name.
    facts.dataFolder = DataHome() / packageName;
    facts.packageName = std::move(packageName);
    facts.applicationVersion = std::move(applicationVersion);
    return facts;
}

const DeviceFacts& Device::Facts()
{
    // Without an earlier SetFacts the package is named client, and so is its data folder.
    if (!device->facts)
        device->facts = DeviceFacts::Read("client", "0.0.0");
    return *device->facts;
}

void Device::SetFacts(DeviceFacts facts)
{
    device->facts = std::move(facts);
}

const std::string& Device::Id()
{
    // An empty string marks an ID not yet sought. Once found it is kept, even if SetFacts later
    // names another data folder.
    if (device->id.empty())
        device->id = ReadOrMakeId();
    return device->id;
}

const DeviceRequests& Device::Requests()
{
    return device->requests;
}

Event<EDeviceRequest>& Device::Requested()
{
    return device->requested;
}

void Device::SetResolution(int width, int height, bool fullScreen)
{
    // Width and height are written directly so that one event covers all three values; they come
    // first so that listeners do not see the old size.
    device->requests.pictureWidth = width;
    device->requests.pictureHeight = height;
    Request(EDeviceRequest::Resolution, &DeviceRequests::fullScreen, fullScreen);
}

void Device::SetFrameRate(int framesPerSecond)
{
    Request(EDeviceRequest::FrameRate, &DeviceRequests::frameRate, framesPerSecond);
}

void Device::SetVerticalSync(bool on)
{
    Request(EDeviceRequest::VerticalSync, &DeviceRequests::verticalSync, on);
}

void Device::SetNeverSleep(bool on)
{
    Request(EDeviceRequest::NeverSleep, &DeviceRequests::neverSleep, on);
}

void Device::SetShadows(bool on)
{
    Request(EDeviceRequest::Shadows, &DeviceRequests::shadows, on);
}

bool Device::SetQualityLevel(std::string_view name)
{
    // The comparison is exact: high does not match High.
    if (std::ranges::find(Facts().qualityLevels, name) == Facts().qualityLevels.end())
        return false;
    Request(EDeviceRequest::QualityLevel, &DeviceRequests::qualityLevel, std::string(name));
    return true;
}

void Device::Vibrate(std::chrono::milliseconds length)
{
    Request(EDeviceRequest::Vibration, &DeviceRequests::vibration, length);
}

bool Device::OpenAddress(const std::string& address)
{
    // Anything else could start a program or show a file.
    const bool isAllowed = std::ranges::any_of(std::array{"https://", "http://", "mailto:"},
                                               [&](const char* scheme) { return address.starts_with(scheme); });
    if (!isAllowed) {
        Log::Warning("Not a web or mail address: " + address);
        return false;
    }
    // The address is recorded and announced as given, even when no opener is set; the escaped form
    // goes to the program alone.
    Request(EDeviceRequest::OpenAddress, &DeviceRequests::openedAddress, address);
    return !Facts().addressOpener.empty() && StartProgram(Facts().addressOpener, {EscapeBlanks(address)});
}

void Device::SetClipboard(std::string text)
{
    Request(EDeviceRequest::Clipboard, &DeviceRequests::clipboard, std::move(text));
}

void Device::SetCaret(std::optional<Rect> place)
{
    Request(EDeviceRequest::Caret, &DeviceRequests::caret, place);
}

}
