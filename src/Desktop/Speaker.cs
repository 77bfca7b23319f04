using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Sound;

namespace TessaSort.Desktop;

/// <summary>Lets the machine's loudspeaker take its samples from the mixer. On a machine without one the game is silent.</summary>
sealed unsafe class Speaker : IDisposable
{
    // The loudspeaker's own thread calls a plain function, which must find the mixer here.
    static Mixer? _source;

    readonly Mixer _mixer;
    readonly AudioStream _stream;

    public Speaker(Mixer mixer)
    {
        _mixer = mixer;
        HushLinux();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("Sound", "There is no sound device; the game is silent.");
            return;
        }
        _source = mixer;
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
        mixer.HasListener = true;
    }

    public void Dispose()
    {
        if (!_mixer.HasListener)
            return;
        _mixer.HasListener = false;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        _source = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* samples, uint frames) => _source?.Mix(new Span<float>(samples, (int)frames * 2));

    // Its sound library would explain at length on the console why it finds no device.
    static void HushLinux()
    {
        if (
            OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int error, nint format) { }
}
