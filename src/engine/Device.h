#pragma once

#include "engine/Enumeration.h"
#include "engine/Event.h"
#include "engine/Math.h"

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

ENGINE_ENUM(ESystemLanguage, std::uint8_t, "ESystemLanguage", Other, Arabic, Chinese, ChineseSimplified,
            ChineseTraditional, French, German, Hindi, Indonesian, Italian, Japanese, Korean, Portuguese, Russian,
            Spanish, Thai, Turkish, Vietnamese);

// From a culture's name as in "zh-TW".
ESystemLanguage SystemLanguageOf(std::string_view cultureName);

// What the program knows of the machine and of its own installation.
struct DeviceFacts
{
    std::string model;
    std::string systemText; // the operating system, for people
    ESystemLanguage systemLanguage = ESystemLanguage::Other;
    std::string cultureName; // of the user interface, "hi-IN"
    std::string packageName = "client";
    std::string applicationVersion = "0.0.0";
    std::filesystem::path dataFolder; // writable; created when first needed
    std::filesystem::path contentFolder = "content";
    std::filesystem::path preferencesKeyFile; // empty: in the data folder
    std::vector<std::string> qualityLevels{"High", "Medium", "Low"};
    // Run with a web or mail address as its only argument; empty: addresses are only remembered.
    std::filesystem::path addressOpener = "xdg-open";

    std::filesystem::path PreferencesKey() const
    {
        return preferencesKeyFile.empty() ? dataFolder / "preferences.key" : preferencesKeyFile;
    }

    // The facts of this Linux machine, the data folder named after the package.
    static DeviceFacts Read(std::string packageName, std::string applicationVersion);
};

enum class EDeviceRequest : std::uint8_t
{
    Resolution,
    FrameRate,
    VerticalSync,
    NeverSleep,
    Shadows,
    QualityLevel,
    Vibration,
    OpenAddress,
    Clipboard,
    Caret
};

// What the program last asked of the device. The window, where there is one, follows them.
struct DeviceRequests
{
    int pictureWidth = 0; // sharpness of the picture in pixels; 0: as the window
    int pictureHeight = 0;
    bool fullScreen = false;
    int frameRate = 60;
    bool verticalSync = true;
    bool neverSleep = false;
    bool shadows = true;
    std::string qualityLevel = "High";
    std::chrono::milliseconds vibration{0}; // the last one
    std::string openedAddress;              // the last one
    std::string clipboard;
    // Where the player writes, on the logical screen. None: he writes nowhere, and all keys are for playing.
    std::optional<Rect> caret;
};

class Device
{
public:
    // Read from the machine at first use unless set before. Stores and catalogues look at them once, when they open.
    static const DeviceFacts& Facts();
    static void SetFacts(DeviceFacts facts);
    // Random, made once and stored in the data folder.
    static const std::string& Id();

    static const DeviceRequests& Requests();
    // Raised after every request, also one that changes nothing.
    static Event<EDeviceRequest>& Requested();

    static void SetResolution(int width, int height, bool fullScreen);
    static void SetFrameRate(int framesPerSecond);
    static void SetVerticalSync(bool on);
    static void SetNeverSleep(bool on);
    static void SetShadows(bool on);
    // False, and nothing changed, for a name that is none of the quality levels.
    static bool SetQualityLevel(std::string_view name);
    static void Vibrate(std::chrono::milliseconds length);
    // A web or mail address, in the program that the player has for it; false when there is none.
    static bool OpenAddress(const std::string& address);
    static void SetClipboard(std::string text);
    static void SetCaret(std::optional<Rect> place);
};

}
