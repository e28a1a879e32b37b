/*
 * Turns lines of sox effects into .ogg sounds, and bars of written notes into .wav music. A sound
 * is one run of sox over its line. For music, the notes of each track become one long list of
 * effects with lengths counted in samples; Mix then runs sox once for each track and once more to
 * join them. The effects are checked for a length before sox sees them, and serve as the recipe,
 * so sox runs only when they have changed.
 */
#include "media/Sounds.h"

#include "engine/OrderedMap.h"
#include "engine/text/Format.h"
#include "media/GeneratedFolder.h"
#include "media/Sources.h"
#include "media/Sox.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace media {

namespace {

using engine::Error;
using engine::Format;
using Words = std::vector<std::string>;

constexpr int Rate = 44100; // samples per second

struct EffectsSource
{
    engine::OrderedMap<std::string, std::string> sounds; // by name, one line of sox's effects
};
ENGINE_RECORD(EffectsSource);

ENGINE_DESCRIBE(EffectsSource, "EffectsSource")
{
    ENGINE_MEMBERS(sounds);
}

struct Track
{
    std::string tone; // sox's effects for one note, with {length} and {note}
    Words bars;       // repeated until the longest track ends
};
ENGINE_RECORD(Track);

ENGINE_DESCRIBE(Track, "Track")
{
    ENGINE_MEMBERS(tone, bars);
}

struct MusicSource
{
    float barSeconds = 2;
    std::vector<Track> tracks;
};
ENGINE_RECORD(MusicSource);

ENGINE_DESCRIBE(MusicSource, "MusicSource")
{
    ENGINE_MEMBERS(barSeconds, tracks);
}

// sox is given endless silence to work on: a chain of effects that sets no length would fill the disk.
void CheckEnds(const Words& effects)
{
    for (const auto chain : effects | std::views::split(std::string(":"))) {
        // atof reads "0.5" as 0.5 and "88200s" as 88200, but gives 0 for a word that is no number,
        // which fails here. A ":" at the end leaves an empty chain, which fails by its size.
        if (chain.size() < 2 || chain[0] != "synth" || !(std::atof(chain[1].c_str()) > 0))
            throw Error("it must begin with synth and a length, and so must what follows a \":\"");
    }
}

void Synthesize(const Words& effects, const std::filesystem::path& file)
{
    // The null input supplies the silence, and sox takes the format from the ending of the file's
    // name. GeneratedFolder keeps that ending on the name it writes aside.
    Words arguments{"-r", std::to_string(Rate), "-c", "1", "-n", file};
    arguments.insert(arguments.end(), effects.begin(), effects.end());
    RunSox(arguments);
}

void MakeEffect(const std::string& name, const std::string& line, GeneratedFolder& folder)
{
    const Words effects = WordsOf(line);
    // CheckEnds finds no chain in an empty list and would let it pass. The name becomes a file
    // name, which a "/" would lead into another folder.
    if (effects.empty() || name.find('/') != std::string::npos)
        throw Error("a sound needs effects, and a name without \"/\"");
    CheckEnds(effects);
    // The line does not hold the rate, so that goes into the recipe separately.
    folder.Make(name + ".ogg", Format("{0} {1}", Rate, line),
                [&](const std::filesystem::path& file) { Synthesize(effects, file); });
}

struct Note
{
    std::string pitch; // "." for a rest
    std::int64_t samples;
};

// Takes a letter from A to G, perhaps a # or b, and one digit: "C4" and "F#3" pass, "c4" and "Cb"
// do not. The length is compared before any letter is read, so an empty word is simply refused.
bool IsPitch(std::string_view word)
{
    const bool hasSign = word.size() == 3 && (word[1] == '#' || word[1] == 'b');
    return word.size() == (hasSign ? 3 : 2) && word[0] >= 'A' && word[0] <= 'G' && std::isdigit(word.back()) != 0;
}

// The words of a bar share its time evenly.
void AddBar(const Words& words, std::int64_t barSamples, std::vector<Note>& notes)
{
    const std::int64_t count = std::ssize(words);
    if (count == 0)
        throw Error("it is empty");
    for (std::int64_t index = 0; index < count; ++index) {
        const std::string& word = words[index];
        // The difference of two rounded positions, so that the shares add up to the bar exactly.
        // With 88200 samples and 16 words, the first gets 5512 and the second 11025 - 5512 = 5513.
        const std::int64_t samples = barSamples * (index + 1) / count - barSamples * index / count;
        // A "-" holds the note or rest before it, across the bar line too, as the list runs
        // through the whole track. At the very start there is nothing to hold, and it is an error.
        if (word == "-" && !notes.empty())
            notes.back().samples += samples;
        else if (word == "." || IsPitch(word))
            notes.push_back({word, samples});
        else
            throw Error("\"" + word + "\" is no note");
    }
}

// One chain of effects for each note, cut or filled up to the sample, so that the tracks stay together.
Words EffectsOf(const Track& track, std::size_t barCount, std::int64_t barSamples)
{
    if (track.bars.empty())
        throw Error("it has no bars");
    std::vector<Note> notes;
    for (std::size_t bar = 0; bar < barCount; ++bar)
        At(Format("bar {0}", bar + 1),
           [&] { AddBar(WordsOf(track.bars[bar % track.bars.size()]), barSamples, notes); });

    Words effects;
    for (const Note& note : notes) {
        // The "s" makes sox count samples; a bare number would be seconds.
        const std::string length = Format("{0}s", note.samples);
        if (!effects.empty())
            effects.emplace_back(":");
        // A rest is a tone at volume 0, so it takes its time like a note. The placeholders are
        // replaced only where they are whole words of the tone.
        for (const std::string& word : WordsOf(note.pitch == "." ? "synth {length} sine vol 0" : track.tone))
            effects.push_back(word == "{length}" ? length : word == "{note}" ? note.pitch : word);
        // The padding adds a full length of silence and the trim cuts the sum: a tone of 300
        // samples in a note of 1000 grows to 1300 and ends at 1000.
        effects.insert(effects.end(), {"pad", "0", length, "trim", "0", length});
    }
    CheckEnds(effects);
    return effects;
}

void Mix(const std::vector<Words>& tracks, const std::filesystem::path& file)
{
    // sox mixes no fewer than two inputs; a single track passes through as it is.
    Words arguments{"--combine", tracks.size() > 1 ? "mix" : "concatenate"};
    std::vector<std::filesystem::path> parts;
    for (const Words& effects : tracks) {
        // The parts extend the name that is written aside and so begin with a dot too. If a run
        // breaks off, a later Finish clears them away.
        const std::filesystem::path& part = parts.emplace_back(Format("{0}.{1}.wav", file.string(), parts.size()));
        At(Format("track {0}", parts.size()), [&] { Synthesize(effects, part); });
        // Without a volume of its own for each input, sox would turn all of them down by the
        // number of tracks.
        arguments.insert(arguments.end(), {"-v", "1", part});
    }
    arguments.insert(arguments.end(), {"-b", "16", file});
    RunSox(arguments);
    for (const std::filesystem::path& part : parts)
        remove(part);
}

void MakeMusic(const std::filesystem::path& source, GeneratedFolder& folder)
{
    const auto music = ReadSource<MusicSource>(source);
    if (music.tracks.empty() || !(music.barSeconds >= 0.1f && music.barSeconds <= 20))
        throw Error("music needs tracks, and bars of 0.1 to 20 seconds");
    std::size_t barCount = 0;
    for (const Track& track : music.tracks)
        barCount = std::max(barCount, track.bars.size());
    std::vector<Words> tracks;
    for (const Track& track : music.tracks) {
        // Rounded once for all tracks, so that a bar has the same whole number of samples in each:
        // 2 seconds are 88200.
        tracks.push_back(At(Format("track {0}", tracks.size() + 1),
                            [&] { return EffectsOf(track, barCount, std::lround(music.barSeconds * Rate)); }));
    }
    folder.Make(source.stem().string() + ".wav", Format("{0} {1}", Rate, engine::WriteJson(tracks)),
                [&](const std::filesystem::path& file) { Mix(tracks, file); });
}

}

int MakeSounds(const std::filesystem::path& contentFolder)
{
    GeneratedFolder sounds(contentFolder / "generated/sounds");
    // Shared by all the sources, since their sounds go into one folder, where two of the same name
    // would be one file.
    std::set<std::string> names;
    for (const std::filesystem::path& source : SourcesIn(contentFolder / "sounds", ".json")) {
        for (const auto& [name, line] : At(source, [&] { return ReadSource<EffectsSource>(source).sounds; })) {
            At(source.string() + ": " + name, [&] {
                if (!names.insert(name).second)
                    throw Error("another sound has this name");
                MakeEffect(name, line, sounds);
            });
        }
    }
    GeneratedFolder music(contentFolder / "generated/music");
    for (const std::filesystem::path& source : SourcesIn(contentFolder / "music", ".json"))
        At(source, [&] { MakeMusic(source, music); });
    return sounds.Finish() + music.Finish();
}

}
