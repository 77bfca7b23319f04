/*
 * Collects sound clips by reflection and writes them as stereo WAV files of 16 bits. `Record` asks
 * `FindAll` for the clips by name, then hands one or all of them to `Write`, which plays a clip
 * through a mixer of its own into memory and puts a WAV header before the samples. A new sound is
 * found without being listed here, as long as it stands in one of the places that `FindAll`
 * searches.
 */
using System.Reflection;
using System.Text;
using TessaSort.App;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Sound;

namespace TessaSort.Shots;

/// <summary>Writes the game's sounds into WAV files, for whoever wants to hear one without playing his way to it.</summary>
static class Recorder
{
    /// <summary>
    /// Two channels of two bytes each.
    /// </summary>
    const int BytesPerFrame = 4;

    /// <summary>Every sound by its name: what features play, the music, and the moments of <see cref="Feedbacks"/>.</summary>
    static SortedDictionary<string, SoundClip> FindAll()
    {
        // `Add` throws on a name that is already there, so names must be unique across the three
        // sources. The sorting gives the order in which an unknown sound's message lists them.
        var clips = new SortedDictionary<string, SoundClip>();
        // A null target works only for static fields, so the public fields of these two classes
        // must be static, whatever their type.
        foreach (var field in typeof(Sounds).GetFields().Concat(typeof(Music).GetFields()))
            if (field.GetValue(null) is SoundClip clip)
                clips.Add(field.Name, clip);
        var feedbacks = new Feedbacks();
        foreach (var property in typeof(Feedbacks).GetProperties().Where(property => property.PropertyType == typeof(FeedbackPlayer)))
            clips.Add(property.Name, ((FeedbackPlayer)property.GetValue(feedbacks)!).Clip);
        // What only one feature has stands there, as in "ClamHex.Clap".
        foreach (var type in typeof(Feedbacks).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters))
        foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public))
        {
            // Only readonly fields of the two player types are read; the others give an empty
            // list. Generic types were left out above, since the fields of an open one have no
            // value.
            FeedbackPlayer[] players =
                !field.IsInitOnly ? []
                : field.FieldType == typeof(FeedbackPlayer) ? [(FeedbackPlayer)field.GetValue(null)!]
                : field.FieldType == typeof(FeedbackPlayer[]) ? (FeedbackPlayer[])field.GetValue(null)!
                : [];
            // A number is added only when the field holds several: a single player is
            // "Type.Field", two are "Type.Field0" and "Type.Field1".
            for (int i = 0; i < players.Length; i++)
                clips.Add($"{type.Name}.{field.Name}{(players.Length > 1 ? i : "")}", players[i].Clip);
        }
        return clips;
    }

    /// <summary>Writes one sound into a file, or all into a folder.</summary>
    public static int Record(string sound, string target)
    {
        var clips = FindAll();
        // With "all", the target is a folder, made if need be. Otherwise it is the path of the
        // file, taken as it is, without an ending being added.
        if (sound == "all")
        {
            Directory.CreateDirectory(target);
            foreach (var (name, each) in clips)
                Write(each, Path.Combine(target, $"{name}.wav"));
            return 0;
        }
        if (clips.TryGetValue(sound, out var clip))
        {
            Write(clip, target);
            return 0;
        }
        // The names go to the error output, and 2 tells the caller that nothing was written.
        Console.Error.WriteLine($"There is no sound {sound}; there are {string.Join(", ", clips.Keys)}.");
        return 2;
    }

    static void Write(SoundClip clip, string path)
    {
        // A mixer for this clip alone, so that no other sound gets into the file.
        var mixer = new Mixer(new Clock(TimeProvider.System)) { HasListener = true };
        clip.Render();
        mixer.Play(clip);
        // Two values for each frame, left and right. The cast cuts off a part of a frame before
        // doubling, which keeps the number even.
        float[] sound = new float[2 * (int)(clip.Length * Mixer.Rate)];
        mixer.Mix(sound);

        using var file = new BinaryWriter(File.Create(path), Encoding.ASCII);
        file.Write("RIFF"u8);
        // The size of what follows these first eight bytes: 36 bytes of header and two for each
        // sample.
        file.Write(36 + 2 * sound.Length);
        file.Write("WAVEfmt "u8);
        // The format block is 16 bytes long: plain PCM, two channels, rate, bytes per second,
        // bytes per frame, bits per sample. The casts to short matter, since an int would take
        // four bytes and shift the rest.
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Mixer.Rate);
        file.Write(Mixer.Rate * BytesPerFrame);
        file.Write((short)BytesPerFrame);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(2 * sound.Length);
        // Scales -1 to 1 to the range of a short and cuts off the fraction: 0.5 becomes 16383.
        foreach (float value in sound)
            file.Write((short)(value * short.MaxValue));
    }
}
